/*
 * Plays keyed clips as states. Enter binds every track of a clip to a setter, applies time 0 and
 * starts a clock that calls Apply each time it moves on; when it completes, the state named by
 * "then" follows. Apply runs the setters and then the calls that have come due. Any of these may
 * enter another state, so the list of setters also serves as a mark: once it has been replaced,
 * the work for the old state stops.
 */
#include "engine/motion/Animator.h"

#include "engine/interface/Shown.h"
#include "engine/log/Log.h"
#include "engine/objects/SceneObject.h"

namespace {
using Setter = std::function<void(float seconds)>;

// Properties of the object itself; Bind looks here before it takes a name for a component's
// member.
const std::map<std::string_view, void (*)(SceneObject&, const Keyframes&, float)> places = {
    {"position",
     [](SceneObject& object, const Keyframes& keys, float seconds) {
       Keyframes::Value v = keys.At(seconds);
       object.transform.SetAnchoredPosition({v[0], v[1]});
     }},
    {"size",
     [](SceneObject& object, const Keyframes& keys, float seconds) {
       Keyframes::Value v = keys.At(seconds);
       object.transform.SetSize({v[0], v[1]});
     }},
    {"scale", [](SceneObject& object, const Keyframes& keys,
                 float seconds) { object.transform.SetLocalScale(keys.At(seconds)[0]); }},
    {"rotation", [](SceneObject& object, const Keyframes& keys,
                    float seconds) { object.transform.SetLocalRotation(keys.At(seconds)[0]); }},
    {"active", [](SceneObject& object, const Keyframes& keys,
                  float seconds) { object.SetActive(keys.Reached(seconds)[0] != 0); }},
};

// Fills the result if the member is a T or a Shown<T>. Converted chains these calls with ||, so
// the first type that fits ends the search.
template <class T>
bool Store(std::type_index type, const T& value, std::any& result) {
  if (type == typeid(T)) result = value;
  if (type == typeid(Shown<T>)) result = Shown<T>(value);
  return result.has_value();
}

// The value as a member of that type holds it; none where such a member cannot be animated.
std::any Converted(std::type_index type, const Keyframes& keys, float seconds) {
  Keyframes::Value v = keys.At(seconds);
  std::any result;
  Store(type, v[0], result) || Store(type, Vec2{v[0], v[1]}, result) || Store(type, Vec3{v[0], v[1], v[2]}, result) ||
      Store(type, Color{v[0], v[1], v[2], v[3]}, result) || Store(type, keys.Reached(seconds)[0] != 0, result);
  return result;
}

// None, with a log line, for a track that leads nowhere.
Setter Bind(SceneObject& root, const KeyedClip::Track& track) {
  SceneObject* object = track.target.empty() ? &root : root.Find(track.target);
  if (!object || track.keys.Empty()) {
    Log::Warning("Nothing to animate at " + root.Path() + "/" + track.target);
    return {};
  }
  // The keys are held by reference, so the clip must stay where it is in the map. The object is
  // checked at each call, as it may be gone by then.
  if (auto place = places.find(track.property); place != places.end())
    return [object = Ref(object), set = place->second, &keys = track.keys](float seconds) {
      if (object) set(*object, keys, seconds);
    };

  // "Lines.width" means the member width of the component Lines. Without a dot, npos + 1 wraps to
  // 0 and the whole name stands for both.
  size_t dot = track.property.find('.');
  Component* component = object->Get(track.property.substr(0, dot));
  const Member* member = component ? component->Class().FindMember(track.property.substr(dot + 1)) : nullptr;
  // A trial conversion at time 0 shows whether the type can be animated, so the setter need not
  // check it again.
  if (!member || !Converted(member->type, track.keys, 0).has_value()) {
    Log::Warning("Nothing to animate at " + object->Path() + ": " + track.property);
    return {};
  }
  return [component = Ref(component), member, &keys = track.keys](float seconds) {
    // The cast to void* yields the start of the whole object, whichever base the pointer refers
    // to.
    if (component) member->Set(dynamic_cast<void*>(component.get()), Converted(member->type, keys, seconds));
  };
}
}  // namespace

void Animator::Created() {
  for (auto& [name, clip] : states.Members()) clips.emplace(name, clip);
}

void Animator::Enabled() {
  // Switching the animator on again therefore starts over with the first state instead of going
  // on.
  if (states.Count() > 0) Enter(states.Members().front().first);
}

void Animator::Disabled() { clock.Kill(); }

void Animator::Trigger(const std::string& name) {
  // A name without an entry among the triggers is taken as that of a state.
  auto leading = triggers.find(name);
  if (IsActiveAndEnabled()) Enter(leading == triggers.end() ? name : leading->second);
}

void Animator::Enter(const std::string& name) {
  auto found = clips.find(name);
  // Returns before the clock is stopped, so an unknown name leaves the present state running.
  if (found == clips.end()) return Log::Warning("The animator of " + object->Path() + " has no state " + name);
  clock.Kill();
  state = name;
  const KeyedClip& clip = found->second;
  // A new list for every entry, even into the same state, so that comparing pointers tells one
  // entry from another.
  auto own = std::make_shared<std::vector<Setter>>();
  for (auto& track : clip.tracks)
    if (Setter setter = Bind(*object, track)) own->push_back(std::move(setter));
  setters = own;
  // Below zero, so that calls at time 0 are due in the first Apply. State, setters and this must
  // all be set before it.
  reached = -1;
  Apply(0);
  // Applying time 0 may have entered another state, whose clock must not be replaced here. A clip
  // without length is done after this one step and does not go on to "then".
  if (setters != own || clip.seconds <= 0) return;

  std::string then = states[name]["then"].AsText();
  clock = Tween::To(
              this, 0, [this](float seconds) { Apply(seconds); }, clip.seconds, clip.seconds)
              .Ease(Ease::Linear);
  if (unscaled) clock.Unscaled();
  if (clip.loop) clock.Endless();
  if (!then.empty()) clock.OnComplete([=, this] { Enter(then); });
}

void Animator::Apply(float seconds) {
  // Keeps the list alive while it is gone through, even if a setter enters another state and
  // replaces it.
  auto present = setters;
  for (auto& set : *present)
    if (setters == present) set(seconds);
  if (setters == present) RunCalls(seconds);
}

// In a loop the time may have begun anew since the last frame.
void Animator::RunCalls(float seconds) {
  const Json& calls = states[state]["calls"];
  if (calls.IsNull()) return;
  float before = std::exchange(reached, seconds);
  auto present = setters;
  auto run = [&](float after, float upTo) {
    for (const Json& call : calls.Items()) {
      float time = call[size_t{0}].AsFloat();
      // Takes times after the first bound up to and including the second, so a call on the border
      // between two frames runs once. After a change of state the remaining calls are skipped.
      if (setters != present || time <= after || time > upTo) continue;
      Action action;
      Field<Action>::Read(call[1], action, {object});
      action();
    }
  };
  // In a clip of 2 seconds, going from 1.9 to 0.1 first runs the calls after 1.9 up to 2, then
  // those from 0 to 0.1.
  if (seconds < before) run(std::exchange(before, -1), clips.at(state).seconds);
  run(before, seconds);
}

void Animator::Describe(Members<Animator>& m) {
  m.field("states", &Animator::states)
      .field("triggers", &Animator::triggers)
      .field("unscaled", &Animator::unscaled)
      .handler("Trigger", &Animator::Trigger);
}

REGISTER(Animator, Component);
