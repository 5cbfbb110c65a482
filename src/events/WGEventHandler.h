#pragma once

#include <functional>
#include <memory>

#include "economy/purchases/PurchaseModel.h"
#include "events/GameEventV2.h"
#include "levels/GameLevel.h"

class Cell;
class LineWord;
class PrefabsFromFolder;

// What an event offers on top of the reward for a chapter.
struct ChapterOffer {
  std::string event;   // its type
  std::string source;  // for analytics
  std::string window;  // explains it, or sells what brings it
  Decimal amount;
  bool paid = false;  // this player gets it
};

// A live event as the game knows it while it runs. Each kind of event is a class of its own, which overrides what it
// has to do with, and registers itself with its looks:
//   static const EventKind hotStreak("HotStreak", [] { return std::make_unique<HotStreakEventHandler>(); }, {…});
// WordGameEventsController makes it, tells it what happens, and is asked for it.
class WGEventHandler : public Tracked {
 public:
  const std::string& EventType() const;
  bool IsOf(const GameEventV2& event) const { return myEvent.get() == &event; }
  static std::string UnFuckTrackingName(const std::string& type);  // as analytics call it

  virtual void Init(std::shared_ptr<GameEventV2> event) { myEvent = std::move(event); }
  virtual void OnDataUpdated() {}  // myEvent has changed
  virtual void OnEventEnded() {}   // the server lists it no more; this object goes

  // Whether and where it is shown.
  virtual bool IsEventValid() const { return true; }  // asked before Init
  virtual bool IsEventHidden() const { return false; }
  virtual bool EventCompleted() const { return false; }
  virtual bool IsChallengeCompleted() const { return false; }  // it hears no more of levels and purchases
  virtual bool IsRewardReadyToCollect() const { return false; }
  virtual int LastProgressTimestamp() const { return 0; }
  virtual bool IsExcludedFromGameSceneButtonOrdering() const { return false; }
  virtual bool OverrideEventButton() const { return false; }  // a press in a level is its own, not the list's
  virtual bool ShouldShowInDailyChallenge() const { return false; }
  virtual bool ActivelyPlayingGameMode() const { return false; }
  virtual DateTime GetTimeEnd() const;

  // What buttons and list say.
  virtual std::string GetMainMenuButtonText() const;
  virtual std::string GetGameButtonText() const;
  virtual std::string GetEventDisplayName() const;
  virtual std::string GetCustomizedEventListItemTimerText() const { return {}; }
  virtual void LoadEventListItemContent(PrefabsFromFolder& loader);
  virtual void OnMainMenuButtonPressed(bool /*connected*/) {}
  virtual void OnGameButtonPressed(bool /*connected*/) {}
  void OnMyEventPopupClosed();  // its windows say so
  Action OnMyPopupWasClosed_action;

  // What happens in the game.
  virtual void OnMenuLoaded() {}
  virtual void OnGameSceneInit() {}
  virtual void OnGameSceneBegan() {}
  virtual void OnWordRegionLoaded() {}
  virtual void OnWindowsStateChange(bool /*anyActiveWindows*/) {}
  virtual void OnLevelComplete(int /*levelsProgressed*/) {}
  virtual void OnDailyChallengeInit() {}
  virtual void OnDailyChallengeLevelComplete() {}
  virtual void OnDailyChallengeRewardGranted() {}
  virtual void ResetDCProgress() {}
  virtual void OnBonusGameRewardGranted() {}
  virtual bool SupportsGoldenPears() const { return false; }
  virtual void OnPearAwarded(int /*pears*/) {}
  virtual void OnValidWordSubmitted() {}
  virtual void OnInvalidWordSubmitted() {}
  virtual void BreakStreak() {}
  virtual void OnAnyHintUsed(bool /*free*/) {}
  virtual void OnSubmitWordWithHints(const std::string& /*word*/) {}
  virtual void OnHintIncompleteWord(const std::string& /*word*/, const Cell& /*hintedCell*/) {}
  virtual LineWord* OnHintForceMyEventLineWord(const std::vector<Ref<LineWord>>& /*rows*/, LineWord* row,
                                               bool /*isPickerHint*/) {
    return row;
  }
  virtual void OnVideoResponse(bool /*success*/) {}
  virtual void OnProfileUpdated() {}
  virtual void OnProcessPurchase(PurchaseModel& /*purchase*/) {}
  virtual void OnPurchaseCompleted(const PurchaseModel& /*purchase*/) {}
  virtual void OnPurchaseFailure(const PurchaseModel& /*purchase*/) {}

  // What the game asks.
  virtual std::optional<ChapterOffer> GetChapterOffer() const { return {}; }
  virtual int GetReservedLine() const { return -1; }  // a row that others leave alone
  virtual std::optional<GameLevel> GetGameLevel(const GameLevel& /*planned*/) { return {}; }  // to play instead
  virtual bool TryShowFtux() { return false; }
  virtual void AppendLevelCompleteData(Json& /*properties*/) const {}
  virtual void AppendDailyChallengeCompleteData(Json& /*properties*/) const {}
  virtual void AppendCoinsSpentData(Json& /*properties*/) const {}
  virtual bool InOwnLevel() const { return false; }  // the level in play is its own

 protected:
  void UpdateProgress();  // the buttons look again

  std::shared_ptr<GameEventV2> myEvent;
};

// How a kind of event looks wherever it is named.
struct EventLook {
  std::string emblem;  // a picture
  std::string color;   // of the palette
};

struct EventKind {
  using Make = std::function<std::unique_ptr<WGEventHandler>()>;
  EventKind(std::string type, Make make, EventLook look);

  static const EventKind* Find(const std::string& type);
  static std::vector<const EventKind*> All();  // by type

  std::string type;
  Make make;
  EventLook look;
};
