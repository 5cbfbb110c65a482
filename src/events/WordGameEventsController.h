#pragma once

#include "core/scenes/SceneType.h"
#include "core/singletons/MonoSingleton.h"
#include "events/WGEventHandler.h"

struct Notification;

// Makes a handler for each live event that the server lists, tells it what happens in the game, and answers for all of
// them. The game never names an event: whatever it wants to know of them it asks here.
class WordGameEventsController : public MonoSingleton<WordGameEventsController> {
 public:
  static bool EventsEnabled();  // there are some, and the player has come far enough

  // Those to be shown, the one that ends first before the others.
  std::vector<WGEventHandler*> GetOrderedEventHandlers() const;
  WGEventHandler* GetGameSceneOrderedEventHandler() const;  // the one that a level's button shows
  int GetCurrentEventsCount() const { return static_cast<int>(GetOrderedEventHandlers().size()); }
  template <class T>
  static T* Find() {
    if (WordGameEventsController* events = Instance())
      for (auto& handler : events->handlers)
        if (T* found = dynamic_cast<T*>(handler.get())) return found;
    return nullptr;
  }

  WGEventHandler* FindByWindow(std::string_view windowClass) const;  // whose window that is
  bool Owes(const GameEventV2& event) const;                         // a prize of it waits

  // Questions of the game. All of them may be asked where there are no events.
  static std::vector<ChapterOffer> ChapterOffers();
  static EventBonus Bonus(EventBonus::For what, int stars = 0);  // what the player gets of all events
  static WGEventHandler* FindMissedBonus(EventBonus::For what, int stars);
  static bool IsEventButtonPositionOccupied();  // so that no other button can have it
  static bool InEventLevel();                   // the level in play is an event's own
  static void AppendCoinsSpentProperties(Json& properties);
  static void InjectEventsTrackingData(Json& properties);  // which events run
  static bool ActivelyPlayingEventGameMode();
  void AddReservedLines(std::vector<int>& lines);
  bool TryShowFtux();  // explains an event that the player sees for the first time
  void AppendDailyChallengeCompleteData(Json& properties);

  // What happens in the game.
  void OnGameSceneBegan();  // the popups that greet the player are being queued; also on return to the game
  void OnMenuLoaded();      // the same in the lobby
  void OnWindowStateChanged(bool anyActiveOrQueuedWindows);
  void OnLevelComplete();
  void OnDailyChallengeInit();
  void OnDailyChallengeLevelComplete();
  void OnDailyChallengeRewardGranted();
  void ResetDCProgress();
  void OnBonusGameRewardGranted();
  void OnPearAwarded(int pears);
  void OnProcessPurchase(PurchaseModel& purchase);
  void OnPurchaseCompleted(const PurchaseModel& purchase);
  void OnPurchaseFailure(const PurchaseModel& purchase);
  static void OnEventHandlerProgress();

  // For developers: shows the events one at a time, and after the last one all of them again.
  void HackToggleSingleEvent();
  std::string HackedSingleEvent() const;

  static void Describe(Members<WordGameEventsController>& m);

 protected:
  void InitMonoSingleton() override;

 private:
  using Handler = std::unique_ptr<WGEventHandler>;

  // Of a level they are the first to hear.
  void OnSceneLoaded(SceneType type);
  void CheckEventForGameLevel(GameLevel& level);  // an event may put its own in that place
  void OnWordRegionLoaded();
  void OnGameSceneInit();
  void OnValidWordSubmitted(std::string word, bool isExtra);
  void OnInvalidWordSubmitted();
  void BreakWordStreak();
  void OnHintForceEventLineWord(LineWord*& row, bool isPickerHint);  // an event may choose another one
  void OnHintUsed(std::string word, int cell, bool free, bool isPickerHint);
  void OnSubmitWordWithHints(std::string word, bool used);
  void AppendLevelCompleteProperties(Json& properties);
  void PayForChapter(Decimal& total, Json& properties);

  bool CanShow(const Handler& handler) const;
  void OnGameEventDataReceived();
  void OnVideoResponse(const Notification& notification);
  void OnMyProfileUpdate();
  void OnFacebookPluginUpdate();
  Routine WatchForEnds();
  void RemoveExpiredHandlers();
  void OfferPrizes();
  void OfferLatePrizes();
  void CreateAndInitHandlerForEvent(std::shared_ptr<GameEventV2> event);

  // Runs for each handler, while the player is far enough for events.
  template <class Operation, class... Args>
  void Tell(Operation operation, Args&&... args);
  template <class Operation, class... Args>
  void TellRunning(Operation operation, Args&&... args);  // not after their end
  template <class Operation, class... Args>
  void TellOpen(Operation operation, Args&&... args);  // nor those that are done

  std::vector<Handler> handlers;  // at most one of each type
  size_t hackedSingle = 0;        // the number of the only one to be shown, from 1; 0 for all
};
