#include "menus/complete/LevelCompletePopup.h"
#include "titles/SiblingMetaGameBehavior.h"

// A forest that grows by words.
class GVWMetaGameBehavior : public SiblingMetaGameBehavior {
  bool SupportsLibrary() const override { return false; }
  bool SupportsWordIQ() const override { return false; }
  bool GemsUnlocked() const override { return false; }
  bool SupportsFriendInviter() const override { return true; }
  bool SupportsExtraWordsList() const override { return true; }
  bool SupportsFeatureMenu() const override { return true; }
  bool SupportsSpanish() const override { return true; }
  bool DailyChallengeSupported() const override { return true; }
  void ShowDailyChallengeComplete() override { LevelCompletePopup::Open(); }
};

static const Title<GVWMetaGameBehavior> grovewick(WordGames::Grovewick);
