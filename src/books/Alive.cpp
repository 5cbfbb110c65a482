#include "engine/interface/Graphic.h"
#include "engine/objects/SceneObject.h"
#include "engine/time/Time.h"
#include "ui/windows/WGWindowManager.h"

// A small slow thing that keeps a scene alive: a flame, light on water, the sails of a mill. All of them move together,
// a few times a second, and stand still behind a window, so that they cost next to nothing.
class Alive : public Component {
 public:
  static void Describe(Members<Alive>& m) {
    m.field("alpha", &Alive::alpha)
        .field("sway", &Alive::sway)
        .field("drift", &Alive::drift)
        .field("turn", &Alive::turn)
        .field("seconds", &Alive::seconds)
        .field("flickers", &Alive::flickers);
  }

 private:
  void Created() override {
    graphic = object->Get<Graphic>();
    home = transform().AnchoredPosition();
    rotation = transform().LocalRotation();
    start = 0.37f * float(object->SiblingIndex());
  }

  void Update() override {
    const float movesASecond = turn == 0 ? 8 : 4;  // turned pictures take longer to draw
    int now = static_cast<int>(Time::game * movesASecond);
    if (now == moved || Covered()) return;
    moved = now;
    Move(float(now) / movesASecond);
  }

  static bool Covered() {
    WGWindowManager* windows = WGWindowManager::Instance();
    return windows && windows->GetActiveAndQueuedWindowCount() > 0;
  }

  void Move(float time) {
    if (turn != 0) return transform().SetLocalRotation(rotation - turn * time);
    constexpr float round = 2 * std::numbers::pi_v<float>;
    float rounds = time / seconds + start, part = rounds - std::floor(rounds);
    float strength = drift == Vec2() ? 0.5f - 0.5f * std::cos(round * rounds) : std::sin(round * part / 2);
    if (flickers)
      strength = 0.5f + 0.25f * std::sin(3.1f * time + start * 9) + 0.25f * std::sin(7.3f * time + start * 5);
    graphic->color = graphic->color->WithAlpha(std::clamp(alpha.x + (alpha.y - alpha.x) * strength, 0.f, 1.f));
    Vec2 way = drift * part + Vec2{sway.x * std::sin(round * rounds), sway.y * std::sin(round * 1.6f * rounds)};
    if (way != Vec2()) transform().SetAnchoredPosition(home + way);
  }

  Vec2 alpha{0, 1};       // at its weakest and its strongest; what lies beyond 0 and 1 keeps it there for a while
  Vec2 sway;              // how far it strays to either side
  Vec2 drift;             // it goes that way and begins anew, unseen at both ends
  float turn = 0;         // degrees a second
  float seconds = 4;      // for a round
  bool flickers = false;  // irregularly, as fire does

  Ref<Graphic> graphic;
  Vec2 home;
  float rotation = 0, start = 0;
  int moved = -1;
};
REGISTER(Alive, Component);
