#include "core/autopilot/AutopilotManager.h"
#include "core/scenes/SceneDictator.h"
#include "engine/values/Random.h"
#include "titles/askerlane/quiz/QZAMainController.h"
#include "titles/askerlane/quiz/QZAQuestionButton.h"
#include "titles/askerlane/subjects/QZACategoryButton.h"
#include "ui/windows/WGWindowManager.h"

// Plays the quiz: chooses a subject and names the right answer. Everything else are buttons to be tried.
class QZAAutopilotGameplay : public AutopilotGameplay {
 public:
  bool IsExecutable() override {
    if (SceneDictator::IsInGameScene() && Random::Shared().Fraction() >= 0.3f) Advise();
    return false;
  }

 private:
  void Advise() {
    AutopilotManager& pilot = *object->Get<AutopilotManager>();
    QZAMainController* quiz = QZAMainController::Instance();
    if (SceneObject* window = WGWindowManager::Instance()->CurrentWindow()) {
      auto subjects = window->GetAllBelow<QZACategoryButton>();
      if (subjects.empty()) return;
      int chosen = Random::Shared().Range(0, static_cast<int>(subjects.size()));
      pilot.AddInstruction({subjects[static_cast<size_t>(chosen)]->object->name}, true);
    } else if (quiz && quiz->IsAsking()) {
      for (auto* answer : Objects::All<QZAQuestionButton>())
        if (answer->MyAnswer() == quiz->GetCurrentGame()->currentQuestionData.answer)
          pilot.AddInstruction({answer->object->name, "NextQuestionButton"}, true);
    }
  }
};
REGISTER(QZAAutopilotGameplay, AutopilotGameplay);
