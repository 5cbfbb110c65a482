/*
 * Registers Emberlyn with Quillora's gameplay and debug behaviours, and a meta behaviour that adds
 * the golden multiplier and keeps the level out of share links.
 */
#include "core/titles/GameBehavior.h"
#include "titles/quillora/QLRGameplayBehavior.h"
#include "titles/quillora/QLRHackBehavior.h"
#include "titles/quillora/QLRMetaGameBehavior.h"

// Emberlyn, which is the main title but for this.
class XLTMetaGameBehavior : public QLRMetaGameBehavior {
  bool SupportsAlphabet() const override { return true; }
  bool SupportsGoldenMultiplierManager() const override { return true; }
  bool ShareLinkTellsLevel() const override { return false; }
};

static const Title<XLTMetaGameBehavior, QLRGameplayBehavior, QLRHackBehavior> emberlyn(WordGames::Emberlyn);
