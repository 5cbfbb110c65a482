#include "minigames/emojimatch/EmojiMatchCord.h"

#include "engine/motion/Moves.h"

void EmojiMatchCord::Hang(Vec3 from, Vec3 to, Color light) {
  constexpr float spacing = 74;  // of the lamps
  constexpr int steps = 24;
  // It leaves both ends level, and sags a little.
  Vec2 start = transform().ToLocal(from.xy()), end = transform().ToLocal(to.xy()), way = end - start;
  auto at = [&](float t) {
    float bend = t * t * (3 - 2 * t);
    return start + Vec2{way.x * t, way.y * bend - 0.12f * way.Length() * 4 * t * (1 - t)};
  };
  std::vector<Vec3> points;
  for (int i = 0; i <= steps; i++) points.push_back(Vec3(transform().ToWorld(at(static_cast<float>(i) / steps))));
  line->points = points;
  line->color = light;

  lit = static_cast<size_t>(std::max(1.f, way.Length() / spacing));
  lamps.Show(lit);
  for (size_t i = 0; i < lit; i++) {
    lamps[i].transform().SetAnchoredPosition(at((static_cast<float>(i) + 0.5f) / static_cast<float>(lit)));
    lamps[i].color = light;
  }
}

void EmojiMatchCord::LightUp() {
  for (size_t i = 0; i < lit; i++) {
    lamps[i].transform().SetLocalScale(0.2f);
    ScaleTo(lamps[i].object, 1, 0.25f).Ease(Ease::BackOut).Delay(0.03f * static_cast<float>(i));
  }
}

void EmojiMatchCord::Describe(Members<EmojiMatchCord>& m) {
  m.field("line", &EmojiMatchCord::line).field("lamps", &EmojiMatchCord::lamps);
}
REGISTER(EmojiMatchCord, Component);
