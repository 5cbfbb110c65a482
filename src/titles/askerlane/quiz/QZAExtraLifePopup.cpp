#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "titles/askerlane/quiz/QZAMainController.h"
#include "ui/windows/WGWindow.h"

// After a mistake, when a free extra life is there. Whoever does without it comes to the same step between questions.
class QZAExtraLifePopup : public WGWindow {
 public:
  static void Describe(Members<QZAExtraLifePopup>& m) {
    m.field("infoText", &QZAExtraLifePopup::infoText).handler("OnContinueClicked", &QZAExtraLifePopup::OnContinueClicked);
  }

 private:
  void Created() override {
    WGWindow::Created();
    infoText->text = FormatText("Get a free extra life every {0} minutes",
                                App::GetGameSpecificEcon<QZAEcon>().extraLifeCoolDown);
    Action_OnClose = [] {
      if (App::Title().IsLoadingScene()) return;  // the player leaves, and finds the quiz like this again
      App::Title().ShowPaneMonolith("QZAQuestionComplete", false);
    };
  }

  void OnContinueClicked() {
    QZAMainController::Instance()->OnExtraLifeClicked();
    CloseWindow();
  }

  Ref<Text> infoText;
};
REGISTER(QZAExtraLifePopup, WGWindow);
