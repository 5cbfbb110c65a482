#pragma once

#include "core/singletons/MonoSingleton.h"
#include "titles/askerlane/quiz/Marquee.h"
#include "titles/askerlane/quiz/QZACountdownOverlay.h"
#include "titles/askerlane/quiz/QZAFlyout.h"
#include "titles/askerlane/quiz/QZAPowerupButton.h"
#include "titles/askerlane/quiz/QZAQuestionButton.h"
#include "titles/askerlane/quiz/QZATimerDisplay.h"

struct QZAQuizProgress;

// The question on the stage, with its answers, the dial and the helps. It shows what the quiz says.
class QZAGameplayUI : public MonoSingleton<QZAGameplayUI> {
 public:
  void StartGameplay(QZAQuizProgress& quiz);   // presents the present question
  void UpdateGameState(QZAQuizProgress& quiz);  // its answers have changed, or one was chosen
  void Leave();                                 // something else stands in its place
  bool IsCovered() const;                       // by any window
  QZATimerDisplay& Timer() { return *timer; }

  static void Describe(Members<QZAGameplayUI>& m);

 private:
  void InitMonoSingleton() override;
  void Update() override;
  Routine Present();
  Routine ShowLevelMessage();
  void ShowResult(bool right);

  std::vector<Ref<QZAQuestionButton>> questionButtons;
  Ref<QZATimerDisplay> timer;
  Ref<CanvasGroup> gameplayCanvasGroup, question;
  Ref<Text> questionText, categoryNameText;
  Ref<Image> categoryImage;
  std::vector<Ref<QZAPowerupButton>> powerups;
  Ref<SceneObject> answerFeedback;
  Ref<Image> resultImage;
  Ref<Text> resultText;
  Ref<Marquee> bulbs, resultBulbs;
  Ref<Image> darkness;  // the lights go down after a mistake
  Ref<QZAFlyout> myFlyout;
  Ref<QZACountdownOverlay> countDown;  // before a friend's quiz
};
