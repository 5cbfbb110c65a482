#pragma once

#include "core/app/App.h"
#include "engine/objects/Maker.h"

// The economy's tuning values. A title with values of its own derives from it and registers its class:
// static const GameEcon::ForTitle<QZAEcon> econ(WordGames::Askerlane);
class GameEcon {
 public:
  template <class Econ>
  using ForTitle = Maker<GameEcon, WordGames::GameNames>::Of<Econ>;

  virtual ~GameEcon() = default;
  virtual void ReadFromKnobs() {}  // the server's values; what it leaves out stays
};

// The tuning values as the title's own class. Values of another class are replaced by new ones.
template <class Econ>
Econ& App::GetGameSpecificEcon() {
  if (auto* present = dynamic_cast<Econ*>(&GetGameEcon())) return *present;
  return static_cast<Econ&>(SetGameEcon(std::make_unique<Econ>()));
}
