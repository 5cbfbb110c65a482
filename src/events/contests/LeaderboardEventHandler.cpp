/*
 * Places the player by golden pears among the rows the server sends, and pays coins for the final
 * rank. Data comes in through OnDataUpdated, and the resulting rank goes into the record, from
 * which the texts, the reward and the windows take it. Newly earned pears move the player at once,
 * without waiting for a reply. A timer asks for news until the run is completed or its reward can
 * be collected.
 */
#include "events/contests/LeaderboardEventHandler.h"

#include "core/NotificationCenter.h"
#include "core/NumberTexts.h"
#include "core/resources/PrefabsFromFolder.h"
#include "core/time/AsyncExecution.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "events/GameEventsManager.h"
#include "events/WordGameEventsController.h"
#include "events/contests/LeaderboardViews.h"
#include "levels/LevelScene.h"
#include "player/Player.h"
#include "social/accounts/SocialManager.h"
#include "ui/windows/WGMessagePopup.h"

namespace {
// Longer than the 20 s that UnsentSum keeps between requests, so a poll with no other request
// before it in that time goes out at once.
constexpr float secondsBetweenNews = 30;
// In a list this long, a player behind all its rows gets no row, and the server's rank stands.
constexpr size_t mostListed = 100;

// The English ending picks the phrase to translate; whatever matches none of the three gets "th".
std::string Ending(int rank) {
  for (const Phrase& ending : {Phrase{"rank_st", "st"}, Phrase{"rank_nd", "nd"}, Phrase{"rank_rd", "rd"}})
    if (ending.english == Ordinal::AddOrdinal(rank)) return ending.Localized();
  return Localization::Localize("rank_th", "th");
}

const EventKind leaderboard("Leaderboard", [] { return std::make_unique<LeaderboardEventHandler>(); },
                            {.emblem = "events/leaderboard",
                             .color = "steel",
                             .name = Phrase{"leaderboard_upper", "LEADERBOARD"},
                             .window = "WGLeaderboardPopup",
                             .accessPoint = "lb"});
}  // namespace

// The best rank is the smaller number: {1, 1} gives "1", {4, 10} gives "4-10" and {51, -1} gives
// "51+". Openness is tested first, or the -1 would be printed as a bound.
std::string LeaderboardTier::Ranks() const {
  std::string best = std::to_string(upperLevel);
  return IsOpen() ? best + "+" : upperLevel == lowerLevel ? best : best + "-" + std::to_string(lowerLevel);
}

void LeaderboardEventHandler::Init(std::shared_ptr<GameEventV2> event) {
  WGEventHandler::Init(std::move(event));
  // Both records begin their run before OnDataUpdated, which reads the stored rank and the pears
  // to place the player.
  record.BeginRun(*myEvent);
  pears.BeginRun(myEvent);
  OnDataUpdated();
  KeepUpToDate();
}

void LeaderboardEventHandler::OnEventEnded() {
  record.Forget();
  pears.Forget();
}

// The others play on, too. Whoever else counts pears asks for news at the same time.
void LeaderboardEventHandler::KeepUpToDate() {
  // The timer is set again only at the end of this method, so returning here stops the polling for
  // good; only Init starts it.
  if (EventCompleted() || IsRewardReadyToCollect()) return;
  WordGameEventsController::Instance()->OnPearAwarded(0);
  pears.Add(0);  // also after the end, when pears are awarded to nobody: the final rank is still to come
  AsyncExecution::Instance()->Async({this, &LeaderboardEventHandler::KeepUpToDate}, secondsBetweenNews);
}

// An amount of 0 just asks for news, and the standings follow when OnDataUpdated is called. A real
// award ranks the player right away from the local total.
void LeaderboardEventHandler::OnPearAwarded(int amount) {
  pears.Add(amount);
  if (amount == 0) return;
  RankPlayers();
  UpdateProgress();
}

// The player may have another face.
void LeaderboardEventHandler::OnFacebookPluginUpdate() {
  OnPearAwarded(0);
  // OnPearAwarded(0) returns before ranking, so the player's row, with its name and picture, has
  // to be rebuilt here.
  RankPlayers();
}

void LeaderboardEventHandler::OnDataUpdated() {
  // The order matters: RankPlayers needs the renewed pear total, and the tiers to judge whether a
  // better rank is worth announcing.
  pears.OnDataUpdated();
  ReadTiers();
  RankPlayers();
}

void LeaderboardEventHandler::ReadTiers() {
  std::vector<LeaderboardTier> told;
  const Json economy = Economy();
  for (const Json& tier : economy["value"].Items()) {
    int best = Value(tier, "min", 0), worst = Value(tier, "max", 0, -1), reward = Value(tier, "rew", -1, 0);
    // The first unusable row ends the list, but the rows before it count.
    if (best == 0 || worst == 0 || reward < 0) break;
    told.push_back({best, worst, reward});
  }
  // With nothing usable in the economy, the tiers read earlier stay in force.
  if (!told.empty()) leaderboardTiers = std::move(told);
}

