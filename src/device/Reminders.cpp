/*
 * Keeps the reminders as one list, stored through Phone under "reminders". Set, Withdraw and Tap
 * each read the whole list, change their copy and write it back, so nothing is cached here between
 * calls. Waiting works on such a copy too but writes nothing: the times it moves forward are for
 * its caller alone.
 */
#include "device/Reminders.h"

#include <algorithm>

#include "device/LaunchLinks.h"
#include "device/Phone.h"
#include "engine/time/DeviceClock.h"

namespace {
using Reminders::Reminder;

Json ToJson(const Reminder& reminder) {
  return Json::Object({{"type", reminder.type},
                       {"title", reminder.title},
                       {"message", reminder.message},
                       {"when", reminder.when.ToText()},
                       {"interval", reminder.interval},
                       {"data", reminder.data},
                       {"image", reminder.image},
                       {"important", reminder.important}});
}

Reminder FromJson(const Json& json) {
  // The values follow the order of the struct's fields; the empty braces hold the place of `when`,
  // which is parsed below.
  Reminder reminder{
      json["type"].AsInt(),     json["title"].AsText(), json["message"].AsText(), {},
      json["interval"].AsInt(), json["data"].AsText(),  json["image"].AsText(),   json["important"].AsBool()};
  DateTime::Parse(json["when"].AsText(), reminder.when);
  return reminder;
}

std::vector<Reminder> All() {
  std::vector<Reminder> all;
  for (const Json& one : Phone::RecallList("reminders")) all.push_back(FromJson(one));
  return all;
}

void Keep(const std::vector<Reminder>& all) {
  Json list = Json::Array();
  for (const Reminder& one : all) list.Add(ToJson(one));
  Phone::Remember("reminders", list);
}
}  // namespace

void Reminders::Set(const Reminder& reminder) {
  std::vector<Reminder> all = All();
  // Nobody taps what the phone has shown for days.
  DateTime old = DeviceClock::UtcNow().AddDays(-3);
  // Repeating ones are exempt, since their stored time is never moved on and may be long past.
  std::erase_if(all, [&](const Reminder& one) { return one.interval == 0 && one.when < old; });
  all.push_back(reminder);
  Keep(all);
}

void Reminders::Withdraw(int type, const std::string& message) {
  std::vector<Reminder> all = All();
  auto isMeant = [&](const Reminder& one) { return one.type == type && (message.empty() || one.message == message); };
  if (std::erase_if(all, isMeant)) Keep(all);
}
// The list is left alone, so reminders set meanwhile turn up once they are allowed again.
void Reminders::Allow(bool value) { Phone::Remember("remindersAllowed", value); }

std::vector<Reminder> Reminders::Waiting() {
  if (!Phone::Recall("remindersAllowed").AsBool(true)) return {};
  std::vector<Reminder> all = All();
  DateTime now = DeviceClock::UtcNow();
  // With an interval of 3600, a reminder for 10:00 read at 12:30 moves to 11:00, 12:00 and then
  // 13:00. One without an interval keeps its past time and so sorts to the front.
  for (Reminder& one : all)
    while (one.interval > 0 && one.when < now) one.when = one.when.AddSeconds(one.interval);
  std::ranges::stable_sort(all, {}, &Reminder::when);
  return all;
}

void Reminders::Tap(const Reminder& reminder) {
  LaunchLinks::Tapped(reminder.data);
  std::vector<Reminder> all = All();
  // All fields must match. A one-time reminder leaves Waiting unchanged and is found; a repeating
  // one may have been moved on, but it stays either way.
  auto tapped = std::ranges::find(all, reminder);
  if (tapped == all.end() || tapped->interval > 0) return;  // one that comes again stays
  all.erase(tapped);
  Keep(all);
}
