#include "minigames/shell/MinigameRankSpriteDisplay.h"

#include "engine/values/EnumNames.h"

void MinigameRankSpriteDisplay::DisplaySprite(const MinigameLevelRank& rank) {
  rankImage->SetEnabled(rank.rankLevel > 0);
  std::string size(EnumNames::Of(typeOfDisplay));
  if (rank.rankLevel > 0) rankImage->picture = "minigames/ranks/" + size + "/Icon_" + size + "_" + rank.rankName;
}

void MinigameRankSpriteDisplay::Describe(Members<MinigameRankSpriteDisplay>& m) {
  m.field("rankImage", &MinigameRankSpriteDisplay::rankImage)
      .field("typeOfDisplay", &MinigameRankSpriteDisplay::typeOfDisplay);
}
REGISTER(MinigameRankSpriteDisplay, Component);
