#include "minigames/shell/LampString.h"

#include "engine/motion/Moves.h"

void Lamp::Hang(Vec2 from, Vec2 to, float scale) {
  transform().SetAnchoredPosition(to);
  bulb->transform.SetLocalScale(scale);
  Vec2 way = to - from;
  Transform& piece = cord->transform();
  piece.SetAnchoredPosition(way * -0.5f);
  piece.SetSize({way.Length() + 2, piece.Size().y});
  piece.SetLocalRotation(std::atan2(way.y, way.x) * 57.29578f);
}

void Lamp::Light(bool on, Color glow, bool flares) {
  lit->SetActive(on);
  cord->color = on ? glow : dark;
  heat->SetActive(on);
  if (on && flares) PunchScale(lit, 0.5f, {.strength = {0.7f, 0.7f}, .vibrato = 4});
}

void Lamp::Describe(Members<Lamp>& m) {
  m.field("bulb", &Lamp::bulb)
      .field("lit", &Lamp::lit)
      .field("cord", &Lamp::cord)
      .field("heat", &Lamp::heat)
      .field("dark", &Lamp::dark);
}

// Many lamps are smaller, so that none touches the next.
void LampString::Show(int count, int lit) {
  shown = count;
  shining = std::clamp(lit, 0, count);
  lamps.Show(static_cast<size_t>(count));
  float width = transform().Size().x, step = width / static_cast<float>(std::max(count, 1));
  auto at = [&](int place) {
    float part = static_cast<float>(place) / static_cast<float>(count);
    return Vec2{(part - 0.5f) * width, -4 * sag * part * (1 - part)};
  };
  for (int i = 0; i < count; i++) {
    lamps[static_cast<size_t>(i)].Hang(at(i), at(i + 1), std::min(scale, step / 62));
    lamps[static_cast<size_t>(i)].Light(i < shining, glow);
  }
}

void LampString::LightNext() {
  if (shining < shown) lamps[static_cast<size_t>(shining++)].Light(true, glow, true);
}

void LampString::Describe(Members<LampString>& m) {
  m.field("lamps", &LampString::lamps)
      .field("sag", &LampString::sag)
      .field("scale", &LampString::scale)
      .field("glow", &LampString::glow);
}
REGISTER(Lamp, Component);
REGISTER(LampString, Component);
