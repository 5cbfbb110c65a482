#include "titles/SiblingMetaGameBehavior.h"

// Words that cross each other.
class VKDMetaGameBehavior : public SiblingMetaGameBehavior {
  bool SupportsFriendInviter() const override { return true; }
  bool SupportsExtraWordsList() const override { return true; }
  bool SupportsFeatureMenu() const override { return true; }
  bool SupportsPets() const override { return true; }
  bool SupportsEvents() const override { return true; }
  bool DailyChallengeSupported() const override { return true; }
  bool SupportsRestoreProgression() const override { return true; }
};

static const Title<VKDMetaGameBehavior> pipkettle(WordGames::Pipkettle);
