/*
 * Turns one cell of the track into the thing that stands there, and sees it off again. Setup folds
 * the two first-row sign kinds into the ordinary ones, so that later checks of myType need not
 * know them.
 */
#include "minigames/snakeblock/SnakeBlockBlock.h"

#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"

void SnakeBlockBlock::SetupFromData(const SnakeTrack& track, int trackRow, int column) {
  using Kind = SnakeGridSpaceType;
  row = trackRow;
  Kind kind = track.LevelData()[static_cast<size_t>(row)].cells[static_cast<size_t>(column)];
  bool firstEver = kind == Kind::wordBlockadeValidFTUX;
  myType = firstEver                               ? Kind::wordBlockadeValid
           : kind == Kind::wordBlockadeInvalidFTUX ? Kind::wordBlockadeInvalid
                                                   : kind;
  // A word can be looked up for signs alone: other rows have no word set, their index being -1.
  if (!IsWord()) return;
  SetWord(track.GetWordForRowColumnIndex(row, column));
  stall->picture = "minigames/snake/stall" + std::to_string(column);
  ftuxLight->SetActive(firstEver);
}

void SnakeBlockBlock::Shake() { ShakePosition(look, 0.2f, {.strength = {7, 4}, .vibrato = 30}); }

void SnakeBlockBlock::Leave() {
  // The switched-off collider doubles as the mark of having left, so a second call, as when a
  // whole row opens, plays nothing again.
  if (!body->IsEnabled()) return;
  body->SetEnabled(false);
  if (IsRightWord()) burst->Play();
  ScaleTo(look, IsRightWord() ? 1.5f : 0.8f, 0.3f);
  FadeTo(look, 0, 0.3f);
}

void SnakeBlockBlock::Describe(Members<SnakeBlockBlock>& m) {
  using S = SnakeBlockBlock;
  m.field("body", &S::body)
      .field("look", &S::look)
      .field("wordText", &S::wordText)
      .field("stall", &S::stall)
      .field("ftuxLight", &S::ftuxLight)
      .field("burst", &S::burst);
}
REGISTER(SnakeBlockBlock, Component);
