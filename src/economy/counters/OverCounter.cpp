#include "economy/counters/CurrencyStatView.h"
#include "engine/interface/Canvas.h"
#include "ui/pages/PageScene.h"
#include "ui/windows/MRFWindow.h"

// Lays the counter that a window makes on this object over the one that the scene below shows of the same currency, or
// else below all that stand under its coins. So nothing is shown twice, nothing is covered, and all coins fly to one
// place.
class OverCounter : public Component {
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
    const auto* own = object->GetBelow<CurrencyStatView>(true);
    std::vector<CurrencyStatView*> shown = Objects::All<CurrencyStatView>();
    std::erase_if(shown, [](CurrencyStatView* counter) { return counter->object->GetAbove<MRFWindow>() != nullptr; });
    auto find = [&](std::string_view currency) {
      auto found = std::ranges::find(shown, currency, [](CurrencyStatView* each) { return each->Class().name; });
      return found == shown.end() ? nullptr : (*found)->object;
    };
    lines = 0;
    below = find(own ? own->Class().name : "CoinCurrencyStatView");  // one that counts what comes flying has only coins
    if (below) return;
    below = find("CoinCurrencyStatView");
    if (!below) return;
    Rect coins = below->transform.WorldBounds();
    for (CurrencyStatView* each : shown)
      lines += std::abs(each->transform().WorldBounds().Center().x - coins.Center().x) < coins.width / 2;
  }

  Ref<SceneObject> below;
  float lines = 0;
};
REGISTER(OverCounter, Component);
