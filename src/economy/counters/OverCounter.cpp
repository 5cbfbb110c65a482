#include "economy/counters/CurrencyStatView.h"
#include "engine/interface/Canvas.h"
#include "ui/pages/PageScene.h"
#include "ui/windows/MRFWindow.h"

// Lays the counter that a window makes on this object over the one that the scene below shows of the same currency, or
// else under that of its coins. So nothing is shown twice, nothing is covered, and all coins fly to one place.
class OverCounter : public Component {
 public:
  static void Describe(Members<OverCounter>& m) { m.field("of", &OverCounter::of); }

 private:
  void LateUpdate() override {
    if (object->Children().empty()) return;
    if (!below) Find();
    Camera *here = Canvas::CameraOf(object), *there = below ? Canvas::CameraOf(below.get()) : nullptr;
    if (!here || !there) return;
    Transform& own = object->Children().front()->transform;
    Vec3 place = here->ScreenToWorld(there->WorldToScreen(Vec3(below->transform.WorldBounds().Center())));
    place.y -= lines * 84 * own.WorldScale().y;
    Vec3 way = place - Vec3(own.WorldBounds().Center());
    if (std::abs(way.x) + std::abs(way.y) > 0.5f * own.WorldScale().y) own.SetPosition(own.Position() + way);
  }

  void Find() {
    if (Objects::First<PageScene>()) return;  // a page covers them, and has its own in other places
    for (CurrencyStatView* counter : Objects::All<CurrencyStatView>()) {
      if (counter->object->GetAbove<MRFWindow>()) continue;
      bool same = counter->Class().name == of;
      if (!same && counter->Class().name != "CoinCurrencyStatView") continue;
      below = counter->object;
      lines = same ? 0 : 1;
      if (same) return;
    }
  }

  std::string of = "CoinCurrencyStatView";  // the class of the scene's counter
  Ref<SceneObject> below;
  float lines = 0;
};
REGISTER(OverCounter, Component);
