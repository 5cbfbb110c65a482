#pragma once  // answered by titles/GameBehavior.cpp, as that asks features

#include "core/config/WordGames.h"
#include "core/titles/GameplayBehavior.h"
#include "core/titles/HackBehavior.h"
#include "core/titles/MetaGameBehavior.h"
#include "engine/objects/Maker.h"

// What the titles do differently, so that nobody has to ask which title is running. For titles that have registered
// nothing the main title answers.
class GameBehavior {
 public:
  explicit GameBehavior(WordGames::GameNames title);

  const std::unique_ptr<GameplayBehavior> gameplayBehavior;  // in a level
  const std::unique_ptr<MetaGameBehavior> metaGameBehavior;  // everywhere else
  const std::unique_ptr<HackBehavior> hackBehavior;          // for developers
  bool RandomizedChallengeParsing() const { return true; }
};

// A title registers its classes in one line. What it leaves out is neutral:
//   static const Title<QZAMetaGameBehavior> askerlane(WordGames::Askerlane);
template <class Meta, class Gameplay = GameplayBehavior, class Hack = HackBehavior>
class Title {
 public:
  explicit Title(WordGames::GameNames title) : meta(title), gameplay(title), hack(title) {}

 private:
  template <class Base, class Own>
  using Made = typename Maker<Base, WordGames::GameNames>::template Of<Own>;

  Made<MetaGameBehavior, Meta> meta;
  Made<GameplayBehavior, Gameplay> gameplay;
  Made<HackBehavior, Hack> hack;
};
