#include "titles/askerlane/QZAHackBehavior.h"

#include "core/DebugPage.h"
#include "engine/values/Format.h"
#include "titles/askerlane/quiz/QZAMainController.h"

static const DebugPage page("Askerlane", [](DebugEntries& entries) {
  entries.Open({"General", "Player", "DateTime", "Store", "Ads", "UIs"});
  entries.Switch(
      "HighlightCorrectAnswer", [] { return bool(QZAHackBehavior::highlightsAnswer); },
      [](bool on) { QZAHackBehavior::highlightsAnswer = on; });
  entries.Group("Game").Open({"DailyBonus"}).Watch("Current Level Info", HackBehavior::GetGameLevelInfo);
});

void QZAHackBehavior::AppendGameLevelInfo(std::string& text) const {
  QZAMainController* controller = QZAMainController::Instance();
  const QZAQuizProgress* quiz = controller ? controller->GetCurrentGame() : nullptr;
  if (!quiz) return void(text += "NO DATA WHILE NOT IN GAMEPLAY");
  text += FormatText(
      "CURRENT QUIZ DATA\nCategory : {0}\ncurrent question : {1}\ncurrent quiz length {2}\n_____\n"
      "CURRENT QUESTION DATA\n",
      quiz->quizCategory, quiz->CountedAnswers() + 1, quiz->quizLength);
  if (const QuestionData& question = quiz->currentQuestionData; !question.questionID.empty())
    text += FormatText("question ID {0}\ndifficulty {1}\n", question.questionID, question.difficulty);
}
