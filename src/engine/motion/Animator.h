#pragma once

#include <map>

#include "engine/motion/Keyframes.h"
#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"

// Moves an object and those below it through named states. Each state is a clip; a trigger leads to the state of its
// own name, or to the one that "triggers" gives it.
//
//   "Animator": {
//     "states": {
//       "Idle": {},
//       "Highlight": {"seconds": 0.3, "then": "Idle", "keys": {"Letter": {"scale": [[0, 1], [0.15, 1.3], [0.3, 1]]}}}
//     },
//     "triggers": {"show": "Highlight"}
//   }
//
// "" is the object itself. Properties are position, size, scale, rotation, active, and the fields of components:
// "CanvasGroup.alpha". The first state is entered whenever the object is switched on.
//
// "calls" run operations at moments of a clip, its end included: "calls": [[0.2, {"on": "Shelter", "call": "Land"}]]. A
// slow frame may come after the moment, but never leaves one out.
class Animator : public Component {
 public:
  Json states;
  std::map<std::string, std::string> triggers;
  bool unscaled = false;

  void Trigger(const std::string& name);
  const std::string& State() const { return state; }

  static void Describe(Members<Animator>& m);

 private:
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void Enter(const std::string& name);
  void Apply(float seconds);
  void RunCalls(float seconds);

  std::map<std::string, KeyedClip> clips;
  std::string state;
  // Of the present state. A key may show something that triggers the next state at once.
  std::shared_ptr<const std::vector<std::function<void(float seconds)>>> setters;
  float reached = -1;  // up to where the calls of the present state have run
  Tween clock;
};
