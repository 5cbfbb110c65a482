#include "minigames/wordmemory/CardItem.h"

#include "engine/motion/Moves.h"

void CardItem::Init(const std::string& word) {
  label->text = word;
  found->SetActive(false);
  content->SetActive(true);
  content->transform.SetLocalScale(1);
  Show(false);
}

void CardItem::Show(bool up) {
  face->SetActive(up);
  label->object->SetActive(up);
  back->SetActive(!up);
}

// It narrows until only its edge is seen, and the other side comes round.
void CardItem::Turn(bool up) {
  ScaleTo(content, {0, 1, 1}, 0.09f).Ease(Ease::QuadIn).OnComplete(this, [=, this] {
    Show(up);
    ScaleTo(content, 1, 0.14f).Ease(Ease::BackOut);
  });
}

void CardItem::Shine() {
  found->SetActive(true);
  PunchScale(content, 0.4f, {.strength = {0.08f, 0.08f}, .vibrato = 4});
}

void CardItem::Hide() { content->SetActive(false); }

void CardItem::Describe(Members<CardItem>& m) {
  using C = CardItem;
  m.field("button", &C::button)
      .field("label", &C::label)
      .field("content", &C::content)
      .field("face", &C::face)
      .field("back", &C::back)
      .field("found", &C::found);
}
REGISTER(CardItem, Component);
