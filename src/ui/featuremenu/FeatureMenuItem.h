#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "ui/featuremenu/FeatureMenuEntry.h"

// One line of the menu. It is locked until the player has come far enough.
class FeatureMenuItem : public Component {
 public:
  void Setup(const FeatureMenuItemConfig& config, WGFeatureMenu& menu);

  static void Describe(Members<FeatureMenuItem>& m);

 private:
  Ref<Image> featureIcon, featureGround;
  Ref<Text> featureNameText, featureUnlockLevel;
  Ref<SceneObject> actionableIcon, lockImage;
};
