#pragma once

#include <deque>

#include "economy/counters/CurrencyParticles.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"

// Something else that shows in the place of the praise, when there is none.
class PraiseGuest : public Component {
 public:
  virtual bool WantsToShow() const { return false; }
  virtual void UpdateDisplay() {}  // to the next one

  Ref<SceneObject> displayGroup;
};

// Praise for a word streak, with the golden pears of its last word, which then fly to their counter. A new swipe sends
// it away.
class GoldenPearsFeedbackWord : public Component {
 public:
  static std::string PraiseFor(int streak);
  void ShowSoon();  // the next one that waits, praise first

  static void Describe(Members<GoldenPearsFeedbackWord>& m);

 protected:
  void Start() override;
  virtual void UpdateText();  // shows the next of the queue
  virtual void PlayParticles();

  Ref<Text> feedbackWord, plusPearsText;

 private:
  struct Praise {
    std::string text;
    int pears;
  };
  void OnStreak(int streak);
  void FadeIn();
  void FadeOut();
  void Hide();

  Ref<CanvasGroup> canvasGroup;
  Ref<SceneObject> pearFeedbackGroup, particleSpawnTransform;

  std::deque<Praise> queue;
  int pearsToEarn = 0;
  Ref<SceneObject> destination;  // the icon of a counter
  Ref<CurrencyParticles> pearParticles;
};
