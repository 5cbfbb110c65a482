#include "device/Phone.h"

#include <algorithm>
#include <optional>
#include <stdexcept>

#include "device/Device.h"
#include "engine/app/Application.h"
#include "engine/app/Options.h"
#include "engine/drawing/Painter.h"
#include "engine/drawing/Screen.h"
#include "engine/drawing/TextLayout.h"
#include "engine/input/Input.h"
#include "engine/interface/Stage.h"
#include "engine/log/Guard.h"
#include "engine/storage/Disk.h"

namespace {
const Color paper{0.96f, 0.96f, 0.97f, 1}, ink{0.13f, 0.14f, 0.18f, 1}, quiet{0.4f, 0.42f, 0.48f, 1},
    blue{0.16f, 0.42f, 0.86f, 1}, night{0.055f, 0.07f, 0.18f, 1};

std::optional<Phone::Sheet> sheet;
Phone::Strip strip;
bool pauseDue = false;  // told, but not heard of yet

std::filesystem::path File() { return Options::current.data / "phone.json"; }

Json& Memory() {
  static std::filesystem::path read;
  static Json memory = Json::Object();
  if (read == File()) return memory;
  read = File();
  std::string error;
  if (!Json::Parse(Disk::Read(read).value_or("{}"), memory, &error) || !memory.IsObject()) memory = Json::Object();
  return memory;
}

// Everything is measured in parts of the screen's width, as on a phone. Rectangles count from the lower left corner.
struct Layout {
  float width = float(Screen::Width()), height = float(Screen::Height());
  float unit = std::min(width, height * 0.62f) / 100;

