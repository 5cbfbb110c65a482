#include "minigames/shell/MinigamesCheckpointSlider.h"

#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "minigames/shell/MinigameAudioController.h"
#include "minigames/shell/MinigameManager.h"
#include "ui/Localization.h"

void MinigamesCheckpointSlider::Created() {
  PauseButton->clicked.Add(MinigameManager::Instance(), &MinigameManager::HandlePauseClicked);
}

void MinigamesCheckpointSlider::UpdateUI() {
  const MinigameManager& manager = *MinigameManager::Instance();
  const std::string& rank = manager.GetCurrentRank().rankName;
  int way = manager.GetLevelsToNextCheckpoint();
  lit = manager.GetPlayerLevelInCurrentRank() - manager.currentPlayerData.checkpointLevel;
  nameText->text = manager.game.Sign();
  levelText->text = FormatText(Localization::Localize("minigames_level", "LVL {0}"), manager.currentPlayerLevel + 1);
  cpText->text = FormatText("{0} / {1}", lit, way);
  rankTag->SetActive(rank != "None");
  rankText->text = MinigameLevelRank::Title(rank);
  checkpointSlider->Show(way, lit);
}

void MinigamesCheckpointSlider::LightLamp() {
  checkpointSlider->LightNext();
  MinigameAudioController::PlayGameSpecificSound("Lamp", lit++);
}

void MinigamesCheckpointSlider::Describe(Members<MinigamesCheckpointSlider>& m) {
  using S = MinigamesCheckpointSlider;
  m.field("nameText", &S::nameText)
      .field("levelText", &S::levelText)
      .field("cpText", &S::cpText)
      .field("rankTag", &S::rankTag)
      .field("rankText", &S::rankText)
      .field("checkpointSlider", &S::checkpointSlider)
      .field("PauseButton", &S::PauseButton);
}
REGISTER(MinigamesCheckpointSlider, Component);
