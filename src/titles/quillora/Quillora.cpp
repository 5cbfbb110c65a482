/*
 * Registers Quillora with its own three behaviours, unchanged, while the program starts.
 */
#include "core/titles/GameBehavior.h"
#include "titles/quillora/QLRGameplayBehavior.h"
#include "titles/quillora/QLRHackBehavior.h"
#include "titles/quillora/QLRMetaGameBehavior.h"

static const Title<QLRMetaGameBehavior, QLRGameplayBehavior, QLRHackBehavior> quillora(WordGames::Quillora);
