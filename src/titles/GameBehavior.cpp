#include "core/titles/GameBehavior.h"

namespace {
template <class Base>
std::unique_ptr<Base> For(WordGames::GameNames title) {
  return Maker<Base, WordGames::GameNames>::Make(title, WordGames::Quillora);
}
}  // namespace

GameBehavior::GameBehavior(WordGames::GameNames title)
    : gameplayBehavior(For<GameplayBehavior>(title)),
      metaGameBehavior(For<MetaGameBehavior>(title)),
      hackBehavior(For<HackBehavior>(title)) {}
