/*
 * Shows in the log in which order the engine makes its calls on an object. Each call goes through
 * Tell, which writes only when doLog and the flag of that moment are both set, and they are off by
 * default. Coming into view and leaving it are no such calls: LateUpdate works them out each
 * frame, and See reports only the changes.
 */
#include "engine/interface/Canvas.h"
#include "engine/log/Log.h"
#include "engine/objects/SceneObject.h"

// Logs each step in the life of its object.
class ExecutionOrderTester : public Component {
 public:
  static void Describe(Members<ExecutionOrderTester>& m) {
    using T = ExecutionOrderTester;
    m.field("doLog", &T::doLog).field("useErrors", &T::useErrors);
    m.field("creation", &T::creation).field("enabling", &T::enabling).field("firstFrame", &T::firstFrame);
    m.field("physicsStep", &T::physicsStep).field("eachFrame", &T::eachFrame).field("afterFrame", &T::afterFrame);
    m.field("visible", &T::visible).field("invisible", &T::invisible);
    m.field("disabling", &T::disabling).field("destruction", &T::destruction);
  }

 private:
  void Created() override { Tell(creation, "Created"); }
  void Enabled() override { Tell(enabling, "Enabled"); }
  void Start() override { Tell(firstFrame, "Start"); }
  void FixedUpdate() override { Tell(physicsStep, "FixedUpdate"); }
  void Update() override { Tell(eachFrame, "Update"); }
  void LateUpdate() override {
    Tell(afterFrame, "LateUpdate");
    See(IsInView());
  }
  void Disabled() override {
    // An object that was in view is told of as Invisible before Disabled; for one that wasn't,
    // this does nothing.
    See(false);
    Tell(disabling, "Disabled");
  }
  void Destroyed() override { Tell(destruction, "Destroyed"); }

  bool IsInView() const {
    Canvas* canvas = Canvas::Above(object);
    Camera* camera = Canvas::CameraOf(object);
    // Without a camera nothing is in view. A canvas isn't required, but one that is switched off
    // hides what is in it.
    if (!camera || (canvas && !canvas->IsActiveAndEnabled())) return false;
    Vec3 place = camera->WorldToViewport(object->transform.Position());
    // The viewport runs from 0 to 1 both ways. Only the object's position counts, not its size: at
    // x = 1.1 it is out of view even if its edge reaches in.
    return place.x >= 0 && place.x <= 1 && place.y >= 0 && place.y <= 1;
  }

  void See(bool now) {
    // exchange stores the new state and returns the old one, so a second See(true) in a row ends
    // here.
    if (std::exchange(seen, now) == now) return;
    now ? Tell(visible, "Visible") : Tell(invisible, "Invisible");
  }

  void Tell(bool wanted, const char* moment) {
    if (doLog && wanted)
      Log::Write(useErrors ? Log::Level::Error : Log::Level::Info,
                 std::string("[ExecutionOrderTester] - ") + moment + ": " + object->name);
  }

  bool doLog = false, useErrors = false;
  bool creation = false, enabling = false, firstFrame = false, physicsStep = false, eachFrame = false;
  bool afterFrame = false, visible = false, invisible = false, disabling = false, destruction = false;
  bool seen = false;
};
REGISTER(ExecutionOrderTester, Component);
