#include "events/contests/UnsentSum.h"

#include "core/time/AsyncExecution.h"
#include "engine/time/Time.h"
#include "events/GameEventsManager.h"

namespace {
constexpr double fewestSeconds = 20;  // longer than any request takes
}

void UnsentSum::BeginRun(std::shared_ptr<GameEventV2> run) {
  event = std::move(run);
  record.BeginRun(*event);
  OnDataUpdated();
}

int UnsentSum::ToldSum() const { return event->eventData.GetInt(told); }

// An older answer may come after a newer one, but no sum ever falls.
void UnsentSum::OnDataUpdated() {
  if (event->eventData.Contains(told) && !InDoubt()) record.Set("sum", std::max(ToldSum(), record.GetInt("sum")));
}

void UnsentSum::Add(int amount) {
  if (amount > 0) record.Set("unsent", record.GetInt("unsent") + amount);
  Send();
}

// What comes too soon after the last request goes as soon as it may: others count on it, and the game may end.
void UnsentSum::SendLater(double seconds) {
  if (!std::exchange(isDue, true))
    AsyncExecution::Instance()->Async({this,
                                       [this] {
                                         isDue = false;
                                         if (IsWaiting()) Send();
                                       }},
                                      static_cast<float>(seconds));
}

// After a request without an answer nobody knows whether it has counted. So the next one brings nothing, and the
// server's sum in its answer tells.
void UnsentSum::Send() {
  if (const double early = lastSend + fewestSeconds - Time::running; early > 0) return SendLater(early);
  lastSend = Time::running;
  int amount = record.Has("sum") && !InDoubt() ? record.GetInt("unsent") : 0;
  if (amount > 0) record.Set("sent", amount);
  GameEventsManager::Instance()->PutOnce(
      event->id, Json::Object({{reported, amount}}),
      {this, [this, acknowledges = amount > 0](const Json& reply) { OnAnswer(reply, acknowledges); }});
}

void UnsentSum::OnAnswer(const Json& reply, bool acknowledges) {
  if (!reply["success"].AsBool()) return;
  int sent = record.GetInt("sent");
  if (acknowledges || ToldSum() >= record.GetInt("sum") + sent) record.Set("unsent", record.GetInt("unsent") - sent);
  record.Set("sent", 0);
  OnDataUpdated();
}
