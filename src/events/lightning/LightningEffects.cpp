#include <numbers>

#include "engine/interface/Graphic.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/Random.h"
#include "ui/windows/WGWindowManager.h"

// Thin, pale bolts that run round their object, and never over it. Each grows faint in its own time and comes back
// along another way.
class LightningEffects : public Graphic {
 public:
  static void Describe(Members<LightningEffects>& m) {
    m.field("posRange", &LightningEffects::posRange)
        .field("margin", &LightningEffects::margin)
        .field("rowHeight", &LightningEffects::rowHeight)
        .field("width", &LightningEffects::width)
        .field("strands", &LightningEffects::strands);
  }

  void Draw(Painter& painter, const Matrix& toScreen, Color tint) override {
    struct Coat {
      Color color;
      float width;
    };
    static constexpr Coat coats[] = {
        {{0.54f, 0.72f, 1, 0.2f}, 5}, {{0.66f, 0.8f, 1, 0.4f}, 2.6f}, {{0.96f, 0.97f, 1, 1}, 1}};
    for (const Bolt& bolt : *bolts) {
      std::vector<Vec2> way = Way(bolt);
      float light = 0.15f + 0.85f * std::sin(bolt.age * std::numbers::pi_v<float>);
      Color all = *color * tint;
      for (const Coat& coat : coats) {
        Color shade = coat.color * all.WithAlpha(all.a * light);
        painter.DrawLine(toScreen, way, coat.width * width, shade, shade);
      }
    }
  }

 private:
  struct Bolt {
    int side;              // clockwise from the upper one
    float age, quickness;  // from 0 to 1, and how much of that a second takes
    int shape;
    bool operator==(const Bolt&) const = default;
  };

  void Enabled() override {
    std::vector<Bolt> fresh;
    for (int i = 0; i < 4 * strands; i++)
      fresh.push_back({i % 4, chance.Range(0.2f, 0.8f), chance.Range(0.4f, 0.9f), chance.Next()});
    bolts = std::move(fresh);
    Glimmer();
  }

  // Light that hardly changes needs few pictures a second, and none behind a window.
  Routine Glimmer() {
    constexpr float interval = 0.08f;
    while (true) {
      co_await Seconds{interval};
      if (auto* windows = WGWindowManager::Instance(); windows && windows->CurrentWindow()) continue;
      std::vector<Bolt> next = bolts;
      for (Bolt& bolt : next) {
        bolt.age += interval * bolt.quickness;
        if (bolt.age >= 1) bolt = {bolt.side, 0, bolt.quickness, chance.Next()};
      }
      bolts = std::move(next);
    }
  }

  // From corner to corner, with swings to the outside.
  std::vector<Vec2> Way(const Bolt& bolt) const {
    constexpr float step = 25;
    constexpr float swings[] = {0, 0.15f, 0.4f, 0.7f, 1};
    Rect area = transform().Rectangle();
    float scale = rowHeight > 0 ? std::min(area.width, area.height) / rowHeight : 1;  // a row may stand upright
    Vec2 gap = Vec2(margin, margin) * scale, low = area.Min() - gap, high = area.Min() + area.Size() + gap;
    const Vec2 corners[] = {{low.x, high.y}, high, {high.x, low.y}, low, {low.x, high.y}};
    Vec2 from = corners[bolt.side], along = corners[bolt.side + 1] - from;
    float length = std::hypot(along.x, along.y);
    if (length < 1) return {};
    Vec2 away = Vec2(-along.y, along.x) * (posRange * scale / length);
    int steps = std::max(4, static_cast<int>(length / step));
    Random turns(static_cast<uint64_t>(bolt.shape));
    std::vector<Vec2> way{from};
    for (int i = 1; i < steps; i++) {
      float part = (static_cast<float>(i) + turns.Range(-0.4f, 0.4f)) / static_cast<float>(steps);
      way.push_back(from + along * part + away * swings[turns.Range(0, 5)]);
    }
    way.push_back(from + along);
    return way;
  }

  float margin = 10;    // between the object and the bolts
  float posRange = 16;  // how far they swing out
  float rowHeight = 0;  // for which both are meant; around a higher or lower object they grow or shrink
  float width = 3.5f;
  int strands = 1;  // on each side
  Shown<std::vector<Bolt>> bolts;
  Random chance{1};  // of its own: light must not change the game
};
REGISTER(LightningEffects, Graphic);
