#include "menus/complete/LevelCompleteGoldenPearsUI.h"

#include "collections/pets/QLRPetsManager.h"
#include "core/app/App.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "play/difficulty/DifficultySettingManagerGameplay.h"
#include "play/pears/GoldenMultiplierManager.h"
#include "player/Player.h"

void LevelCompleteGoldenPearsUI::Start() {
  constexpr auto pears = QLRPetsPassiveAbility::INCREASE_GOLDEN_PEARS_FROM_STREAKS;
  auto* difficulty = DifficultySettingManagerGameplay::Instance();
  bool multiplied = GoldenMultiplierManager::IsAvailable();
  bool challenged = !multiplied && difficulty && difficulty->GoldenPearsAward() > 0;
  bool helped = !multiplied && QLRPetsManager::IsActive(pears);
  multiplierGroup->SetActive(multiplied);
  difficultyGroup->SetActive(challenged);
  petsGroup->SetActive(helped);
  object->SetActive(multiplied || challenged || helped);
  if (challenged) difficultyBonus->text = "+" + std::to_string(difficulty->GoldenPearsAward());
  if (helped) petsBonus->text = "+" + FormatNumber(QLRPetsManager::CachedValueModifier(pears), "0.##");
  if (multiplied) PlayMultiplier();
}

// The pears are credited already. The counter shows the old balance until they arrive.
Routine LevelCompleteGoldenPearsUI::PlayMultiplier() {
  int balance = App::Player().Stars(), bonus = GoldenMultiplierManager::Instance()->GetCurrentLevelCompleteBonus();
  pearCollector->SetStatViewValue(balance - bonus);
  co_await Seconds{2};
  multiplierBonus->text = "+" + std::to_string(bonus);
  PunchScale(multiplierBonus, 0.35f, {.strength = {0.3f, 0.3f}, .vibrato = 1, .elasticity = 1});
  if (bonus > 0) pearCollector->Play(balance - bonus, balance);
}

void LevelCompleteGoldenPearsUI::Describe(Members<LevelCompleteGoldenPearsUI>& m) {
  using L = LevelCompleteGoldenPearsUI;
  m.field("multiplierGroup", &L::multiplierGroup)
      .field("multiplierBonus", &L::multiplierBonus)
      .field("pearCollector", &L::pearCollector)
      .field("difficultyGroup", &L::difficultyGroup)
      .field("difficultyBonus", &L::difficultyBonus)
      .field("petsGroup", &L::petsGroup)
      .field("petsBonus", &L::petsBonus);
}
REGISTER(LevelCompleteGoldenPearsUI, Component);
