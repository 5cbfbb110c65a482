#pragma once

#include "core/scenes/SceneType.h"
#include "core/singletons/MonoSingleton.h"
#include "events/GameEventV2.h"

// Fetches the live events from the game server and keeps a copy for starts without one. What handlers report is kept
// until the server has confirmed it.
class GameEventsManager : public MonoSingleton<GameEventsManager> {
 public:
  const std::vector<std::shared_ptr<GameEventV2>>& GetGameEvents() const { return eventList; }
  static DateTime ServerTime();  // by which events begin and end
  DateTime nextStart;            // when the server has another one; in the past where that is unknown

  void CheckAndRequestServerEvents();  // at most every 20 s

  // Tells the server how far the player is. A later report of the same event takes the place of one that still waits.
  void PutUpdate(int eventID, Json data);
  // The same for what must not count twice: it is sent once, and `onAnswer` hears how that went.
  void PutOnce(int eventID, const Json& data, Callback<const Json&> onAnswer);

  bool IsAvailable() const { return initialized && !cheating; }

  static void Describe(Members<GameEventsManager>& m);

 protected:
  void InitMonoSingleton() override;

 private:
  void Init();
  void OnSceneLoaded(SceneType type);
  void OnPause(bool paused);
  void RequestResponse(const Json& reply);
  void SendReports();
  void Put(const std::string& id, const Json& data, Callback<const Json&> onAnswer);
  void StoreData();
  void PurgeExpiredList(const Json& told);  // an event that still owes a prize stays
  bool UpdateDesc(const Json& desc);
  Json Identity() const;

  std::vector<std::shared_ptr<GameEventV2>> eventList;  // in the order in which they were first seen
  bool initialized = false;
  bool cheating = false;  // the device's clock was set back: no events in this run
  bool synching = false;
};
