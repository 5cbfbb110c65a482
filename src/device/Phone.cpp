/*
 * Keeps one sheet and one strip over the game and stands before it in the line for input. Show
 * puts up a sheet and adds a pause event; when TakeUp meets that event the game is paused, and
 * taps and keys go to the sheet until ChooseAt closes it. Closing calls what was chosen and then
 * lets the game go on, unless another sheet has come up. Apart from that, Recall and Remember keep
 * JSON values in files, one for each name.
 */
#include "device/Phone.h"

#include <SDL.h>

#include <algorithm>
#include <optional>
#include <stdexcept>

#include "device/Device.h"
#include "device/PhoneScreen.h"
#include "engine/app/Application.h"
#include "engine/app/Options.h"
#include "engine/input/Input.h"
#include "engine/input/Keys.h"
#include "engine/input/Pointer.h"
#include "engine/interface/Stage.h"
#include "engine/log/Guard.h"
#include "engine/storage/Disk.h"
#include "engine/values/Strings.h"

namespace {
std::optional<Phone::Sheet> sheet;
Phone::Strip strip;
int pausesDue = 0;  // told, but not heard of yet
// An index into the sheet's choices, -1 for none.
int held = -1;      // the choice that a finger lies on

// Which apps there are is told to all titles, and everything else to one alone.
std::filesystem::path File(std::string_view what) {
  const Options& options = Options::current;
  const std::filesystem::path& folder = what == "apps" && !options.phone.empty() ? options.phone : options.data;
  return folder / "phone" / (std::string(what) + ".json");
}

// The sheet comes second, so that it covers the strip.
void Draw(Painter& painter) {
  if (strip.height > 0) PhoneScreen::Draw(painter, strip);
  if (sheet) PhoneScreen::Draw(painter, *sheet);
}

// The choice is copied because reset destroys the sheet and the functions in it. The sheet goes
// before the function is called, so that the function may show another; the game then stays
// paused.
void ChooseAt(size_t index) {
  Phone::Choice choice = sheet->choices[index];
  if (sheet->letter) Keys::SetTyping(false);
  sheet.reset();
  Stage::changes++;
  if (choice.chosen) Guard(choice.chosen);
  if (!sheet) Application::SetPaused(false);
}

// The sheet may be gone when its pause arrives, if a script has chosen before. Pausing then would
// leave nothing to end the pause.
void PauseGame() {
  if (!sheet) return;
  // A phone takes the finger away from the game.
  Pointer::CallOffClick();
  Pointer::Release(Pointer::Position());
  Application::SetPaused(true);
  // An index past the end becomes the last choice, the way out: of three choices, 7 takes number
  // 2.
  if (Phone::person) ChooseAt(std::min(Phone::person(*sheet), sheet->choices.size() - 1));
}

// At the limit text and line breaks are ignored, but backspace still works. It cuts by the same
// count that Length gives, not by bytes.
void Write(std::string& letter, const InputEvent& event) {
  constexpr size_t longest = 1000;
  size_t length = Strings::Length(letter);
  if (event.kind == InputEvent::Kind::Text && length < longest) letter += event.text;
  if (event.kind == InputEvent::Kind::KeyDown && event.key == SDLK_RETURN && length < longest) letter += '\n';
  if (event.kind == InputEvent::Kind::KeyDown && event.key == SDLK_BACKSPACE && length > 0)
    letter = Strings::Cut(letter, 0, length - 1);
  Stage::changes++;
}

// A choice counts when press and release lie on the same one, so a finger can slide off to change
// its mind. Escape takes the last choice.
void Touch(const InputEvent& event) {
  if (sheet->letter) Write(*sheet->letter, event);
  if (event.kind == InputEvent::Kind::KeyDown && event.key == SDLK_ESCAPE) return ChooseAt(sheet->choices.size() - 1);
  if (event.kind == InputEvent::Kind::Press) held = PhoneScreen::ChoiceAt(*sheet, event.point);
  if (event.kind != InputEvent::Kind::Release) return;
  // Cleared before choosing, as the choice may show a new sheet, which must not start with a
  // finger on it.
  int choice = std::exchange(held, -1);
  if (choice >= 0 && choice == PhoneScreen::ChoiceAt(*sheet, event.point)) ChooseAt(size_t(choice));
}

// Takes what the game must not hear of.
bool TakeUp(const InputEvent& event) {
  using Kind = InputEvent::Kind;
  // As many pauses are swallowed as Show has added. Further ones go on to the game, as do quitting
  // and changes of focus while a sheet lies open.
  if (event.kind == Kind::Pause && pausesDue > 0) return pausesDue--, PauseGame(), true;
  if (event.kind == Kind::Quit || event.kind == Kind::Focus || event.kind == Kind::FocusLost) return false;
  if (sheet) return Touch(event), true;
  // Without a sheet, a press on the strip is all that is kept from the game.
  if (event.kind != Kind::Press || strip.height <= 0 || !PhoneScreen::Place(strip).Contains(event.point)) return false;
  if (strip.tapped) Guard(strip.tapped);
  return true;
}

// Called at each showing; setting the same two hooks again changes nothing.
void Begin() {
  Stage::inFront = Draw;
  Input::first = TakeUp;
}
}  // namespace

std::function<size_t(const Phone::Sheet&)> Phone::person;

// Goes by the start of the locale, so "es-MX" is Spanish too. Other languages get English.
std::string Phone::Words(const char* english, const char* spanish) {
  return Device::Locale().starts_with("es") ? spanish : english;
}

// A file that is not there reads as "null". With no data folder nothing is read or written, and
// the answer is null as well.
Json Phone::Recall(std::string_view what) {
  Json known;
  if (!Options::current.data.empty()) Json::Parse(Disk::Read(File(what)).value_or("null"), known);
  return known;
}

std::vector<Json> Phone::RecallList(std::string_view what) { return Recall(what).Items(); }

void Phone::Remember(std::string_view what, const Json& value, bool lasting) {
  if (!Options::current.data.empty()) Disk::Replace(File(what), value.Write(), lasting, 0600);
}

// Replaces a sheet that still shows, without calling any of its choices. The count goes up before
// the event is added, so that TakeUp knows the pause as its own.
void Phone::Show(Sheet shown) {
  Begin();
  sheet = std::move(shown);
  if (sheet->letter) Keys::SetTyping(true);
  Stage::changes++;
  pausesDue++;
  Input::Add({InputEvent::Kind::Pause});  // as a phone tells it, in a moment of its own
}

const Phone::Sheet* Phone::Shown() { return sheet ? &*sheet : nullptr; }

// Goes the same way as a tap. If two choices share a name, the first is taken.
void Phone::Choose(std::string_view name) {
  if (!sheet) throw std::invalid_argument("the phone shows nothing");
  for (size_t i = 0; i < sheet->choices.size(); i++)
    if (sheet->choices[i].name == name) return ChooseAt(i);
  throw std::invalid_argument("the phone does not offer " + std::string(name));
}

float Phone::StripHeight() { return strip.height; }

void Phone::ShowStrip(Strip shown) {
  Begin();
  strip = std::move(shown);
  Stage::changes++;
}
