#pragma once

#include "events/EventRecord.h"

// What the player earns for the server's ranking, such as pears, and the server has not acknowledged yet. It stays on
// the device, and goes to the server at most every 20 s of running time.
//
//   UnsentSum pears{"lbd_pears", "pears", "pears"};  // where it is kept; its name in reports, and in the event's data
//   pears.BeginRun(myEvent);                         // in Init
//   pears.OnDataUpdated();                           // in OnDataUpdated
//   pears.Add(3);                                    // 0 only asks for news
//   pears.Total()                                    // all that the player has earned in this run
class UnsentSum : public Tracked {
 public:
  UnsentSum(const char* key, const char* reported, const char* told) : reported(reported), told(told), record(key) {}

  void BeginRun(std::shared_ptr<GameEventV2> run);
  void OnDataUpdated();
  void Forget() { record.Forget(); }

  void Add(int amount);
  bool IsWaiting() const { return record.GetInt("unsent") > 0; }
  int Total() const { return record.GetInt("sum") + record.GetInt("unsent"); }

 private:
  bool InDoubt() const { return record.GetInt("sent") > 0; }
  int ToldSum() const;
  void Send();
  void SendLater(double seconds);
  void OnAnswer(const Json& reply, bool acknowledges);

  const char *reported, *told;
  std::shared_ptr<GameEventV2> event;
  EventRecord record;  // "unsent", how much of it is "sent", and the server's own "sum" before that
  double lastSend = -1000;
  bool isDue = false;  // it is about to be sent
};