  Rect Panel() const {
    if (sheet->fullScreen) return {0, 0, width, height};
    float wide = std::min(width, unit * 100);
    float high = unit * (34 + 15 * float(sheet->choices.size()) + (sheet->text.empty() ? 0 : 16));
    return {(width - wide) / 2, 0, wide, high};
  }
  Rect Button(size_t index) const {
    Rect panel = Panel();
    float above = float(sheet->choices.size() - 1 - index);
    return {panel.x + unit * 8, panel.y + unit * (10 + 15 * above), panel.width - unit * 16, unit * 12};
  }
  Rect StripPlace() const { return {0, 0, width, height * strip.height}; }
};

// From the lower left corner to the pixels, which count downwards.
Matrix ToPixels() { return {1, 0, 0, -1, 0, float(Screen::Height())}; }

// A rectangle with round ends.
void Pill(Painter& painter, Rect place, Color color) {
  float radius = place.height / 2;
  Vec2 ends[] = {{place.x + radius, place.y + radius}, {place.x + place.width - radius, place.y + radius}};
  painter.DrawLine(ToPixels(), ends, place.height, color, color);
}

void Write(Painter& painter, Rect box, std::string_view text, float size, Color color, bool bold = false) {
  TextLayout layout;
  layout.Set(text,
             {.font = bold ? "Fredoka-SemiBold" : "Fredoka-Medium",
              .color = color,
              .rich = false,
              .smallest = size * 0.5f,
              .largest = size},
             {box.width, box.height});
  painter.DrawText(ToPixels(), box.Min(), layout);
}

void DrawStrip(Painter& painter, const Layout& layout) {
  Rect place = layout.StripPlace();
  painter.DrawRect(ToPixels(), place, night);
  float high = place.height * 0.7f, wide = std::min(layout.width * 0.64f, high * 7);
  Rect card{(layout.width - wide) / 2, place.height * 0.15f, wide, high};
  painter.DrawRect(ToPixels(), card, {0.24f, 0.26f, 0.37f, 1});
  Write(painter, card, strip.text, high * 0.4f, {0.85f, 0.87f, 0.95f, 1});
}

void DrawSheet(Painter& painter, const Layout& layout) {
  float unit = layout.unit;
  Rect panel = layout.Panel();
  painter.DrawRect(ToPixels(), {0, 0, layout.width, layout.height}, {0, 0, 0, 0.55f});
  if (sheet->fullScreen) {
    painter.DrawRect(ToPixels(), panel, paper);
  } else {
    float edge = unit * 10;
    Pill(painter, {panel.x, panel.y + panel.height - edge, panel.width, edge}, paper);
    painter.DrawRect(ToPixels(), {panel.x, panel.y, panel.width, panel.height - edge / 2}, paper);
  }
  float top = panel.y + panel.height, lowest = layout.Button(0).y + layout.Button(0).height;
  Rect title{panel.x + unit * 8, top - unit * 18, panel.width - unit * 16, unit * 12};
  if (sheet->fullScreen) title.y = lowest + (top - lowest) * 0.6f;
  Write(painter, title, sheet->title, unit * 6.4f, ink, true);
  Write(painter, {title.x, title.y - unit * 18, title.width, unit * 17}, sheet->text, unit * 4.6f, quiet);
  for (size_t i = 0; i < sheet->choices.size(); i++) {
    Rect button = layout.Button(i);
    bool first = i == 0;
    Pill(painter, button, first ? blue : Color(0.88f, 0.89f, 0.92f, 1));
    Write(painter, button, sheet->choices[i].label, unit * 5, first ? paper : ink, true);
  }
}

void Draw(Painter& painter) {
  Layout layout;
  if (strip.height > 0) DrawStrip(painter, layout);
  if (sheet) DrawSheet(painter, layout);
}

void ChooseAt(size_t index) {
  Phone::Choice choice = sheet->choices[index];
  sheet.reset();
  Stage::changes++;
  if (choice.chosen) Guard(choice.chosen);
  if (!sheet) Application::SetPaused(false);
}

// Takes what the game must not hear of.
bool TakeUp(const InputEvent& event) {
  using Kind = InputEvent::Kind;
  if (event.kind == Kind::Pause && std::exchange(pauseDue, false)) {
    if (!sheet) return true;
    Application::SetPaused(true);
    if (Phone::person) ChooseAt(std::min(Phone::person(*sheet), sheet->choices.size() - 1));
    return true;
  }
  if (event.kind == Kind::Quit || event.kind == Kind::Focus || event.kind == Kind::FocusLost) return false;
  if (sheet) {
    if (event.kind == Kind::KeyDown && event.key == SDLK_ESCAPE) ChooseAt(sheet->choices.size() - 1);
    if (event.kind == Kind::Release)
      for (size_t i = 0; i < sheet->choices.size(); i++)
        if (Layout().Button(i).Contains(event.point)) return ChooseAt(i), true;
    return true;
  }
  if (strip.height <= 0 || !Layout().StripPlace().Contains(event.point)) return false;
  if (event.kind == Kind::Press && strip.tapped) Guard(strip.tapped);
  return event.kind == Kind::Press;
}

void Begin() {
  Stage::inFront = Draw;
  Input::first = TakeUp;
}
}  // namespace

std::function<size_t(const Phone::Sheet&)> Phone::person;

std::string Phone::Words(const char* english, const char* spanish) {
  return Device::Locale().starts_with("es") ? spanish : english;
}

Json Phone::Recall(std::string_view what) { return Memory()[what]; }

void Phone::Remember(std::string_view what, Json value) {
  Memory().Set(what, std::move(value));
  if (!Options::current.data.empty()) Disk::Replace(File(), Memory().Write(), false, 0600);
}

void Phone::Show(Sheet shown) {
  Begin();
  sheet = std::move(shown);
  Stage::changes++;
  pauseDue = true;
  Input::Add(
      {.kind = InputEvent::Kind::Pause, .point = {}, .text = {}});  // as a phone tells it, in a moment of its own
}

const Phone::Sheet* Phone::Shown() { return sheet ? &*sheet : nullptr; }

void Phone::Choose(std::string_view name) {
  if (!sheet) throw std::invalid_argument("the phone shows nothing");
  for (size_t i = 0; i < sheet->choices.size(); i++)
    if (sheet->choices[i].name == name) return ChooseAt(i);
  throw std::invalid_argument("the phone does not offer " + std::string(name));
}

void Phone::ShowStrip(Strip shown) {
  Begin();
  strip = std::move(shown);
  Stage::changes++;
}
