/*
 * Draws one letter of a column and plays what happens to it. Show sets the tile up from a record,
 * and the later calls change one aspect at a time. Crate and balloon have no flags of their own:
 * whether their objects are active is the state, and ShownText goes by it to pick the text that an
 * animation moves.
 */
#include "titles/critterly/board/CRVLetterTile.h"

#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "engine/values/Strings.h"

namespace Critterly {
void CRVLetterTile::Created() {
  object->Get<Button>()->clicked.Add(Action(this, [this] { clicked(this); }));
}

void CRVLetterTile::SetLetter(char newLetter) {
  letter = newLetter;
  // Both faces get the letter, so either can be shown without another call.
  myText->text = balloonText->text = letter == ColData::TILE_PROP_NULL ? "" : Strings::Upper(std::string(1, letter));
}

void CRVLetterTile::Show(const ColData& column, int row) {
  SetLetter(column.letterData[static_cast<size_t>(row)]);
  hasWeb = column.IsTileSpiderweb(row);
  crate->SetActive(column.IsTileCrate(row));
  spiderWeb->SetActive(hasWeb);
  containerBalloon->SetActive(column.IsTileBalloon(row));
  containerNormal->SetActive(!HasBalloon());
  // Only the texts are emptied; Letter() still answers with what the crate hides.
  if (HasCrate()) myText->text = balloonText->text = "";
}

// The new face is there with the touch, and stands out a little; the letter's hop comes behind it.
void CRVLetterTile::ToggleSelection(bool isSelected) {
  selected = isSelected;
  backgroundImage->picture = isSelected ? "tiles/gold" : "tiles/paper";
  balloonImageSelected->SetActive(isSelected);
  for (auto& shown : {containerNormal, containerBalloon}) shown->transform.SetLocalScale(isSelected ? 1.05f : 1);
  // A hop still under way is brought to its end first, so that quick taps don't pile one upon
  // another.
  Tweens::Complete(ShownText()->object);
  if (isSelected) PunchScale(ShownText(), 0.24f, {.strength = {0.16f, 0.16f, 0}, .vibrato = 4, .elasticity = 0.4f});
}

void CRVLetterTile::ToggleOverlay(bool isVisible, float seconds, float alpha) {
  SceneObject& overlay = *overlayImage->object;
  if (overlay.IsActive() == isVisible) return;
  // The earlier fade has to go, or its end could still switch the overlay to the state that it was
  // meant for.
  shading.Kill();
  if (seconds <= 0) return overlay.SetActive(isVisible);
  overlay.SetActive(true);
  shading = FadeTo(overlayImage, isVisible ? alpha : 0, seconds).Ease(Ease::Linear);
  shading.OnComplete(this, [this, isVisible] { overlayImage->object->SetActive(isVisible); });
}

void CRVLetterTile::SwapChar(char newLetter) {
  // Letter() gives the new letter from here on, while the face changes only once it has shrunk to
  // nothing, 0.2 seconds later.
  letter = newLetter;
  ScaleTo(ShownText(), 0, 0.2f).OnComplete(this, [this, newLetter] {
    SetLetter(newLetter);
    ScaleTo(ShownText(), 1, 0.2f);
  });
}

void CRVLetterTile::LoseWeb() {
  // Without a crate the tile is selectable at once; just the picture of the web takes 0.3 seconds
  // to go.
  hasWeb = false;
  FadeTo(spiderWeb->GetOrAdd<CanvasGroup>(), 0, 0.3f).OnComplete(this, [this] { spiderWeb->SetActive(false); });
}

// Its sparks stay bright while it fades.
void CRVLetterTile::HideTile() {
  constexpr float seconds = 0.2f;
  CanvasGroup* group = object->GetOrAdd<CanvasGroup>();
  group->interactable = group->blocksTaps = false;
  // Out of the tile, the particles escape its fading group, but they no longer go with it either
  // and need a Destroy of their own below.
  particle->object->SetParent(object->Parent());
  particle->Play();
  ScaleTo(this, transform().LocalScale() * 1.15f, seconds).Ease(Ease::CubicOut);
  FadeTo(group, 0, seconds);
  // The tile is invisible after 0.2 seconds; the rest of the second is for the particles.
  Sequence(this).Interval(1).Call([this] {
    particle->object->Destroy();
    object->Destroy();
  });
}

void CRVLetterTile::Shake() {
  Tweens::Complete(ShownText()->object);
  ShakePosition(ShownText(), 0.5f, {.strength = {5, 5, 0}});
}

// The time follows from the distance: 350 units at 700 a second take half a second. The tile
// destroys itself at the end, so it mustn't be used after that.
Routine CRVLetterTile::FlyAway(float height) {
  constexpr float speed = 700;
  const float seconds = std::abs(height - transform().LocalPosition().y) / speed;
  Vec3 to = transform().LocalPosition();
  to.y = height;
  co_await LocalMoveTo(this, to, seconds).Ease(Ease::QuadIn);
  object->Destroy();
}

void CRVLetterTile::Describe(Members<CRVLetterTile>& m) {
  using T = CRVLetterTile;
  m.field("containerNormal", &T::containerNormal).field("containerBalloon", &T::containerBalloon);
  m.field("balloonImageSelected", &T::balloonImageSelected).field("backgroundImage", &T::backgroundImage);
  m.field("overlayImage", &T::overlayImage).field("myText", &T::myText).field("balloonText", &T::balloonText);
  m.field("crate", &T::crate).field("spiderWeb", &T::spiderWeb).field("particle", &T::particle);
}
REGISTER(CRVLetterTile, CRVGameTile);
}  // namespace Critterly
