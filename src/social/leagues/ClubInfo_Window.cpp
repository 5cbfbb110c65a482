#include "social/leagues/ClubInfo_Window.h"

#include "engine/values/Format.h"
#include "social/accounts/AvatarConfig.h"
#include "social/leagues/LeaguesManager.h"
#include "ui/Localization.h"

namespace {
constexpr size_t membersShown = 5;
}

void ClubInfo_Window::ShowGuild(int id) {
  LeaguesWindowManager* windows = LeaguesWindowManager::Instance();
  auto* window = windows ? windows->ShowPaneMonolith<ClubInfo_Window>() : nullptr;
  if (!window) return;
  window->guildId = id;
  window->joining = false;
  window->sorry->object->SetActive(false);
  window->Refresh();
  LeaguesManager::Instance()->data.GetGuildAndMembers(id);
}

void ClubInfo_Window::Created() {
  LeaguesWindow::Created();
  NotificationCenter::AddObserver(this, "OnDataUpdate");
}

void ClubInfo_Window::Refresh() {
  const Guild* guild = LeaguesManager::Instance()->data.GetGuild(guildId);
  if (!guild || IsLeaving()) return;
  emblem->picture = AvatarConfig::GetGuildSpriteByID(guild->avatarId);
  medal->picture = GuildTier::Medal(guild->tier);
  title->text = guild->name;
  motto->text = guild->motto;
  tierText->text = GuildTier::GetLocalizedTier(guild->tier);
  membersText->text = FormatText("{0}/{1}", guild->memberCount, guild->maximumMembers);
  pointsText->text = LeaguesNumber(guild->LeaguePointsFinal());
  std::vector<Profile> best(guild->members.begin(),
                            guild->members.begin() + static_cast<long>(std::min(membersShown, guild->members.size())));
  FillRows<LeaguesUIMemberGridItem>(rows, *memberRow, best, [](auto& row, const Profile& member, int at) {
    row.UpdateUIFromMember(member, at + 1);
  });
  bool canJoin = !LeaguesManager::MyGuild() && !guild->inviteRequired;
  joinButton->object->SetActive(canJoin);
  joinButton->interactable = !joining && !guild->IsFull();
}

void ClubInfo_Window::JoinClub() {
  joining = true;
  joinButton->interactable = false;
  sorry->object->SetActive(false);
  LeaguesManager::Instance()->data.JoinGuild(guildId, {this, &ClubInfo_Window::OnJoined});
}

void ClubInfo_Window::OnJoined(bool joined) {
  joining = false;
  if (joined) return CloseWindow();
  sorry->object->SetActive(true);
  Refresh();
}

void ClubInfo_Window::Describe(Members<ClubInfo_Window>& m) {
  using C = ClubInfo_Window;
  m.field("emblem", &C::emblem)
      .field("medal", &C::medal)
      .field("title", &C::title)
      .field("motto", &C::motto)
      .field("tierText", &C::tierText)
      .field("membersText", &C::membersText)
      .field("pointsText", &C::pointsText)
      .field("sorry", &C::sorry)
      .field("memberRow", &C::memberRow)
      .field("joinButton", &C::joinButton)
      .handler("JoinClub", &C::JoinClub)
      .handler("OnDataUpdate", &C::Refresh);
}
REGISTER(ClubInfo_Window, LeaguesWindow);
