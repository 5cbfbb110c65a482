/*
 * Works out what chapters, videos and daily challenges bring on top during this event, and leads
 * players without a ticket to the window that sells one. Nothing is recorded here: each answer
 * asks HasTicket afresh and takes its amounts from the event's economy, with defaults built in.
 * Players without a ticket get the same amounts quoted, with a flag that tells the two cases
 * apart, so one answer serves both as a bonus and as an offer.
 */
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "events/WGEventHandler.h"
#include "offers/WGSubscriptionManager.h"
#include "ui/windows/WGWindow.h"

// Whoever holds a golden ticket gets more for chapters, videos and daily challenges.
class GoldenGarlandHandler : public WGEventHandler {
 public:
  bool OverrideEventButton() const override { return true; }

  std::string GetDescription() const override {
    return FormatText(HasTicket()
                          ? Localization::Localize("golden_garland_owner",
                                                   "Your golden ticket brings you {0} more coins for each "
                                                   "chapter, {1} for each video, and more for daily challenges.")
                          : Localization::Localize("golden_garland_offer",
                                                   "With a golden ticket you get {0} more coins for each "
                                                   "chapter, {1} for each video, and more for daily challenges."),
                      ForChapter(), ForVideo());
  }
  std::string GetProgressText() const override { return GetDescription(); }
  std::vector<EventPrize> GetPrizes() const override { return {{EventPrize::Kind::Coins, ForChapter()}}; }
  std::string GetActionText() const override {
    // The text stays empty for a player who already has the ticket, and also where no class is
    // registered for the window that sells it.
    bool sells = !HasTicket() && ClassInfo::Find(ticketWindow);
    return sells ? Localization::Localize("golden_ticket_upper", "GOLDEN TICKET") : std::string();
  }
  void Act(bool atChapterEnd) override {
    // The entry point is shared static state. It is set before the window opens, so that the
    // window finds the place it was opened from and not an earlier one.
    WGSubscriptionManager::subEntryPoint = atChapterEnd ? TrackerPurchasePoints::GT_Golden_Garland_chapter_complete
                                                        : TrackerPurchasePoints::GT_Golden_Garland_event_popup;
    atChapterEnd ? App::Title().ShowPaneFlyOut(ticketWindow) : App::Title().ShowPaneMonolith(ticketWindow, true);
  }

  std::optional<ChapterOffer> GetChapterOffer() const override {
    if (IsOver()) return {};
    // The offer is made without a ticket too; its last value tells whether the player holds one.
    return ChapterOffer{EventType(), source, Look().window, ForChapter(), HasTicket()};
  }
  EventBonus GetBonus(EventBonus::For what, int stars) const override {
    if (IsOver()) return {};
    if (what == EventBonus::For::Video) return {.coins = ForVideo(), .paid = HasTicket()};
    // The index is the number of stars, from 0 to 3. Without values from the economy, 2 stars give
    // 30 coins and 15 pears; a count of 5 is clamped to 3 and gives 50 and 20.
    static constexpr int coins[] = {10, 20, 30, 50}, pears[] = {5, 10, 15, 20};
    size_t earned = static_cast<size_t>(std::clamp(stars, 0, 3));
    // Held by value, so it does not depend on how long the result of Economy() lives. Coins and
    // pears fall back separately if only one of them is missing.
    const Json known = Economy()["dc_s"][earned];
    return {.coins = Value(known, "coins", coins[earned]),
            .pears = Value(known, "golden_currency", pears[earned]),
            .paid = HasTicket()};
  }
  // Takes the same way to the ticket as Act, but with entry points of its own, so purchases after
  // a video and after a daily challenge can be told apart.
  void SellBonus(EventBonus::For what) override {
    WGSubscriptionManager::subEntryPoint = what == EventBonus::For::Video
                                               ? TrackerPurchasePoints::GT_Golden_Garland_event_popup_post_video_ad
                                               : TrackerPurchasePoints::GT_Golden_Garland_event_popup_post_dc;
    App::Title().ShowPaneFlyOut(ticketWindow);
  }

 private:
  static constexpr const char* source = "Golden Garland Bonus";
  // One name for both the check in GetActionText and the calls that open the window, so the two
  // cannot drift apart.
  static constexpr const char* ticketWindow = "WGSubscriptionPopup";

  // There is no separate flag for the ticket: any point multiplier above zero counts as holding
  // one.
  static bool HasTicket() { return WGSubscriptionManager::GetPointMultiplier() > 0; }
  int ForChapter() const { return Value(Economy(), "chapter", 25); }
  int ForVideo() const { return Value(Economy(), "ads", 10); }
};

class WGGoldenGarlandInfoPopup : public WGWindow {};
REGISTER(WGGoldenGarlandInfoPopup, WGWindow);

// GetChapterOffer passes on the window named here through Look(), so a change of name reaches the
// chapter offer as well.
static const EventKind goldenGarland("GoldenGarland", [] { return std::make_unique<GoldenGarlandHandler>(); },
                                     {.emblem = "events/golden_garland",
                                      .color = "moss",
                                      .name = Phrase{"golden_garland_upper", "GOLDEN GARLAND"},
                                      .window = "WGGoldenGarlandInfoPopup",
                                      .accessPoint = "gg"});
