#include "device/Adverts.h"
#include "device/LaunchLinks.h"
#include "device/Phone.h"
#include "device/Reminders.h"
#include "engine/app/Application.h"
#include "engine/values/Strings.h"
#include "script/Command.h"

using namespace Script;

namespace {
// A sheet pauses the game a moment after it was asked for.
Work Choose(const std::string& name) {
  auto choose = [name] {
    if (!Phone::Shown() || !Application::IsPaused()) return false;
    Phone::Choose(name);
    return true;
  };
  return Patiently(choose, [] { return std::string("the phone shows nothing"); });
}

const Command phone("phone", [](const Words& words) { return Choose(Word(words, 1, "the name of a choice")); });
const Command video("video", [](const Words& words) { return Choose(Word(words, 1, "finish or close")); });

const Command link("link", [](const Words& words) {
  LaunchLinks::Open(Word(words, 1, "the text of a link"));
  return Work();
});

std::string Line(const Reminders::Reminder& reminder) {
  return reminder.when.ToText("yyyy-MM-dd HH:mm") + " " + std::to_string(reminder.type) + " " + reminder.title + ": " +
         reminder.message;
}

const Command reminders("reminders", [](const Words&) {
  for (const Reminders::Reminder& reminder : Reminders::Waiting()) std::printf("%s\n", Line(reminder).c_str());
  std::fflush(stdout);
  return Work();
});

const Command reminder("reminder", [](const Words& words) {
  std::string word = Strings::Lower(Word(words, 1, "a word of the reminder")), all;
  for (const Reminders::Reminder& waiting : Reminders::Waiting()) {
    if (Strings::Lower(Line(waiting)).find(word) != std::string::npos) return Reminders::Tap(waiting), Work();
    all += "\n" + Line(waiting);
  }
  throw Failure("no such reminder waits" + (all.empty() ? "" : ", only" + all));
});
}  // namespace
