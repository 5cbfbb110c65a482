/*
 * A small menu for club members that leads on to other windows, named by the handler's argument,
 * or to leaving the club. Only the club's master is offered the button for editing.
 */
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIManager.h"
#include "social/leagues/LeaguesWindowManager.h"

// What a member can do beside playing.
class LeaguesUI_OptionsWindow : public LeaguesWindow {
 public:
  static void Describe(Members<LeaguesUI_OptionsWindow>& m) {
    m.field("editClubButton", &LeaguesUI_OptionsWindow::editClubButton)
        .handler("Open", &LeaguesUI_OptionsWindow::Open)
        .handler("LeaveClub", &LeaguesUI_OptionsWindow::LeaveClub);
  }

 private:
  void Enabled() override {
    LeaguesWindow::Enabled();
    // Asked each time the window is enabled, so a change of master shows at the next opening.
    editClubButton->SetActive(LeaguesManager::Instance()->data.IsMaster());
  }
  void Open(const std::string& window) { GoOnTo(window); }
  void LeaveClub() {
    LeaguesUIManager::Instance()->AskToLeave();
    CloseWindow();
  }

  Ref<SceneObject> editClubButton;
};
REGISTER(LeaguesUI_OptionsWindow, LeaguesWindow);
