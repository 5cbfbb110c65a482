#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "menus/featuremenu/FeatureMenuEntry.h"
#include "ui/windows/WGWindowManager.h"

// The menu of the lobby and of levels: the way home, settings and the like, and a line for each feature.
class WGFeatureMenu : public WGWindow {
 public:
  // For features that need a connection. Says that there is none; after that the menu comes back.
  bool HasNoInternet();

  static void Describe(Members<WGFeatureMenu>& m);

 protected:
  virtual void SetupMenuItems();

 private:
  void Enabled() override;
  void AddItem(const FeatureMenuItemConfig& config);
  void OnClickHome();

  Ref<SceneObject> menuItemParent;
  Ref<Text> homeButtonText;
  Ref<Image> homeButtonIcon;
};
