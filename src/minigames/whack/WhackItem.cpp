/*
 * Shows one hole of the patch: Setup puts in a dealt word or leaves the hole empty, and
 * SetDisplayState then switches the parts for each stage of the round.
 */
#include "minigames/whack/WhackItem.h"

#include "engine/motion/Moves.h"

void WhackItem::Setup(const WhackWord& wordDefinition) {
  word->text = wordDefinition.word;
  // The state is set for an empty hole too, which clears away what the last round left there.
  SetDisplayState(wordDefinition.word.empty() ? MelonState::absent : MelonState::waiting);
  if (wordDefinition.word.empty()) return;
  // Starts flat at a fifth of the height and springs up, so the melon seems to rise from its hole.
  melon->transform.SetLocalScale({1, 0.2f, 1});
  ScaleTo(melon, 1, 0.22f).Ease(Ease::BackOut);
}

void WhackItem::SetDisplayState(MelonState state) {
  using enum MelonState;
  bool won = state == hitVictory || state == hitVIctorySelected;
  bool lost = state == hitLoss || state == hitLossCorrect || state == hitLossOther;
  // Each part is set on every call, on or off, so any state may follow any other without a reset
  // between.
  melonSlot->SetActive(state == waiting);
  hitSprite->SetActive(state == hit);
  winningSprite->SetActive(won);
  victoryArmGroup->SetActive(won);
  losingSprite->SetActive(lost);
  // The label stays without its word for hitVIctorySelected and hitLoss, where the check mark or
  // the X shows instead.
  wordLabel->SetActive(state != absent && state != hitVictory && state != hitLossOther);
  word->object->SetActive(state == waiting || state == hit || state == hitLossCorrect);
  checkMark->SetActive(state == hitVIctorySelected);
  xMark->SetActive(state == hitLoss);
}

void WhackItem::Describe(Members<WhackItem>& m) {
  using W = WhackItem;
  m.field("button", &W::button)
      .field("word", &W::word)
      .field("wordLabel", &W::wordLabel)
      .field("checkMark", &W::checkMark)
      .field("xMark", &W::xMark)
      .field("melon", &W::melon)
      .field("melonSlot", &W::melonSlot)
      .field("winningSprite", &W::winningSprite)
      .field("losingSprite", &W::losingSprite)
      .field("hitSprite", &W::hitSprite)
      .field("victoryArmGroup", &W::victoryArmGroup);
}
REGISTER(WhackItem, Component);
