#pragma once

#include <functional>

#include "collections/pets/QLRPetsManager.h"

class GameLevel;

// The pets in a level: what the player does there brings them and earns them potions, and those that are fed help. One
// sees who helps, and only then what it brings.
class QLRPetsManagerGameplay : public MonoSingleton<QLRPetsManagerGameplay> {
 public:
  // Something on the board is about to be lost. True when a pet catches it; `throwBack` then hears from where it comes.
  bool CatchesMovingObject(Callback<SceneObject*> throwBack);

  void OnDailyChallengeStarsEarned();
  void OnDailyChallengeTileEarned();
  void OnMissedPointDailyChallenge(std::function<void()> save);

  void OnPetCelebrationAnimFinished();  // all that was held back comes now

 private:
  void Start() override;
  void Destroyed() override { FinishLevel(); }
  void OnLevelLoaded();
  void OnValidWordSubmitted(std::string word, bool isExtra);
  void OnHintUsed(std::string word, int cell, bool free, bool picker);
  void OnHintCharged(Decimal cost);
  void OnExtraWordFound(int total);
  void OnStreakEnds(bool& saved) { saved = Helps(QLRPetsTriggeredAbility::SAVES_PLAYER_STREAK); }  // once a level
  void OnStreakSaved();
  void OnAlphabetTileCollected();
  void OnLevelComplete(GameLevel& level);
  void FinishLevel();

  static bool Helps(QLRPetsTriggeredAbility ability, int extraWords = 0);
  // `effect` waits until the pet has shown itself. One on the board is worth nothing once the level is over.
  enum class Lasts { Level, ForEver };
  void Celebrate(QLRPetsTriggeredAbility ability, Lasts lasts, std::function<void()> effect, Decimal refund = 0);

  struct Effect {
    Lasts lasts;
    std::function<void()> apply;
  };
  std::vector<Effect> pending;
};
