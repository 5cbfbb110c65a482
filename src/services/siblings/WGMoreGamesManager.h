#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/values/DateTime.h"

// Pays players each day for the studio's other games that they have.
class WGMoreGamesManager : public MonoSingleton<WGMoreGamesManager> {
 public:
  static bool IsAvailable();       // the player is far enough
  static bool CanShowMoreGames();  // and the game server has told which games there are
  static bool CanCollect();
  static DateTime NextCollectTime();
  static int AmountPerInstall();
  static int GetTotalBonus();
  static void Collect();  // that bonus, for today

  // Behind the daily bonus, unless the player has turned it down too often.
  static void ShowPopupDuringBonusCollectFlow();
  static void HandlePopupClosed();

  static inline CallbackList<> refreshUI;  // games have come or gone
  static void Describe(Members<WGMoreGamesManager>& m);

 private:
  void InitMonoSingleton() override;
  void Refresh();

  static inline bool popupShowingFromBonusCollect = false;
};
