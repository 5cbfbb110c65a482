#include <algorithm>

#include "core/autopilot/AutopilotManager.h"
#include "core/scenes/SceneDictator.h"
#include "engine/values/Random.h"
#include "player/Player.h"
#include "titles/askerlane/quiz/QZAMainController.h"
#include "titles/askerlane/quiz/QZAQuestionButton.h"
#include "titles/askerlane/quiz/QZAStageWindow.h"
#include "ui/windows/WGWindowManager.h"

// Plays the quiz: chooses a subject, names the right answer, opens the chest. Past the levels to test it also tries
// everything else in between.
class QZAAutopilotGameplay : public AutopilotGameplay {
 public:
  bool IsExecutable() override {
    const bool isPastTest = App::Player().level > LevelsToTest;
    if (SceneDictator::IsInGameScene() && !(isPastTest && Random::Shared().Fraction() < 0.3f)) Advise();
    return false;
  }

 private:
  void Advise() {
    WGWindowManager* windows = WGWindowManager::Instance();
    SceneObject* window = windows ? windows->CurrentWindow() : nullptr;
    if (window && window->Get<QZAStageWindow>()) return LeadOn(*window);
    QZAMainController* quiz = QZAMainController::Instance();
    if (window || !quiz || !quiz->IsAsking()) return;
    for (auto* answer : Objects::All<QZAQuestionButton>())
      if (answer->MyAnswer() == quiz->GetCurrentGame()->currentQuestionData.answer)
        object->Get<AutopilotManager>()->AddInstruction({answer->object->name, "NextQuestionButton"}, true);
  }

  void LeadOn(SceneObject& window) {
    constexpr std::string_view ways[] = {"Category",   "NextQuestionButton", "OpenButton",
                                         "Card",       "NextQuizButton",     "TryAgainButton"};
    std::vector<Button*> buttons = window.GetAllBelow<Button>();
    std::erase_if(buttons, [&](Button* button) {
      auto isOne = [&](std::string_view way) { return button->object->name.starts_with(way); };
      return !button->IsInteractable() || std::ranges::none_of(ways, isOne);
    });
    if (buttons.empty()) return;
    Random::Shared().Shuffle(buttons);
    object->Get<AutopilotManager>()->AddInstruction({buttons.front()->object->name}, true);
  }
};
REGISTER(QZAAutopilotGameplay, AutopilotGameplay);
