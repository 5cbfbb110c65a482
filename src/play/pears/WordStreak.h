#pragma once

#include <memory>

#include "core/singletons/MonoSingleton.h"
#include "levels/GameLevel.h"

// Answers found one after the other without a wrong word. From the second one on each brings golden pears, more for a
// longer streak.
class WordStreak : public MonoSingleton<WordStreak> {
 public:
  static int CurrentStreak();
  // In this level, also before it was last left.
  static int HighestStreak();
  static int PearsFromStreak();
  static int PearsFromStreakSub();  // a subscription's part

  static int PearsFor(int streak) { return std::clamp(streak - 1, 0, 10); }  // for its last word

  void ResetStreak() { currentStreak = 0; }
  void PlayBorderEffects(bool restoreEffects);  // restored ones have a whole streak to catch up with
  void StopBorderEffects();

  CallbackList<int> onStreak;        // its length, once its last word is paid; from the second word on
  CallbackList<bool&> onStreakEnds;  // unless a pet keeps it, which then says true
  CallbackList<> onStreakSaved;
  CallbackList<> onStreakLeft;       // it ended as the player was away from the game
  CallbackList<Json&> onTrackPears;  // what analytics hears of a level's pears; each adds what it gave on top

  static void Describe(Members<WordStreak>& m);

 protected:
  void Start() override;
  virtual void OnLevelLoaded();
  virtual void OnLevelComplete();
  virtual void OnValidWordSubmitted(std::string word, bool isExtra);
  virtual void OnInvalidWordSubmitted();

  int currentStreak = 0;

 private:
  void Pay(int pears);
  bool IsSavedByPet();
  void RestoreSaved();
  void OnPaused(bool paused);
  void OnReturned();

  std::shared_ptr<GameLevel> level;
};
