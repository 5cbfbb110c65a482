#pragma once

#include <deque>

#include "economy/counters/CurrencyParticles.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"

// Praise for a word streak, with the golden pears of its last word, which then fly to their counter. A new swipe sends
// it away. An extra word that is new to the player shows in the same place.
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
