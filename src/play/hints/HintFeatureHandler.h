#pragma once

#include "engine/objects/Component.h"

class WGHintButton;

// A feature that follows the player's letter hints and may give some for nothing. It stands beside HintFeatureManager.
class HintFeatureHandler : public Component {
 public:
  virtual bool FreeHintEligable() { return false; }       // it applies to this player now
  virtual bool HasFreeHintsRemaining() { return false; }  // there is one to give now
  virtual void DoButtonStartBehavior(WGHintButton&) {}    // only for the one whose hint is on offer

  virtual void OnSceneChanged() {}  // a level's scene has loaded
  virtual void OnLevelStarted() {}  // its board is there
  virtual void OnLevelComplete() {}

  virtual void OnMyFreeHintUsed() {}
  virtual void OnHintUsed(bool /*free*/) {}  // any other letter hint
};
