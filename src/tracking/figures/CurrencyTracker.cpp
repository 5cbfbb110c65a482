/*
 * Adds up amounts by event name and posts them to the game server, at most one request at a time.
 * A value arrives in TrackProperty, feeds the averages in TrackPlay, joins the totals, is saved
 * and may then set off Sync. A successful reply takes away just what was sent, so amounts that
 * came in meanwhile are kept for the next request. Only the totals are saved on the device; the
 * averages and play counters last as long as the run.
 */
#include "tracking/figures/CurrencyTracker.h"

#include "core/app/App.h"
#include "core/time/MRFDateTime.h"
#include "engine/storage/Store.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Strings.h"
#include "net/JsonApiRequester.h"
#include "player/DataStoring.h"
#include "player/Player.h"
#include "tracking/Events.h"

namespace {
constexpr const char *file = "CurrencyTracker", *updateKey = "CurrencyTrackerLastUpdate",
                     *versionKey = "CurrencyTrackerLastEconomyVersion";
constexpr double minutesToUpdate = 3;

bool Has(const std::string& event, const char* first, const char* second) {
  return event.find(first) != event.npos || event.find(second) != event.npos;
}

// What came in while the server was being told stays.
void TakeAway(std::map<std::string, Decimal>& totals, const std::map<std::string, Decimal>& told) {
  // If 100 was told and the total has grown to 130 since, 30 stays. A total that comes down to
  // zero is removed, so it is not sent again.
  for (auto& [name, amount] : told) totals[name] -= amount;
  std::erase_if(totals, [](auto& total) { return total.second == 0; });
}
}  // namespace

CurrencyTracker::CurrencyTracker() {
  Field<Totals>::Read(DataStoring::LoadData(file), totals, {});
  // On the first run the wait for the next update starts now, not at some time long past.
  if (!Store::Has(updateKey)) Store::SetText(updateKey, DeviceClock::UtcNow().ToText());
  lastUpdate = MRFDateTime::Parse(Store::GetText(updateKey), DeviceClock::UtcNow());
}

void CurrencyTracker::InitEconomyVersion(const std::string& version) {
  economyVersion = version;
  // With the same version the saved totals go on. With another one they are cleared and saved
  // before the new version is stored, so a run that ends in between clears them again next time.
  if (Store::GetText(versionKey) == version) return;
  totals.clear();
  Save();
  Store::SetText(versionKey, version);
}

void CurrencyTracker::TrackProperty(const std::string& event, const std::string& /*property*/,
                                    const std::string& value) {
  Decimal amount;
  if (!Decimal::Parse(value, amount)) return Log::Warning(event + " has no amount: " + value);
  TrackPlay(event, amount);
  totals[event] += amount;
  // Saved before the server is told, so the amount survives if the game ends before a reply.
  Save();
  Sync();
}

// Tells the kind of play from words in the event name. A spend is remembered as the stake for the
// wins after it, and free or bonus spins count neither as plays nor as wins.
void CurrencyTracker::TrackPlay(const std::string& event, const Decimal& amount) {
  bool isFree = Has(event, "Free Spin", "Bonus Spin");
  if (Has(event, "Spin Spend", "Hand Spend") && !isFree) {
    lastSpend = amount;
    // A counter runs only once a bonus or a purchase has set it to 0; until then it is empty and
    // is skipped.
    for (auto* plays : {&playsSinceBonus, &playsSincePurchase})
      if (*plays) ++**plays;
  } else if (Has(event, "Spin Win", "Hand Win") && !isFree && lastSpend && *lastSpend != 0) {
    // The win event gives its name to the average, with only these words replaced. A win of 150
    // after a stake of 100 adds 1.5.
    std::string name = Strings::Replace(event, "Spin Win", "Weighted Spin RTP");
    AddWeighted(Strings::Replace(name, "Hand Win", "Weighted Hand RTP"), "f_amount", amount / *lastSpend);
  }
  if (event == Events::PERIODIC_CREDITS) {
    playsSinceBonus = 0;
    AddWeighted("Average Bonus Collect", "amount", amount.Truncate());
  }
  if (event == Events::PURCHASE_CREDITS) {
    playsSincePurchase = 0;
    // The amount becomes part of the event name below, so each size of purchase has an average of
    // its own.
    lastPurchase = amount.ToText();
  }
  if (event != Events::OUT_OF_CREDITS) return;
  if (playsSinceBonus) AddWeighted("Plays From Bonus to OOC", "amount", *playsSinceBonus);
  if (playsSincePurchase) AddWeighted("Plays From Purchase " + lastPurchase + " to OOC", "amount", *playsSincePurchase);
  // Both counts end here, and running out again adds nothing until another bonus or purchase
  // starts them.
  playsSinceBonus = playsSincePurchase = {};
}

// Stores a sum and a count in place of an average: 1.5 and 0.5 give a sum of 2 with weight 2,
// which makes 1. Sums of this kind can be taken away again after a reply.
void CurrencyTracker::AddWeighted(const std::string& event, const char* unit, const Decimal& amount) {
  weighted[event]["weight"] += 1;
  weighted[event][unit] += amount;
}

void CurrencyTracker::Sync() {
  // While a request is on its way a second one would send the same amounts again, and both replies
  // would take them away.
  if (synching || (DeviceClock::UtcNow() - lastUpdate).TotalMinutes() <= minutesToUpdate) return;
  synching = true;
  Json body = Json::Object({{"user_public_id", App::Player().id},
                            {"data", Field<Totals>::Write(totals)},
                            {"bucket", App::Player().playerBucket},
                            {"weighted_data", Field<Weighted>::Write(weighted)}});
  if (!economyVersion.empty()) body.Set("economy", economyVersion);
  // The copies hold what this request tells, since the members may grow before the reply.
  auto onReply = [this, told = totals, toldWeighted = weighted](const Json& reply) {
    synching = false;
    // Nothing is taken away and lastUpdate stays, so there is no new wait of three minutes.
    if (reply.Has("error_status")) return;  // the next event tries again
    TakeAway(totals, told);
    // The weight goes down together with its sum. An entry with nothing new in it becomes empty
    // and is removed below.
    for (auto& [name, sums] : toldWeighted) TakeAway(weighted[name], sums);
    std::erase_if(weighted, [](auto& entry) { return entry.second.empty(); });
    lastUpdate = DeviceClock::UtcNow();
    Store::SetText(updateKey, lastUpdate.ToText());
    Save();
  };
  App::ApiRequester().DoPost("/api/events", body, {this, onReply});
}

void CurrencyTracker::Save() const { DataStoring::SaveData(Field<Totals>::Write(totals), file); }