// The player's own place follows from the pears, of which the server may not know the last ones yet.
void LeaderboardEventHandler::RankPlayers() {
  const Json data = myEvent->eventData.GetData();
  auto& players = rankedPlayerInfo;
  players.clear();
  for (const Json& row : data["leaderboard"].Items())
    if (const Json& member = row["membership"]; member.IsObject())
      players.push_back({.name = member["name"].AsText(),
                         .avatar = Value(member, "avatar", 0, 0),
                         .pears = Value(row, "stats", 0, 0),
                         .socialId = member["use_fb"].AsBool() ? member["fbid"].AsText() : ""});
  int rank = Value(data, "rank", 0);
  // This relies on the rows coming with the most pears first. A tie goes to the player: against
  // 50, 40 and 30, a player with 40 lands on index 1 and takes rank 2.
  auto own = std::ranges::find_if(players, [&](auto& other) { return other.pears <= Pears(); });
  if (Pears() > 0 && (own != players.end() || players.size() < mostListed)) {
    // Taken before the insertion, which invalidates the iterator. Behind all of 7 rows the index
    // is 7 and the rank 8.
    rank = static_cast<int>(own - players.begin()) + 1;
    players.insert(own, {.name = SocialManager::ProfileName(),
                         .avatar = SocialManager::AvatarID(),
                         .pears = Pears(),
                         .isMe = true,
                         .socialId = SocialManager::SocialPicture()});
  }
  // Once the server tells a final rank, it overrides the one worked out from the pears.
  rank = Value(data, "final_rank", rank);
  // Without any rank the stored one is left as it was.
  if (rank == 0) return;
  // Compared before the record is overwritten. The first rank of a run is never better, since the
  // stored 0 is below it; going from 12 to 9 is. IsInLeaderboard then judges the new rank.
  bool better = rank < Rank();
  record.Set("rank", rank);
  if (better && IsInLeaderboard() && !IsOver()) notifyRankup = true;
}

// Once the server has told the end, and has got all pears.
bool LeaderboardEventHandler::IsRankFinal() const { return myEvent->inExpireInterval && !pears.IsWaiting(); }
bool LeaderboardEventHandler::IsRewardReadyToCollect() const { return IsRankFinal() && !EventCompleted(); }

bool LeaderboardEventHandler::EventCompleted() const {
  // The local flag counts before the server confirms it. A final rank of 0 also completes the run,
  // as there is nothing to collect.
  return record.GetBool("rewarded") || myEvent->eventData.GetBool("rewarded") || (IsRankFinal() && Rank() == 0);
}

void LeaderboardEventHandler::CollectReward() {
  if (!IsRewardReadyToCollect()) return;
  record.Set("rewarded", true);  // it is saved together with the coins, at the end of the frame
  // The run's timestamp is part of the key, so each run is paid under a key of its own. A reward
  // of 0 skips the payment, but the server is still told below.
  if (int reward = GetCurrentReward())
    App::Player().PayOnce("leaderboard " + std::to_string(myEvent->serverTimestamp),
                          [=] { CurrencyController::CreditBalance(reward, "Leaderboard Reward"); });
  GameEventsManager::Instance()->PutUpdate(myEvent->id, Json::Object({{"pears", 0}, {"rewarded", true}}));
  UpdateProgress();
}

// Null if no tier is open. The pointer leads into leaderboardTiers and is void once ReadTiers
// replaces them, so don't keep it.
const LeaderboardTier* LeaderboardEventHandler::OpenTier() const {
  auto open = std::ranges::find_if(leaderboardTiers, &LeaderboardTier::IsOpen);
  return open == leaderboardTiers.end() ? nullptr : &*open;
}
// With an open tier from 51, rank 50 is in and 51 is not. Rank 0 passes too, so callers that show
// a place test for it first.
bool LeaderboardEventHandler::IsInLeaderboard() const { return !OpenTier() || Rank() < OpenTier()->upperLevel; }

int LeaderboardEventHandler::RewardOf(int rank) const {
  for (const LeaderboardTier& tier : leaderboardTiers)
    if (tier.upperLevel <= rank && rank <= tier.lowerLevel) return tier.reward;
  return 0;
}

std::string LeaderboardEventHandler::GetCurrentRankText() const {
  // OpenTier can't be null in the second case, because without an open tier everybody is in the
  // leaderboard. Rank 73 reads "51+" if that tier starts at 51.
  return IsInLeaderboard() ? std::to_string(Rank()) : OpenTier()->Ranks();
}
std::string LeaderboardEventHandler::GetPlaceText() const {
  return Rank() == 0 ? "" : IsInLeaderboard() ? GetCurrentRankText() + Ending(Rank()) : GetCurrentRankText();
}
std::string LeaderboardEventHandler::GetMainMenuButtonText() const {
  return Rank() == 0 ? GetEventDisplayName() : GetEventDisplayName() + " " + GetPlaceText();
}

std::string LeaderboardEventHandler::HowToRise() {
  return Localization::Localize("leaderboard_pears_count", "Every golden pear counts");
}

void LeaderboardEventHandler::LoadEventListItemContent(PrefabsFromFolder& loader) {
  auto* content = loader.LoadStrictlyTypeNamedPrefab<EventListItemContentLeaderboard>();
  if (!content) return;
  std::string place = Rank() == 0 ? HowToRise() : GetPlaceText();
  content->SetupLeaderboardPlayerInfo(place, NumberAbbreviation::GetNumber(Pears()));
}

void LeaderboardEventHandler::ShowWindow() {
  if (!IsRewardReadyToCollect()) return WGEventHandler::ShowWindow();
  App::Title().ShowPaneMonolith("WGLeaderboardCompletePopup", false);
}

void LeaderboardEventHandler::OnPressed(bool connected) {
  SetAccessPoint();
  // A finished run opens even without a connection.
  if (connected || IsRewardReadyToCollect()) return ShowWindow();
  // The handler may be gone by the time the popup closes, hence the Ref and the test.
  WGMessagePopup::ShowInternetRequired([self = Ref(this)] {
    if (self) self->OnMyEventPopupClosed();
    return true;
  });
}

void LeaderboardEventHandler::OnGameSceneBegan() {
  // Returning before the flag is cleared keeps the announcement for the next level that is not a
  // daily one.
  if (LevelScene::isDaily) return;
  ShowOnce();
  if (std::exchange(notifyRankup, false)) NotificationCenter::PostNotification(nullptr, "ShowRankupFlyout");
}
