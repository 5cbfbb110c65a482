#pragma once

#include "engine/interface/Image.h"
#include "minigames/shell/MinigameRanks.h"

// A rank's emblem. The first rank has none.
class MinigameRankSpriteDisplay : public Component {
 public:
  enum class RankDisplayType { Small, Medium, Large };

  void DisplaySprite(const MinigameLevelRank& rank);

  static void Describe(Members<MinigameRankSpriteDisplay>& m);

 private:
  Ref<Image> rankImage;
  RankDisplayType typeOfDisplay = RankDisplayType::Small;
};

inline auto Names(MinigameRankSpriteDisplay::RankDisplayType) {
  using Type = MinigameRankSpriteDisplay::RankDisplayType;
  return std::to_array<std::pair<std::string_view, Type>>(
      {{"Small", Type::Small}, {"Medium", Type::Medium}, {"Large", Type::Large}});
}
