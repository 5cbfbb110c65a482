#pragma once

#include "core/scenes/SceneType.h"
#include "core/singletons/MonoSingleton.h"

// Multiplies the golden pears of a level's word streaks and pays them at its end, in titles that have it. The player
// buys it in steps, and a golden ticket and harder levels add to it.
class GoldenMultiplierManager : public MonoSingleton<GoldenMultiplierManager> {
 public:
  static bool IsAvailable();

  static float CurrentMultiplier();              // as bought
  static float GetCurrentGoldenMultiplier();     // with all that adds to it
  static float GetCurrentBonusFromSubs();        // a golden ticket's own multiplier, 0 without one
  static float GetCurrentBonusFromDifficulty();  // a challenging level's, 0 in others
  static float GetMultiplierIncrement();         // of the next step
  static int GetNextCost();                      // in golden pears
  static bool IsMaxGoldenMultiplier();
  bool PurchaseMultiplier();  // false, with nothing changed, when the player has too few pears

  // After each word of a streak, with all pears that the level's streaks have brought so far.
  void CurrentLevelWordStreaked(int pears);
  int GetCurrentLevelCompleteBonus() const { return currentLevelCompleteBonus; }  // what the last level has paid

 private:
  void InitMonoSingleton() override;
  void OnSceneLoaded(SceneType type);
  void OnLevelLoaded();
  void OnLevelComplete();

  int currentLevelCompleteBonus = 0;
  bool hasShownFlyoutThisLevel = false;
};
