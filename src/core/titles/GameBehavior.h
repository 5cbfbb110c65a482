#pragma once

#include "core/config/WordGames.h"
#include "core/titles/GameplayBehavior.h"
#include "core/titles/HackBehavior.h"
#include "core/titles/MetaGameBehavior.h"
#include "engine/objects/Maker.h"

// What the titles do differently, so that nobody has to ask which title is running. A title that differs registers
// its classes; for what it leaves out, and for titles without any, the main title's count:
//   static const GameBehavior::ForTitle<MetaGameBehavior, GVWMetaGameBehavior> meta(WordGames::Grovewick);
class GameBehavior {
 public:
  explicit GameBehavior(WordGames::GameNames title);

  template <class Base, class Own>
  using ForTitle = typename Maker<Base, WordGames::GameNames>::template Of<Own>;

  const std::unique_ptr<GameplayBehavior> gameplayBehavior;  // in a level
  const std::unique_ptr<MetaGameBehavior> metaGameBehavior;  // everywhere else
  const std::unique_ptr<HackBehavior> hackBehavior;          // for developers
  bool RandomizedChallengeParsing() const { return true; }
};
