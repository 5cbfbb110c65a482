#include <algorithm>

#include "core/Command.h"
#include "device/Phone.h"
#include "engine/input/Eyes.h"
#include "engine/input/Hands.h"
#include "engine/input/Input.h"
#include "engine/interface/Camera.h"
#include "engine/interface/Text.h"
#include "engine/objects/Scene.h"
#include "engine/values/Strings.h"
#include "tracking/TrackerManager.h"

using namespace Script;

namespace {
// "540,300" in design units.
bool ParsePoint(const std::string& text, Vec2& point) {
  auto parts = Strings::Split(text, ",");
  return parts.size() == 2 && Strings::Parse(parts[0], point.x) && Strings::Parse(parts[1], point.y);
}

// Waits until the frames have taken up what the hands did.
bool Done() { return !Hands::Busy(); }

std::string OpenWindows() {
  std::string names;
  for (Component* component : Objects::All<Component>())
    if (component->Class().Is("MRFWindow")) names += (names.empty() ? "" : ", ") + component->Class().name;
  return names.empty() ? "no window" : names;
}

// Of several objects with that name the first one that a finger can reach.
std::optional<Vec2> Reach(const std::string& name) {
  std::optional<Vec2> point;
  for (Scene* scene : Scenes::Loaded())
    for (SceneObject* root : scene->Roots())
      root->Walk(false, [&](SceneObject& object) {
        if (object.name == name) point = Eyes::TapPoint(&object);
        return !point;
      });
  return point;
}

const Command tap("tap", [](const Words& words) -> Work {
  std::string target = Word(words, 1, "an object's name or a point such as 540,300");
  if (Vec2 point; ParsePoint(target, point)) {
    Hands::Tap(Hands::FromDesign(point));
    return Done;
  }
  return [target, tapped = false,
          reach = Patiently([target] { return Reach(target).has_value(); },
                            [target] {
                              const char* state = Objects::Find(target) ? " cannot be touched" : " is not there";
                              return target + state + "; there is " + OpenWindows();
                            })]() mutable {
    if (!tapped && !reach()) return false;
    if (!std::exchange(tapped, true)) Hands::Tap(*Reach(target));
    return Done();
  };
});

const Command drag("drag", [](const Words& words) -> Work {
  std::vector<Vec2> points;
  bool slowly = words.back() == "slowly";
  for (size_t i = 1; i < words.size() - slowly; i++) {
    Vec2 point;
    if (!ParsePoint(words[i], point)) throw Failure("\"" + words[i] + "\" is no point such as 540,300");
    points.push_back(Hands::FromDesign(point));
  }
  if (points.size() < 2) throw Failure("drag wants at least two points");
  Hands::Drag(points, slowly ? 30 : 6);
  return slowly ? Work([] { return true; }) : Work(Done);
});

const Command key("key", [](const Words& words) -> Work {
  const std::string& name = Word(words, 1, "the name of a key");
  if (!Hands::Key(name)) throw Failure("there is no key " + name);
  return Done;
});

const Command type("type", [](const Words& words) -> Work {
  // What the phone has laid over the game takes it at once, as no frame runs then.
  if (Phone::Shown() && Input::first({.kind = InputEvent::Kind::Text, .text = Word(words, 1, "a text")})) return Work();
  Hands::Type(Word(words, 1, "a text"));
  return Done;
});

const Command screen("screen", [](const Words&) {
  for (auto& text : Eyes::Texts()) std::printf("text     %s\n", text.text.c_str());
  for (auto& control : Eyes::Controls())
    std::printf("%s %s\n", control.interactable ? "control " : "disabled", control.path.c_str());
  std::fflush(stdout);
  return Work();
});

// What comes nearer to an advert's strip than a thumb can tell apart.
std::vector<std::string> TooNearToStrip() {
  constexpr float gap = 24;
  float strip = Phone::StripHeight() * Camera::ScreenSize().y;
  if (strip <= 0) return {};
  return Eyes::Below(strip + gap * Camera::PixelsPerUnit() - 1);
}

// No text may be larger than its box, in no language, and no control may lie outside of the screen, on no device.
const Command fits("fits", [](const Words&) {
  std::string larger;
  for (auto& shown : Eyes::Texts()) {
    const Text* text = shown.object->Get<Text>();
    Vec2 needed{text->PreferredWidth(), text->Layout().PreferredHeight()}, box = shown.object->transform.Size();
    if (text->Layout().LineCount() > 1) needed.x = 0;
    if (needed.x > box.x + 1 || needed.y > box.y + 1) larger += " \"" + shown.text + "\"";
  }
  if (!larger.empty()) throw Failure("larger than their boxes are" + larger);
  std::string cut;
  for (auto& control : Eyes::CutControls()) cut += " " + control.path;
  if (!cut.empty()) throw Failure("beyond the screen are" + cut);
  std::string near;
  for (const std::string& path : TooNearToStrip()) near += " " + path;
  if (!near.empty()) throw Failure("too near to the advert are" + near);
  return Work();
});

std::string ShownTexts() {
  std::string all;
  for (auto& text : Eyes::Texts()) all += (all.empty() ? "\"" : ", \"") + text.text + "\"";
  return all.empty() ? "no text" : all;
}

std::string events;  // of this run, as analytics got them
const bool hears = [] {
  TrackerManager::Instance().tracked.Add([](const std::string& event, const Json&) { events += " \"" + event + "\""; });
  return true;
}();

const Command expect("expect", [](const Words& words) {
  const std::string &what = Word(words, 1, "text, window, event or a key"), &value = Word(words, 2, "a value");
  if (what == "text") {
    if (!Eyes::Shows(value)) throw Failure("the screen shows " + ShownTexts());
  } else if (what == "window") {
    std::string open = OpenWindows();
    // A window is any active object that bears a component of that class.
    auto isIt = [&](const Component* component) { return component->Class().Is(value); };
    if (value == "none" ? open != "no window" : !std::ranges::any_of(Objects::All<Component>(), isIt))
      throw Failure(value + " was expected, but there is " + open);
  } else if (what == "event") {
    if (events.find("\"" + value + "\"") == events.npos) throw Failure("recorded were" + events);
  } else if (std::string stored = StoredText(what); stored != value) {
    std::string bare = stored;  // a script can't write quotes
    std::erase(bare, '"');
    if (bare != value) throw Failure(what + " is " + stored);
  }
  return Work();
});
}  // namespace
