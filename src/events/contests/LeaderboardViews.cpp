/*
 * Puts the handler's standings and prize tiers on the screen. The two lists work alike: when
 * enabled they take their length from the handler, and SetupGridItem then fills one row by its
 * index. The views keep no standings of their own but look the handler up at each fill, so a list
 * shows changes only when it is filled again.
 */
#include "events/contests/LeaderboardViews.h"

#include "core/NumberTexts.h"
#include "core/resources/PrefabLoader.h"
#include "engine/drawing/Colors.h"
#include "engine/values/Strings.h"
#include "events/WordGameEventsController.h"
#include "ui/Localization.h"

namespace {
// Null when there is no such event, so each caller tests it.
const LeaderboardEventHandler* Contest() { return WordGameEventsController::Find<LeaderboardEventHandler>(); }
}  // namespace

void LeaderboardUIMemberGridItem::UpdateUIFromMember(const std::vector<LeaderboardPlayerInfo>& players, size_t place) {
  // Not checked here: the caller must make sure that place is below players.size().
  const LeaderboardPlayerInfo& info = players[place];
  // Only this text may be left out of an item; the other fields are used without a test. Place 0
  // reads "1".
  if (rank) rank->text = std::to_string(place + 1);
  profileName->text = info.isMe ? Localization::Localize("you", "You") : Strings::Cut(info.name, 0, 24);  // they choose it
  pears->text = NumberAbbreviation::GetNumber(info.pears);
  profileImage->Setup(info.avatar, info.socialId);
  mine->SetActive(info.isMe);
}

void LeaderboardUIMemberGridItem::Describe(Members<LeaderboardUIMemberGridItem>& m) {
  using I = LeaderboardUIMemberGridItem;
  m.field("rank", &I::rank)
      .field("profileName", &I::profileName)
      .field("pears", &I::pears)
      .field("profileImage", &I::profileImage)
      .field("mine", &I::mine);
}
REGISTER(LeaderboardUIMemberGridItem, Component);

void LeaderboardTierGridItem::UpdateTier(const LeaderboardTier& tier) {
  tierRank->text = tier.Ranks();
  // Coins are written in full, unlike the pears, which are abbreviated.
  tierReward->text = std::to_string(tier.reward);
}

void LeaderboardTierGridItem::Describe(Members<LeaderboardTierGridItem>& m) {
  m.field("tierRank", &LeaderboardTierGridItem::tierRank).field("tierReward", &LeaderboardTierGridItem::tierReward);
}
REGISTER(LeaderboardTierGridItem, Component);

void LeaderboardUIMembersView::DisplayMembers() {
  const auto* handler = Contest();
  // Cast to int before subtracting, because an unsigned size would wrap round. 10 players leave 7
  // rows; 2 players would give -1, which becomes 0.
  currTotal = handler ? std::max(static_cast<int>(handler->RankedPlayers().size()) - onPodium, 0) : 0;
  UpdateMembersGrid();
}
SceneObject* LeaderboardUIMembersView::GetMemberItemPrefab() {
  return PrefabLoader::LoadPrefab("Events", "member_leaderboard_grid_item");
}
void LeaderboardUIMembersView::SetupGridItem(int index) {
  SceneObject& item = *memberGridItems[static_cast<size_t>(index)];
  const auto* handler = Contest();
  // The podium's places are skipped: index 0 is place 3, which reads as rank 4.
  auto place = static_cast<size_t>(index + onPodium);
  // The standings may have become shorter since the rows were counted, so a row without a player
  // is hidden and not filled.
  item.SetActive(handler && place < handler->RankedPlayers().size());
  if (item.IsActive()) item.Get<LeaderboardUIMemberGridItem>()->UpdateUIFromMember(handler->RankedPlayers(), place);
}
REGISTER(LeaderboardUIMembersView, UIListViewController);

void LeaderboardTierGridView::DisplayPrizeTiers() {
  const auto* handler = Contest();
  // No podium here: every tier has a row, and the index is the tier's position.
  currTotal = handler ? static_cast<int>(handler->Tiers().size()) : 0;
  UpdateMembersGrid();
}
SceneObject* LeaderboardTierGridView::GetMemberItemPrefab() {
  return PrefabLoader::LoadPrefab("Events", "tier_leaderboard_grid_item");
}
void LeaderboardTierGridView::SetupGridItem(int index) {
  SceneObject& item = *memberGridItems[static_cast<size_t>(index)];
  const auto* handler = Contest();
  auto place = static_cast<size_t>(index);
  item.SetActive(handler && place < handler->Tiers().size());
  // Being active means that both the handler and the tier were found just above.
  if (item.IsActive()) item.Get<LeaderboardTierGridItem>()->UpdateTier(handler->Tiers()[place]);
}
REGISTER(LeaderboardTierGridView, UIListViewController);

void EventListItemContentLeaderboard::SetupLeaderboardPlayerInfo(const std::string& place, const std::string& pears) {
  // Both texts come ready for display; place may also be the hint on how to rise, for a player
  // without a rank.
  rank_text->text = place;
  pears_text->text = pears;
}

void EventListItemContentLeaderboard::Describe(Members<EventListItemContentLeaderboard>& m) {
  using C = EventListItemContentLeaderboard;
  m.field("rank_text", &C::rank_text).field("pears_text", &C::pears_text);
}
REGISTER(EventListItemContentLeaderboard, Component);

void LeaderboardRankUp::Enabled() {
  // The place is read when the flyout appears, so it is the present one, even if the rank has
  // changed again since it was announced. Without a handler the text stays as it is.
  if (const auto* handler = Contest())
    words->text = FormatText(Localization::Localize("rank_up", "You have moved up: {0}!"), handler->GetPlaceText());
}
void LeaderboardRankUp::Describe(Members<LeaderboardRankUp>& m) { m.field("words", &LeaderboardRankUp::words); }
REGISTER(LeaderboardRankUp, Component);
