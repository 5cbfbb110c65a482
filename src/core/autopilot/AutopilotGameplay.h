#pragma once  // answered by debug/autopilot/AutopilotManager.cpp, as that asks features

#include "core/scenes/SceneType.h"
#include "engine/objects/SceneObject.h"

// What only a title knows of playing it: when to play on the board instead of pressing buttons, and how. Titles without
// a player of their own only press buttons. A scene may bring its own player, which goes before the title's.
class AutopilotGameplay : public Component {
 public:
  int LevelsToTest = 0;  // up to this level no step is left to chance

  virtual int LevelsPlayed() const;              // so far, by this player; it only grows
  virtual bool IsExecutable() { return false; }  // wants to act now
  virtual void RunAction() {}
  virtual void OnSceneLoaded(SceneType) {}
  virtual void OnSceneUnloaded(SceneType) {}
};
