#pragma once

#include <memory>

#include "core/singletons/MonoSingleton.h"
#include "levels/GameLevel.h"
#include "play/difficulty/DifficultySettingManager.h"

// What the player chose, and what the game has told of it.
struct DifficultySetting {
  DifficultyMode mode = DifficultyMode::Normal;
  int startingLevel = 0;  // the first one of that difficulty
  bool prompted = false;  // the window was offered
  bool ftuxSeen = false;  // the first harder level was explained

  static DifficultySetting Load();
  void Save() const;
};

// Follows a harder level: explains the first one, and pays its golden pears at the end.
class DifficultySettingManagerGameplay : public MonoSingleton<DifficultySettingManagerGameplay> {
 public:
  bool IsPlayingDifficultLevel() const { return level && level->isChallengingLevel; }
  int PearsFromDifficulty() const { return level ? level->goldenPearsExtraDifficulty : 0; }

  bool IsFtuxLevel() const { return ftuxLevel; }  // the first harder one
  int GoldenPearsAward() const { return award; }  // paid at the end of this level

  static void Describe(Members<DifficultySettingManagerGameplay>& m);

 private:
  void Start() override;
  void OnLevelLoaded(GameLevel& loaded);
  void OnLevelComplete(GameLevel& completed);
  void ShowTooltip();

  Ref<SceneObject> hintButton;  // which the explanation points at
  std::shared_ptr<GameLevel> level;
  bool ftuxLevel = false;
  int award = 0;
};
