#pragma once

#include <string>
#include <vector>

#include "engine/values/DateTime.h"

// Notes that the phone shows at their time while the game is away. They outlive the game's process; a tapped one opens
// the game, which finds its data among the links.
namespace Reminders {
struct Reminder {
  int type = 0;
  std::string title, message;
  DateTime when;      // UTC
  int interval = 0;   // seconds after which it comes again; 0: only once
  std::string data;   // JSON, for the game
  std::string image;  // an address
  bool important = false;

  bool operator==(const Reminder&) const = default;
};

void Set(const Reminder& reminder);
void Withdraw(int type, const std::string& message = {});  // without a message all of that type
void Allow(bool value);                                    // while they are not allowed none is shown
std::vector<Reminder> Waiting();                           // the next one first
void Tap(const Reminder& reminder);
}  // namespace Reminders
