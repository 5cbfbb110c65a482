#include "core/MetricSystem.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "minigames/shell/MinigameManager.h"
#include "minigames/shell/MinigameRankSpriteDisplay.h"
#include "ui/Localization.h"
#include "ui/lists/Repeated.h"

// The way through a rank, with a mark for each chest and a flag on the last one reached.
class MinigameRankProgressBar : public Component {
 public:
  static void Describe(Members<MinigameRankProgressBar>& m) {
    using B = MinigameRankProgressBar;
    m.field("sliderImage", &B::sliderImage)
        .field("tooltipContainer", &B::tooltipContainer)
        .field("rankSprite", &B::rankSprite)
        .field("ticks", &B::ticks)
        .field("flag", &B::flag);
  }

 private:
  void Enabled() override {
    const MinigameManager& manager = *MinigameManager::Instance();
    const MinigameLevelRank &rank = manager.GetCurrentRank(), &next = manager.GetNextRank();
    rankSprite->DisplaySprite(next);
    std::string share = MetricSystem::Abbreviate(rank.percentPlayersComplete, {.useColor = true, .useRichText = false});
    tooltipContainer->text =
        FormatText(Localization::Localize("minigames_reach_rank", "Only {0}% of players reach {1}"), share,
                   MinigameLevelRank::Name(next.rankName));

    float length = static_cast<float>(rank.Length()), width = sliderImage->transform().Size().x;
    sliderImage->color = MinigameLevelRank::RankColor(rank.rankName);
    sliderImage->amount = static_cast<float>(manager.GetPlayerLevelInCurrentRank()) / length;
    ticks.Show(rank.rankCheckpoints.size());
    flag->SetActive(false);
    for (size_t i = 0; i < rank.rankCheckpoints.size(); i++) {
      Vec2 place{static_cast<float>(rank.rankCheckpoints[i]) / length * width, 0};
      ticks[i].transform.SetAnchoredPosition(place);
      if (rank.rankCheckpoints[i] != manager.currentPlayerData.checkpointLevel) continue;
      flag->SetActive(true);
      flag->transform.SetAnchoredPosition(place);
    }
  }

  Ref<Image> sliderImage;
  Ref<Text> tooltipContainer;
  Ref<MinigameRankSpriteDisplay> rankSprite;
  Repeated<SceneObject> ticks;
  Ref<SceneObject> flag;
};
REGISTER(MinigameRankProgressBar, Component);
