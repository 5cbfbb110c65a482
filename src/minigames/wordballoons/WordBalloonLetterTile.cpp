/*
 * Drives the look of one letter balloon: Initialize() makes a tile fit for a new board,
 * ChangeState() and Highlight() set how far it fades, and Pop() swaps it for a burst.
 */
#include "minigames/wordballoons/WordBalloonLetterTile.h"

#include "engine/motion/Moves.h"

void WordBalloonLetterTile::Initialize(char letter, const std::string& look) {
  label->text = std::string(1, letter);
  sprite->picture = look;
  // Cleared before ChangeState(), which would otherwise keep the last board's hint faded.
  isHighlighted = false;
  balloon->SetActive(true);
  burst->SetActive(false);
  ChangeState(LetterTileState::IDLE);
}

void WordBalloonLetterTile::ChangeState(LetterTileState state) {
  // Selection wins over a hint: 0.35 when selected, else 0.15 when hinted, else opaque.
  float alpha = state == LetterTileState::SELECTED ? 0.35f : isHighlighted ? 0.15f : 1;
  sprite->color = Color{1, 1, 1, alpha};
  lit->SetActive(alpha < 1);
}

void WordBalloonLetterTile::Highlight() {
  isHighlighted = true;
  ChangeState(LetterTileState::IDLE);
}

void WordBalloonLetterTile::Pop() {
  balloon->SetActive(false);
  burst->SetActive(true);
  burst->transform.SetLocalScale(0.5f);
  ScaleTo(burst, 1.5f, 0.2f).OnComplete(this, [this] { object->SetActive(false); });
}

void WordBalloonLetterTile::Describe(Members<WordBalloonLetterTile>& m) {
  m.field("label", &WordBalloonLetterTile::label)
      .field("sprite", &WordBalloonLetterTile::sprite)
      .field("lit", &WordBalloonLetterTile::lit)
      .field("balloon", &WordBalloonLetterTile::balloon)
      .field("burst", &WordBalloonLetterTile::burst);
}
REGISTER(WordBalloonLetterTile, Component);
