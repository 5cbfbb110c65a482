#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "social/accounts/AvatarSlotGenericPane.h"
#include "social/accounts/SocialManager.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesWindowManager.h"
#include "ui/Localization.h"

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
    Show();
    NotificationCenter::AddObserver(this, "OnMyGuildUpdate");  // which brings the members
  }
  void Show() {
    const Guild* club = LeaguesManager::MyGuild();
    // Also closes the window if an update finds the player without a club.
    if (!club) return CloseWindow();
    title->text = club->name;
    description->text = FormatText(
        Localization::Localize("club_welcome_info", "The team members of {0} welcome you to the club!"), club->name);
    // The player is left out by membership id. The pointers reach into the club's own member list,
    // so they are used only within this call.
    std::vector<const Profile*> others;
    for (const Profile& member : club->members)
      if (member.guildMemberId != LeaguesManager::MyProfile().guildMemberId) others.push_back(&member);
    // Slots without a member get a random avatar. With five slots and two others in the club, the
    // first two show members and three are random; members beyond the slots aren't shown.
    for (size_t at = 0; at < friendAvatars.size(); at++)
      if (at < others.size())
        friendAvatars[at]->Setup(others[at]->avatarId, others[at]->SocialPicture());
      else
        friendAvatars[at]->Setup(SocialManager::GetRandomAvatarID());
  }
  void Tour() { GoOnTo("LeaguesTutorial_Window"); }

  Ref<Text> title, description;
  std::vector<Ref<AvatarSlotGenericPane>> friendAvatars;
};
REGISTER(LeaguesWelcome_Window, LeaguesWindow);
