/*
 * Fills the leaderboard window from the event's handler, which gives the ranking, the prize tiers
 * and the player's pears. Enabled looks the handler up, starts the countdown, opens the list of
 * players and draws everything once; after that two notifications call Refresh again. The two tabs
 * only switch which list is active. The window closes by its button, at the end of the countdown,
 * or when it finds no handler.
 */
#include "core/NotificationCenter.h"
#include "core/NumberTexts.h"
#include "core/time/DateTimeCheat.h"
#include "engine/controls/Button.h"
#include "engine/drawing/Colors.h"
#include "engine/values/Format.h"
#include "events/WordGameEventsController.h"
#include "events/contests/LeaderboardViews.h"
#include "social/accounts/SocialManager.h"
#include "ui/Localization.h"
#include "ui/widgets/Countdown.h"
#include "ui/windows/WGWindow.h"

// An orchard by night. The first three stand on crates, the others in a list below; the player's own place stays in
// sight. Another list tells what can be won.
class WGLeaderboardPopup : public WGWindow {
 public:
  static void Describe(Members<WGLeaderboardPopup>& m) {
    using P = WGLeaderboardPopup;
    m.field("rank", &P::rank)
        .field("playerName", &P::playerName)
        .field("pears", &P::pears)
        .field("goal", &P::goal)
        .field("avatar", &P::avatar)
        .field("remainingTime", &P::remainingTime)
        .field("winners", &P::winners)
        .field("winnerPrizes", &P::winnerPrizes)
        .field("leaders", &P::leaders)
        .field("prizes", &P::prizes)
        .field("members", &P::members)
        .field("tiers", &P::tiers)
        .field("closeButton", &P::closeButton)
        .handler("OnGameEventHandlerProgress", &P::Refresh)
        .handler("OnGameEventControllerUpdate", &P::Refresh);
  }

 private:
  void Created() override {
    WGWindow::Created();
    closeButton->clicked.Add(static_cast<MRFWindow*>(this), &MRFWindow::CloseWindow);
    leaders->clicked.Add({this, [this] { ShowPrizes(false); }});
    prizes->clicked.Add({this, [this] { ShowPrizes(true); }});
    for (const char* name : {"OnGameEventHandlerProgress", "OnGameEventControllerUpdate"})
      NotificationCenter::AddObserver(this, name);
  }
  void Enabled() override {
    WGWindow::Enabled();
    handler = WordGameEventsController::Find<LeaderboardEventHandler>();
    if (!handler) return CloseWindow();  // it has ended meanwhile
    Action_OnClose = {static_cast<WGEventHandler*>(handler.get()), &WGEventHandler::OnMyEventPopupClosed};
    remainingTime->pattern = Localization::Localize("leaderboard_ends_upper", "LEADERBOARD ENDS") + ": {0}";
    // The time left is a span and RunTo takes a moment, so it is added to the present: with two
    // hours left at noon the countdown runs to 14:00.
    remainingTime->RunTo(DateTimeCheat::UtcNow() + handler->TimeLeft(),
                         {static_cast<MRFWindow*>(this), &MRFWindow::CloseWindow});
    ShowPrizes(false);
    Refresh();
  }

  void ShowPrizes(bool shown) {
    for (auto& [tab, open] : {std::pair{leaders, !shown}, {prizes, shown}}) {
      tab->interactable = !open;
      tab->object->Find("Label")->Get<Text>()->color = *Colors::Find(open ? "ink" : "moon");
    }
    members->object->SetActive(!shown);
    tiers->object->SetActive(shown);
  }

  void Refresh() {
    if (!handler) return CloseWindow();
    const auto& players = handler->RankedPlayers();
    // winnerPrizes is read with the index of winners, so it needs at least as many entries. With
    // two players the third stand is hidden, yet its prize is still written. Index 0 is place 1.
    for (size_t i = 0; i < winners.size(); i++) {
      winners[i]->object->SetActive(i < players.size());
      if (i < players.size()) winners[i]->UpdateUIFromMember(players, i);
      winnerPrizes[i]->text = std::to_string(handler->RewardOf(static_cast<int>(i) + 1));
    }
    // A hidden list is not filled, which is why Enabled opens this one before its first Refresh.
    if (members->object->IsActive()) members->DisplayMembers();

    rank->text = handler->Rank() == 0 ? "-" : handler->GetCurrentRankText();
    playerName->text = Localization::Localize("you", "You");
    avatar->Setup(SocialManager::AvatarID(), SocialManager::SocialPicture());
    pears->text = NumberAbbreviation::GetNumber(handler->Pears());
    goal->text = Goal();
  }

  // How far it is to the next better prize.
  std::string Goal() const {
    const auto& players = handler->RankedPlayers();
    // A player without a rank counts as one behind the last: with 12 on the list, as the 13th.
    int own = handler->Rank() == 0 ? static_cast<int>(players.size()) + 1 : handler->Rank();
    // Of the tiers that end above the player's place, the nearest has the largest lowerLevel. With
    // 1, 3 and 10, a player at 7 aims for 3; a player at 1 has none left and gets the text of
    // HowToRise.
    const LeaderboardTier* next = nullptr;
    for (const LeaderboardTier& tier : handler->Tiers())
      if (!tier.IsOpen() && tier.lowerLevel < own && (!next || tier.lowerLevel > next->lowerLevel)) next = &tier;
    if (!next || static_cast<size_t>(next->lowerLevel) > players.size()) return LeaderboardEventHandler::HowToRise();
    // Place 3 is entry 2, and the size was checked above. If that entry has 40 pears and the
    // player 32, 8 are missing; with equal pears the text still asks for 1.
    int missing = players[static_cast<size_t>(next->lowerLevel) - 1].pears - handler->Pears();
    return FormatText(Localization::Localize("pears_to_rank_x", "{0} more to rank {1}"), std::max(missing, 1),
                      next->lowerLevel);
  }

  Ref<LeaderboardEventHandler> handler;
  Ref<Text> rank, playerName, pears, goal;
  Ref<AvatarSlotGenericPane> avatar;
  Ref<Countdown> remainingTime;
  std::vector<Ref<LeaderboardUIMemberGridItem>> winners;
  std::vector<Ref<Text>> winnerPrizes;
  Ref<Button> closeButton, leaders, prizes;  // the last two choose a list
  Ref<LeaderboardUIMembersView> members;
  Ref<LeaderboardTierGridView> tiers;
};
REGISTER(WGLeaderboardPopup, WGWindow);
