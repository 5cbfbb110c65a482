/*
 * Shows one card in two steps. Deal puts the face-down card at the spot it comes from and lets it
 * fly home, and RevealMe later turns it over with the multiplier that Deal stored, so Deal has to
 * come first.
 */
#include "titles/askerlane/complete/QZAPickerGameButton.h"

#include "audio/WGSoundController.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "titles/askerlane/complete/Chests.h"

void QZAPickerGameButton::Deal(int times, const SceneObject& from) {
  multiplier = times;
  chosenOutline->SetActive(false);
  button->interactable = false;
  SceneObject* card = myImage->object;
  card->transform.SetPosition(from.transform.Position());
  card->transform.SetLocalScale(0.3f);
  myImage->color = Color{1, 1, 1, 0};
  FadeTo(myImage, 1, 0.1f);
  ScaleTo(card, 1, 0.3f).Ease(Ease::BackOut);
  // The target is the local origin, the card's own place under its parent. Only on arrival can it
  // be pressed, so no card is picked in flight.
  LocalMoveTo(card, {}, 0.3f).OnComplete(this, [this] { button->interactable = true; });
  WGSoundController::Play("Card");
}

void QZAPickerGameButton::RevealMe(bool picked) {
  SceneObject* card = myImage->object;
  // Runs when the card is squeezed to zero width after 0.2 seconds, so the picture changes unseen.
  auto turned = [this, picked] {
    myImage->picture = Chests::Card(multiplier);
    chosenOutline->SetActive(picked);
    if (!picked) myImage->color = Color{0.55f, 0.55f, 0.62f, 1};
  };
  Sequence(this)
      .Append(ScaleTo(card, Vec3{0, 1, 1}, 0.2f).Ease(Ease::QuadIn))
      .Call(turned)
      .Append(ScaleTo(card, Vec3{1, 1, 1}, 0.3f).Ease(Ease::BackOut));
  WGSoundController::Play("Card");
}

void QZAPickerGameButton::Describe(Members<QZAPickerGameButton>& m) {
  m.field("button", &QZAPickerGameButton::button)
      .field("myImage", &QZAPickerGameButton::myImage)
      .field("chosenOutline", &QZAPickerGameButton::chosenOutline);
}
REGISTER(QZAPickerGameButton, Component);
