// Windows of the leagues that do little more than lead on.

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "social/accounts/AvatarSlotGenericPane.h"
#include "social/accounts/SocialManager.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIManager.h"
#include "social/leagues/LeaguesWindowManager.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindow.h"

namespace {
// Without a LeaguesWindowManager nothing opens, and the callers below close themselves all the
// same.
void OpenNext(const std::string& window) {
  if (LeaguesWindowManager* windows = LeaguesWindowManager::Instance()) windows->ShowPaneMonolith(window, true);
}
}  // namespace

// How it all works. Also for those who haven't been there yet.
class LeaguesHelp_Window : public WGWindow {};
REGISTER(LeaguesHelp_Window, WGWindow);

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
    // Asked each time the window is enabled, because the player's role can change in between. Only
    // the master may edit the club.
    editClubButton->SetActive(LeaguesManager::Instance()->data.IsMaster());
  }
  // The class name comes in as the handler's argument, so one handler can serve several buttons.
  void Open(const std::string& window) {
    OpenNext(window);
    CloseWindow();
  }
  void LeaveClub() {
    // The page asks the question, so this window can close without waiting for the answer.
    LeaguesUIManager::Instance()->AskToLeave();
    CloseWindow();
  }

  Ref<SceneObject> editClubButton;
};
REGISTER(LeaguesUI_OptionsWindow, LeaguesWindow);

// The club greets a newcomer around its fire.
class LeaguesWelcome_Window : public LeaguesWindow {
 public:
  static void Describe(Members<LeaguesWelcome_Window>& m) {
    m.field("title", &LeaguesWelcome_Window::title)
        .field("descriptionText", &LeaguesWelcome_Window::description)
        .field("friendAvatars", &LeaguesWelcome_Window::friendAvatars)
        .handler("OnMyGuildUpdate", &LeaguesWelcome_Window::Show)
        .handler("Tour", &LeaguesWelcome_Window::Tour);
  }

 private:
  void Enabled() override {
    LeaguesWindow::Enabled();
    // Shows at once what is known of the club; the update observed below runs Show again.
    Show();
    NotificationCenter::AddObserver(this, "OnMyGuildUpdate");  // which brings the members
  }
  void Show() {
    const Guild* club = LeaguesManager::MyGuild();
    // There is nobody to be welcomed by without a club, which can also turn out on a later update.
    if (!club) return CloseWindow();
    title->text = club->name;
    description->text = FormatText(
        Localization::Localize("club_welcome_info", "The team members of {0} welcome you to the club!"), club->name);
    // These point into the club's own list of members, so they are used within this call and not
    // kept.
    std::vector<const Profile*> others;
    for (const Profile& member : club->members)
      if (member.guildMemberId != LeaguesManager::MyProfile().guildMemberId) others.push_back(&member);
    // Slots that no member fills get a random face: with five slots and three others, slots 0 to 2
    // show members, 3 and 4 random avatars. Each further update draws those anew.
    for (size_t at = 0; at < friendAvatars.size(); at++)
      if (at < others.size())
        friendAvatars[at]->Setup(others[at]->avatarId, others[at]->SocialPicture());
      else
        friendAvatars[at]->Setup(SocialManager::GetRandomAvatarID());
  }
  void Tour() {
    OpenNext("LeaguesTutorial_Window");
    CloseWindow();
  }

  Ref<Text> title, description;
  std::vector<Ref<AvatarSlotGenericPane>> friendAvatars;
};
REGISTER(LeaguesWelcome_Window, LeaguesWindow);

// A walk through the club: one thing is lit at a time, with a few words about it.
class LeaguesTutorial_Window : public LeaguesWindow {
 public:
  static void Describe(Members<LeaguesTutorial_Window>& m) {
    m.field("pages", &LeaguesTutorial_Window::pages)
        .field("stage", &LeaguesTutorial_Window::stage)
        .field("speech", &LeaguesTutorial_Window::speech)
        .handler("AdvancePage", &LeaguesTutorial_Window::AdvancePage)
        .handler("Skip", &LeaguesTutorial_Window::CloseWindow);
  }

 private:
  void Start() override {
    // What the tour lights up belongs to the leagues page, so without that page there is no tour.
    if (!LeaguesUIManager::Instance()) return CloseWindow();
    AdvancePage();
  }
  void Disabled() override {
    // Runs however the tour ends, by its last page or by Skip, so nothing stays lit on the page
    // behind it. The page itself may be gone by then.
    if (LeaguesUIManager* leagues = LeaguesUIManager::Instance()) leagues->Highlights().UnhighlightCurrent();
    LeaguesWindow::Disabled();
  }
  // Steps from one page to the next, the first call coming from Start. With three pages, calls one
  // to three show pages 0 to 2, and the fourth closes the window.
  void AdvancePage() {
    PaneMonolithTutorialHighlights& highlights = LeaguesUIManager::Instance()->Highlights();
    // On the first call page is still -1, and there is no page to hide.
    if (page >= 0) pages[static_cast<size_t>(page)]->SetActive(false);
    highlights.UnhighlightCurrent();
    if (++page >= static_cast<int>(pages.size())) return CloseWindow();
    pages[static_cast<size_t>(page)]->SetActive(true);
    // The same index picks the words and the thing that is lit, so the pages must be in the order
    // of the highlights. Nothing may be found for it, which the check for null below allows for.
    SceneObject* lit = highlights.HighlightByIndex(page, stage.get(), false);
    // The words leave it in sight.
    const bool above = lit && lit->transform.Position().y < stage->transform.Position().y;
    // If the lit thing is at height 100 and the stage at 300, the words go up to 460. If it is
    // higher than the stage, or there is none, they go down to -640.
    speech->transform.SetAnchoredPosition({0, above ? 460.f : -640.f});
  }

  std::vector<Ref<SceneObject>> pages;  // a few words each
  Ref<SceneObject> stage, speech;
  // Before the first page; AdvancePage counts up before it shows one.
  int page = -1;
};
REGISTER(LeaguesTutorial_Window, LeaguesWindow);

// What a club brings, for who has none.
class WGLeaguesBenefitsWindow : public WGWindow {
 public:
  static void Describe(Members<WGLeaguesBenefitsWindow>& m) {
    m.field("benifitText", &WGLeaguesBenefitsWindow::benefit).handler("JoinClub", &WGLeaguesBenefitsWindow::JoinClub);
  }

 private:
  void Created() override {
    WGWindow::Created();
    // Set once, since the name of the currency depends on the game and not on the player's
    // progress.
    benefit->text =
        FormatText(Localization::Localize("league_benefit_coins", "Free Coins each day when earning first {0}"),
                   App::Title().GetGoldenPearNameForGame());
  }
  void JoinClub() {
    // The page isn't opened a second time if the player is already there; then only this window
    // goes.
    if (!LeaguesUIManager::Instance()) LeaguesUIManager::Open();
    CloseWindow();
  }

  Ref<Text> benefit;
};
REGISTER(WGLeaguesBenefitsWindow, WGWindow);
