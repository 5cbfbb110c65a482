/*
 * Builds the page for trying out live events and counts levels for them. The presses look up a
 * handler, by type name with Find or by class through the controller, and call its own methods to
 * award, complete or collect. Lookups that find nothing give null, which is checked before use.
 */
#include "debug/pages/GameEvents.h"

#include "core/DebugPage.h"
#include "core/app/App.h"
#include "debug/overlays/MRFHUDWindow.h"
#include "economy/GameEcon.h"
#include "events/WordGameEventsController.h"
#include "events/contests/LeaderboardEventHandler.h"
#include "events/hunt/WordHuntEvent.h"
#include "events/lightning/LightningWordsHandler.h"
#include "play/MainController.h"

namespace {
// Empty when there is no controller, so callers test one thing for both cases. The first handler
// is the one shown as current.
std::vector<WGEventHandler*> Current() {
  auto* events = WordGameEventsController::Instance();
  return events ? events->GetOrderedEventHandlers() : std::vector<WGEventHandler*>();
}

WGEventHandler* Find(std::string_view type) {
  for (WGEventHandler* handler : Current())
    if (handler->EventType() == type) return handler;
  return nullptr;
}

// The one event whose levels a developer may count.
std::string CountedLevels() {
  if (!WordGameEventsController::EventsEnabled()) return "too much of a wee baby to do events";
  // Only this type can be counted, and its button text serves as the count. Another live event
  // leads to the last answer below.
  if (WGEventHandler* weekend = Find("WildWordWeekend")) return weekend->GetGameButtonText();
  return Current().empty() ? "no current event!" : "not implemented for current event";
}

void AddCrowns(int crowns) {
  // Both types are tried, so crowns go to whichever is live, or to both.
  for (const char* clash : {"CrownClashCvC", "CrownClashPvP"})
    if (WGEventHandler* handler = Find(clash)) handler->OnPearAwarded(crowns);
}

std::string Report() {
  std::string report = "Event Unlock Level " + std::to_string(App::GetGameEcon().eventsUnlockLevel) + "\n";
  for (WGEventHandler* handler : Current())
    report +=
        handler->EventType() + "\n" + handler->GetProgressText() + ", until " + handler->GetTimeEnd().ToText() + "\n";
  return report;
}

const DebugPage gameEventsPage("GameEvents", [](DebugEntries& entries) {
  entries.Named("Events").Group("", 306);
  entries.Show("Current-est Event", [] { return Current().empty() ? "none" : Current()[0]->EventType(); });
  entries.Show("Hacking Single Event", [] {
    auto* events = WordGameEventsController::Instance();
    return events ? events->HackedSingleEvent() : "";
  });
  entries.Press("Toggle Hacked Sigle Event", [] {
    if (auto* events = WordGameEventsController::Instance()) events->HackToggleSingleEvent();
  });
  entries.Press("Current Event Info HUD", []() -> std::string {
    if (Current().empty()) return "There is no current event.";
    // The report is made once, at this press, and copied into the callback. The window asks again
    // every frame but gets the same text, so progress made later needs a new press.
    MRFHUDWindow::SetupHUD("Current Events HUD", [report = Report()] { return report; });
    DebugPage::hidePanel();
    return "";
  });

  entries.Group("Level", 400).Show("current:", CountedLevels);
  for (int count : {1, 5, 100, -1, -5, -100})
    entries.Press((count > 0 ? "+" : "") + std::to_string(count), [count] { CountEventLevels(count); });

  entries.Group("Crown Clash Crowns", 600);
  entries.Press("Add Crowns 5000", [] { AddCrowns(5000); });
  entries.Press("Add Crowns 50k", [] { AddCrowns(50000); });

  entries.Group("Leaderboard", 700);
  for (auto [label, pears] : {std::pair{"+1 Pear", 1}, {"-1 Pear", -1}, {"+10 Pears", 10}, {"-10 Pears", -10}})
    entries.Press(label, [pears = pears]() -> std::string {
      auto* leaderboard = WordGameEventsController::Find<LeaderboardEventHandler>();
      // A negative step is refused while a leaderboard is live: -10 only gives this answer, +10
      // passes 10 on.
      if (leaderboard && pears < 0) return "What the server has counted never falls.";
      if (leaderboard) leaderboard->OnPearAwarded(pears);
      return "";
    });

  entries.Group("Word Hunt Specific", 900);
  entries.Press("Set current extra words as event words", [] {
    auto* hunt = WordGameEventsController::Find<WordHuntEvent>();
    MainController* level = MainController::Instance();
    // An extraWords of cat|dog makes cat and dog the event's words.
    if (hunt && level) hunt->HackWordList(Strings::Split(level->GetLevel()->extraWords, "|", false));
  });
  entries.Press("collect next smallest word", [] {
    auto* hunt = WordGameEventsController::Find<WordHuntEvent>();
    if (!hunt) return;
    std::vector<std::string> missing = hunt->GetCurrentWordList();
    // The list is a copy, so erasing from it leaves the event's own words whole.
    std::erase_if(missing, [&](auto& word) { return hunt->HasCollected(word); });
    // Of words equally short the first wins: from tree, cat, dog it submits cat. Nothing is sent
    // once all are collected.
    if (!missing.empty()) hunt->OnSubmitWordWithHints(*std::ranges::min_element(missing, {}, &std::string::size));
  });

  entries.Group("Lightning Words Specific", 1000).Press("Reset Progress", [] {
    auto* lightning = WordGameEventsController::Find<LightningWordsHandler>();
    if (!lightning) return;
    // Runs the event's own end and then its data update, in that order, rather than clearing
    // fields here.
    lightning->OnEventEnded();
    lightning->OnDataUpdated();
  });
});
}  // namespace

void CountEventLevels(int levels) {
  // Other event types are left alone. The count may be negative, as with the page's -5 press.
  if (WGEventHandler* weekend = Find("WildWordWeekend")) weekend->OnLevelComplete(levels);
}
