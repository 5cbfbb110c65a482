/*
 * Builds an event from either of two sources, the server's entry or the device's copy, and tells
 * which phase it is in. The server gives times as seconds from now, the copy as UTC text. Both
 * ways refuse an event whose id is 0 or whose values do not parse, and neither leaves a half-read
 * event behind.
 */
#include "events/GameEventV2.h"

#include "engine/values/Strings.h"

namespace {
constexpr const char* dateForm = "MM/dd/yyyy HH:mm:ss";

// Each gives true also where the key is missing.
bool Read(const Json& value, int& number) { return value.IsNull() || Strings::Parse(value.ToText(), number); }
// Case does not matter, so the "True" and "False" that Serialize writes are read back as well. Any
// other text fails.
bool Read(const Json& value, bool& yes) {
  std::string text = Strings::Lower(value.ToText());
  if (!value.IsNull()) yes = text == "true";
  return value.IsNull() || text == "true" || text == "false";
}
// The seconds count from the given moment and may be negative: -3600 puts a start one hour before
// it.
bool ReadSeconds(const Json& value, const DateTime& from, DateTime& moment) {
  int seconds = 0;
  if (!Read(value, seconds)) return false;
  if (!value.IsNull()) moment = from.AddSeconds(seconds);
  return true;
}
// Unlike the readers above, this one fails on a missing value. The ticks are kept and only marked
// as UTC, so the hour does not shift.
bool ReadDate(const Json& value, DateTime& moment) {
  if (!DateTime::Parse(value.AsText(), moment)) return false;
  moment = DateTime::FromTicks(moment.Ticks(), DateTime::Kind::Utc);
  return true;
}

// The data may be an object or JSON packed into a text, which is the form Serialize gives it.
JsonDictionary ReadData(const Json& value) {
  Json data = value;
  if (value.IsText()) Json::Parse(value.AsText(), data);
  return JsonDictionary(data);
}
}  // namespace

bool GameEventV2::Update(const Json& desc, const DateTime& now) {
  // The reads below stop at the first bad value, when earlier ones are already written. Working on
  // a copy keeps that out of the event.
  GameEventV2 changed = *this;
  // Only an event that has no start yet gets this default week; a later entry without times leaves
  // the known ones alone.
  if (changed.timeStart == DateTime()) {
    changed.timeStart = now;
    changed.timeEnd = now.AddDays(7);
  }
  bool reads = Read(desc["id"], changed.id) && Read(desc["timestamp"], changed.serverTimestamp) &&
               ReadSeconds(desc["start"], now, changed.timeStart) && ReadSeconds(desc["end"], now, changed.timeEnd) &&
               ReadSeconds(desc["expire"], now, changed.timeExpire) && Read(desc["enable"], changed.masterEnable) &&
               Read(desc["in_expire_interval"], changed.inExpireInterval) &&
               Read(desc["unlock_level"], changed.minPlayerLevel);
  if (!reads || changed.id == 0) return false;
  // A run that the server prolongs must not be dropped, with all its progress, when it would have ended before.
  if (desc["expire"].IsNull()) changed.timeExpire = std::max(changed.timeExpire, changed.timeEnd);
  changed.type = desc["type"].AsText(type);
  changed.name = desc["name"].AsText(name);
  if (!desc["data"].IsNull()) changed.eventData = ReadData(desc["data"]);
  *this = std::move(changed);
  return true;
}

// With start at 10:00, end at 12:00 and expiry at 14:00, 11:00 is Running, 13:00 is Ended and
// 15:00 is Remove. None is left for exactly 12:00 or 14:00.
GameEventV2::Phase GameEventV2::GetPhase(const DateTime& now) const {
  if (timeStart > now) return Phase::Advertised;
  if (timeEnd > now) return Phase::Running;
  if (timeEnd < now && timeExpire > now) return Phase::Ended;
  return timeExpire < now ? Phase::Remove : Phase::None;
}

// The keys must match those in Deserialize. inExpireInterval is not written, so a restored event
// has it false until the server tells it again.
Json GameEventV2::Serialize() const {
  return Json::Object({{"sts", serverTimestamp},
                       {"ts", timeStart.ToText(dateForm)},
                       {"te", timeEnd.ToText(dateForm)},
                       {"tx", timeExpire.ToText(dateForm)},
                       {"id", id},
                       {"n", name},
                       {"t", type},
                       {"me", masterEnable ? "True" : "False"},
                       {"dat", eventData.ToString()},
                       {"mpl", minPlayerLevel}});
}

std::optional<GameEventV2> GameEventV2::Deserialize(const Json& data) {
  GameEventV2 event;
  bool reads = Read(data["sts"], event.serverTimestamp) && ReadDate(data["ts"], event.timeStart) &&
               ReadDate(data["te"], event.timeEnd) && ReadDate(data["tx"], event.timeExpire) &&
               Read(data["id"], event.id) && Read(data["me"], event.masterEnable) &&
               Read(data["mpl"], event.minPlayerLevel);
  if (!reads || event.id == 0) return {};
  event.name = data["n"].AsText();
  event.type = data["t"].AsText();
  event.eventData = ReadData(data["dat"]);
  return event;
}
