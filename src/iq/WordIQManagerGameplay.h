#pragma once

#include <optional>

#include "core/singletons/MonoSingleton.h"
#include "iq/WordIQManager.h"
#include "levels/GameLevel.h"

// Measures how a level is played, through all its interruptions, and adds what it is worth to the Word IQ. Daily
// challenges are worth nothing.
class WordIQManagerGameplay : public MonoSingleton<WordIQManagerGameplay> {
 public:
  std::string DebugGameplayLogic() const;

 private:
  // What the player has done in the level. Each mode keeps that of its own level.
  struct Progress {
    int totalInput = 0;
    int currentStreak = 0;                 // valid words since the last mistake
    int highestConsecutiveValidInput = 0;  // before it
    std::vector<std::string> validWordsInput;

    static Progress Load();
    void Save() const;
  };

  void Start() override;
  void AddValidInput(std::string validWord, bool isExtra);
  void AddInvalidInput();
  void HandleNewLevel(GameLevel& level);
  void HandleLevelComplete(GameLevel& level);
  void AppendLevelCompleteData(Json& event);

  Progress progress;
  std::optional<IQGains> lastLevelGains;
};
