/*
 * Plays the phone around the game: its sheets, adverts, accounts, messages, links and reminders.
 * What needs no waiting is done inside the command, while sheets and adverts return a Work that is
 * called again between frames until it gives true. Links and reminder taps both go through
 * FromOutside, which pauses the game around them. Wrong words and missing things end in a Failure,
 * which becomes the answer to the script's line.
 */
#include "core/Command.h"
#include "device/Adverts.h"
#include "device/LaunchLinks.h"
#include "device/Phone.h"
#include "device/Reminders.h"
#include "engine/app/Application.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Strings.h"
#include "phone/NativeCallbacks.h"

using namespace Script;

namespace {
// Prints the title with the aside two blanks behind it, then the text if there is one, then each
// choice as "name: label". The name is what Choose hands to Phone::Choose.
void PrintSheet() {
  const Phone::Sheet* sheet = Phone::Shown();
  if (!sheet) throw Failure("the phone shows nothing");
  std::printf("%s\n", (sheet->title + (sheet->aside.empty() ? "" : "  " + sheet->aside)).c_str());
  if (!sheet->text.empty()) std::printf("%s\n", sheet->text.c_str());
  for (const Phone::Choice& choice : sheet->choices) std::printf("%s: %s\n", choice.name.c_str(), choice.label.c_str());
  std::fflush(stdout);
}

// A sheet pauses the game a moment after it was asked for.
Work Choose(const std::string& name) {
  // This can succeed in a paused game because Script::Play's loop calls the work first and
  // complains of the pause only when it gave false. An empty name prints the sheet and leaves it
  // open.
  auto choose = [name] {
    if (!Phone::Shown() || !Application::IsPaused()) return false;
    name.empty() ? PrintSheet() : Phone::Choose(name);
    return true;
  };
  return Patiently(choose, [] { return std::string("the phone shows nothing"); });
}

const Command phone("phone", [](const Words& words) { return Choose(words.size() > 1 ? words[1] : ""); });
const Command video("video", [](const Words& words) { return Choose(Word(words, 1, "finish or close")); });

// Asks for an advert as the game does.
Work ShowAdvert(Adverts::Kind kind) {
  if (!Adverts::IsReady(kind)) Adverts::Load(kind, {});
  return [kind, frames = 0]() mutable {
    // The first call only gives false, so that one frame runs between Load and the check below.
    if (frames++ == 0) return false;
    if (!Adverts::IsReady(kind)) throw Failure("there is no advert; without a server there never is");
    Adverts::Show(kind, {});
    return true;
  };
}

const EarlyCommand advert("advert", [](const Words& words) -> Work {
  // The comma operator does the deed first and then yields the Work to return. Only the entries
  // for "good", "missing" and "broken" set Adverts::answer; they show nothing themselves.
  static const std::map<std::string, std::function<Work()>> known = {
      {"video", [] { return ShowAdvert(Adverts::Kind::Video); }},
      {"page", [] { return ShowAdvert(Adverts::Kind::Page); }},
      {"strip", [] { return Adverts::ShowStrip(0.092f, {}, {}), Frames(2); }},
      {"none", [] { return Adverts::HideStrip(), Work(); }},
      {"good", [] { return Adverts::answer = Adverts::Answer::Good, Work(); }},
      {"missing", [] { return Adverts::answer = Adverts::Answer::NothingLoaded, Work(); }},
      {"broken", [] { return Adverts::answer = Adverts::Answer::CannotDisplay, Work(); }},
  };
  auto wanted = known.find(Word(words, 1, "video, page, strip or none"));
  if (wanted == known.end()) throw Failure("there is no advert \"" + words[1] + "\"");
  return wanted->second();
});

// "accounts apple": the phone has these, too; "accounts none" again: it hasn't.
const EarlyCommand accounts("accounts", [](const Words& words) {
  Phone::Remember("accounts", Word(words, 1, "apple or none"));
  return Work();
});

// "message OnAdxReferral friend": the phone tells the game something.
const Command message("message", [](const Words& words) {
  NativeCallbacks* game = NativeCallbacks::Instance();
  std::string text = words.size() > 2 ? words[2] : "";
  if (!game || !game->Call(Word(words, 1, "a message"), text)) throw Failure("the game takes no such message");
  return Work();
});

// Who follows a link or taps a reminder has left the game for that, and returns to it.
void FromOutside(const std::function<void()>& open) {
  // The earlier state is put back instead of plain false, so a game that was already paused stays
  // paused.
  bool away = Application::IsPaused();
  Application::SetPaused(true);
  open();
  Application::SetPaused(away);
}

const EarlyCommand link("link", [](const Words& words) {
  const std::string& text = Word(words, 1, "the text of a link");
  FromOutside([&] { LaunchLinks::Open(text); });
  return Work();
});

// Both the listing and the search in "reminder" use this text, so a reminder can be found by its
// time or type as well as by its title.
std::string Line(const Reminders::Reminder& reminder) {
  return reminder.when.ToLocal().ToText("yyyy-MM-dd HH:mm") + " " + std::to_string(reminder.type) + " " +
         reminder.title + ": " + reminder.message;
}

const EarlyCommand reminders("reminders", [](const Words&) {
  for (const Reminders::Reminder& reminder : Reminders::Waiting()) std::printf("%s\n", Line(reminder).c_str());
  std::fflush(stdout);
  return Work();
});

// "remind +2h Tea": sets a reminder as the game does.
const Command remind("remind", [](const Words& words) {
  // The span is added to the device's clock, which the script moves frame by frame, not to the
  // computer's time.
  Reminders::Set({.title = Word(words, 2, "a text"), .when = DeviceClock::UtcNow() + Length(words, 1), .data = "{}"});
  return Work();
});

const EarlyCommand reminder("reminder", [](const Words& words) {
  std::string word = Strings::Lower(Word(words, 1, "a word of the reminder")), all;
  // Taps the first match and stops there. Lines that don't match are gathered in `all`, so that a
  // failure can list what is waiting.
  for (const Reminders::Reminder& waiting : Reminders::Waiting()) {
    if (Strings::Lower(Line(waiting)).find(word) != std::string::npos) {
      FromOutside([&] { Reminders::Tap(waiting); });
      return Work();
    }
    all += "\n" + Line(waiting);
  }
  throw Failure("no such reminder waits" + (all.empty() ? "" : ", only" + all));
});
}  // namespace
