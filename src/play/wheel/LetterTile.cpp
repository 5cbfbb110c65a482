#include "play/wheel/LetterTile.h"

#include "core/app/App.h"
#include "core/themes/ThemesHandler.h"
#include "engine/motion/Fades.h"

namespace {
constexpr Color hidden{1, 1, 1, 0};
constexpr Color atOnce{1, 1, 1, 0.6f};
}  // namespace

void LetterTile::Start() {
  if (!highlight) return;
  if (ThemesHandler* themes = App::ThemesHandler()) highlight->color = themes->CurrentTheme().tileHighlightColor;
  if (!isHighlighted) highlight->CrossFadeTint(hidden, 0);
}

void LetterTile::SetHighlight(bool on) {
  bool changed = isHighlighted != on;
  isHighlighted = on;
  if (!highlight) return;
  // The tile must respond in the frame in which the finger arrives.
  if (on && changed) highlight->CrossFadeTint(atOnce, 0);
  highlight->CrossFadeTint(on ? Color() : hidden, 0.2f);
}

void LetterTile::FadeLetter() { FadeTo(Ref<Graphic>(letterText), 0, 0.5f); }

void LetterTile::Describe(Members<LetterTile>& m) {
  m.field("letterText", &LetterTile::letterText)
      .field("highlight", &LetterTile::highlight)
      .field("bgRect", &LetterTile::bgRect);
}
REGISTER(LetterTile, Component);
