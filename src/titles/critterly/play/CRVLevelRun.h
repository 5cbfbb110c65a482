#pragma once

#include "economy/purchases/TrackerPurchasePoints.h"
#include "titles/critterly/CRVPlayer.h"
#include "titles/critterly/play/CRVGameMode.h"

namespace Critterly {
enum class CritterlyGameMode { ChapterMode, DailyChallenge };

// A level in play that outlasts the program. Whatever costs or brings something is stored in the call that does it.
class CRVLevelRun : public CRVGameMode {
 public:
  static CRVLevelRun& Of(CritterlyGameMode mode);
  static CRVLevelRun& Current() { return Of(currentMode); }
  static inline CritterlyGameMode currentMode = CritterlyGameMode::ChapterMode;
  static void LoadGame(CritterlyGameMode mode);  // leads to its scene

  void StartLevel();  // as it was left, or anew when the player stands at another level
  void RestartLevel();
  void SaveGame();

  // What a turn has changed is stored, unless a lesson goes on or a pet has got away: then the last word may come back.
  std::vector<TurnStep> Submit(const std::vector<TileAt>& tiles, bool lesson);
  std::vector<TurnStep> PayForPets();  // and brings them back; nothing happens without the coins
  bool Use(Powerup type);              // counts and pays; the caller stores what it has changed
  static int CostOf(Powerup type);
  static TrackerPurchasePoints PurchasePointOf(Powerup type);  // why the store opens when coins are missing for it

  void SkipLevel();              // all pets are home
  bool Rescue(CritterType pet);  // for developers; whether that was the last one

  struct Homecomer {
    CritterType pet;
    bool isNew;  // the first of its kind
  };
  const std::vector<Homecomer>& Homecomers() const { return homecomers; }  // of the level that was won last

 private:
  explicit CRVLevelRun(std::string name) : name(std::move(name)) {}
  bool Load();
  void Win();

  std::string name;
  std::vector<Homecomer> homecomers;
};
}  // namespace Critterly
