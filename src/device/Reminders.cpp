#include "device/Reminders.h"

#include <algorithm>

#include "device/LaunchLinks.h"
#include "device/Phone.h"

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
  Reminder reminder{
      json["type"].AsInt(),     json["title"].AsText(), json["message"].AsText(), {},
      json["interval"].AsInt(), json["data"].AsText(),  json["image"].AsText(),   json["important"].AsBool()};
  DateTime::Parse(json["when"].AsText(), reminder.when);
  return reminder;
}

template <class Keep>
void KeepIf(Keep keep) {
  Json left = Json::Array();
  Json all = Phone::Recall("reminders");
  for (const Json& one : all.Items())
    if (keep(FromJson(one))) left.Add(one);
  if (left.Count() != all.Count()) Phone::Remember("reminders", left);
}
}  // namespace

void Reminders::Set(const Reminder& reminder) {
  Json all = Json::Array();
  for (const Json& one : Phone::Recall("reminders").Items()) all.Add(one);
  all.Add(ToJson(reminder));
  Phone::Remember("reminders", all);
}

void Reminders::Withdraw(int type, const std::string& message) {
  KeepIf([&](const Reminder& one) { return one.type != type || (!message.empty() && one.message != message); });
}
void Reminders::WithdrawAll() { Phone::Remember("reminders", Json::Array()); }
void Reminders::Allow(bool value) { Phone::Remember("remindersAllowed", value); }

std::vector<Reminder> Reminders::Waiting() {
  std::vector<Reminder> waiting;
  if (!Phone::Recall("remindersAllowed").AsBool(true)) return waiting;
  for (const Json& one : Phone::Recall("reminders").Items()) waiting.push_back(FromJson(one));
  std::ranges::stable_sort(waiting, {}, &Reminder::when);
  return waiting;
}

void Reminders::Tap(const Reminder& reminder) {
  bool gone = reminder.interval > 0;  // one that comes again stays
  KeepIf([&](const Reminder& one) {
    if (gone || one.type != reminder.type || one.when != reminder.when) return true;
    return !(gone = true);
  });
  LaunchLinks::Tapped(reminder.data);
}
