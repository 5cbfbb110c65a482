// Siblings that differ from the main title in little.

#include "core/titles/GameBehavior.h"
#include "menus/complete/LevelCompletePopup.h"
#include "titles/quillora/QLRMetaGameBehavior.h"

namespace {
class CritterlyMetaGameBehavior : public QLRMetaGameBehavior {
  bool StoreNamesItsBlocks() const override { return false; }
};

class TimbrelleMetaGameBehavior : public QLRMetaGameBehavior {
  bool StoreNamesItsBlocks() const override { return false; }
  bool StoreSellsLastCoinPack() const override { return false; }
  int CoinsPerCredit() const override { return 5; }
};

class GVWMetaGameBehavior : public QLRMetaGameBehavior {
  void ShowDailyChallengeComplete() override {
    if (auto* window = ShowPaneMonolith<LevelCompletePopup>(false)) window->ShowWithEffects();
  }
};

const GameBehavior::ForTitle<MetaGameBehavior, CritterlyMetaGameBehavior> critterly(WordGames::Critterly);
const GameBehavior::ForTitle<MetaGameBehavior, TimbrelleMetaGameBehavior> timbrelle(WordGames::Timbrelle);
const GameBehavior::ForTitle<MetaGameBehavior, GVWMetaGameBehavior> grovewick(WordGames::Grovewick);
}  // namespace
