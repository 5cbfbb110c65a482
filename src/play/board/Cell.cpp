#include "play/board/Cell.h"

#include "audio/WGSoundController.h"
#include "engine/controls/Button.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "play/board/WordRegion.h"
#include "ui/CUtils.h"

void Cell::Created() {
  if (!animator) animator = object->Get<Animator>();
}

void Cell::SetScale(float scale) {
  finalLetterScale = scale;
  // A moving letter ends at this scale by itself.
  if (letterGroup->Parent() == object) letterGroup->transform.SetLocalScale(scale);
}

void Cell::ShowLetter() {
  letterGroup->SetActive(!letter.empty());
  letterText->text = letter;
}

void Cell::SetAndShowText() {
  isShown = true;
  ShowLetter();
}

void Cell::ShowHint() {
  isShown = true;
  ShowLetter();
  Land();
}

void Cell::Animate(SceneObject& from, SceneObject* holder) {
  Fly(from, holder, 0.2f);
  if (isStarred) LiftCoin();
}

void Cell::AnimateHint(SceneObject& from, SceneObject* holder) { Fly(from, holder, 0.4f); }

void Cell::Fly(SceneObject& from, SceneObject* holder, float flight) {
  constexpr float bend = -0.3f;
  Vec3 start = from.transform.Position(), end = transform().Position();
  ShowLetter();
  Tweens::Kill(letterGroup.get());
  letterGroup->transform.SetPosition(start);
  letterGroup->transform.SetLocalScale(from.transform.LocalScale());
  if (holder) letterGroup->SetParent(holder);

  // As large as it will be in the cell, whatever the holder's own scale.
  float scale = finalLetterScale;
  if (holder) scale *= transform().WorldScale().x / holder->transform.WorldScale().x;
  ScaleTo(letterGroup, scale, flight);
  PathTo(letterGroup, flight, {{CUtils::GetMiddlePoint(start, end, bend), end}, PathWay::Kind::Straight})
      .OnComplete(this, &Cell::Land);
}

// At home again, the letter swells up for a moment.
void Cell::Land() {
  constexpr float swelling = 0.15f;
  Tweens::Kill(letterGroup.get());
  letterGroup->SetParent(object);
  letterGroup->transform.SetAnchoredPosition({});
  letterGroup->transform.SetLocalRotation(0);
  if (animator) animator->Trigger("Highlight");
  Sequence(letterGroup.get())
      .Append(ScaleTo(letterGroup, finalLetterScale * 1.3f, swelling))
      .Append(ScaleTo(letterGroup, finalLetterScale, swelling))
      // The row may have got another size meanwhile.
      .Call(this, [this] { letterGroup->transform.SetLocalScale(finalLetterScale); });
}

void Cell::LiftCoin() {
  if (!starredCoinGroup) return;
  WGSoundController::Play("WordStarredSuccess");
  MoveTo(starredCoinGroup, starredCoinGroup->transform.Position() + Vec3{0, 1, 0}, 0.2f);
  FadeTo(starredCoinGroup->Get<Graphic>(), 0, 0.4f).OnComplete(this, &Cell::HideStarred);
}

void Cell::ShowFound() {
  if (colored) return;
  if (!foundPicture.empty()) letterGroup->Get<Image>()->picture = foundPicture;
  letterText->color = foundColor;
}

void Cell::ShowExists() {
  // A letter that is still flying has nothing to shake yet.
  if (letterGroup->Parent() != object) return;
  if (animator) animator->Trigger("AlreadyFound");
  Tweens::Kill(letterGroup.get());
  letterGroup->transform.SetAnchoredPosition({});
  letterGroup->transform.SetLocalRotation(0);
  letterGroup->transform.SetLocalScale(finalLetterScale);
  ShakePosition(letterGroup, 0.75f, {.strength = {10, 10, 0}});
  ShakeRotation(letterGroup, 1, {.strength = {0, 0, 10}}).OnComplete(this, [this] {
    letterGroup->transform.SetAnchoredPosition({});
    letterGroup->transform.SetLocalRotation(0);
  });
}

void Cell::Cheer(float delay) {
  Vec3 home = letterGroup->transform.LocalPosition();
  JumpTo(letterGroup, 0.4f, {.to = home, .power = object->transform.Size().y * 0.3f}).Delay(delay);
}

void Cell::ShowStarred() {
  if (!starredCoinGroup) return;
  starredCoinGroup->SetActive(true);
  isStarred = true;
}

void Cell::HideStarred() {
  if (starredCoinGroup) starredCoinGroup->SetActive(false);
}

void Cell::SetNewBackgroundAndColor(Color color) {
  Image* background = letterGroup->Get<Image>();
  background->picture = uncoloredBackground;
  background->color = color;
  letterText->color = foundColor;
  colored = true;
}

void Cell::SetPickerHintSpriteSwap(bool interactable) {
  if (Button* button = object->Get<Button>()) button->interactable = interactable;
}

void Cell::TryDisplayWord() {
  if (WordRegion* board = WordRegion::Instance()) board->TryShowWordDefinition(*this);
}

void Cell::Describe(Members<Cell>& m) {
  m.field("letterText", &Cell::letterText)
      .field("letterGroup", &Cell::letterGroup)
      .field("starredCoinGroup", &Cell::starredCoinGroup)
      .field("cellCanvasGroup", &Cell::cellCanvasGroup)
      .field("foundPicture", &Cell::foundPicture)
      .field("foundColor", &Cell::foundColor)
      .field("uncoloredBackground", &Cell::uncoloredBackground)
      .field("animator", &Cell::animator);
}

REGISTER(Cell, Component);
