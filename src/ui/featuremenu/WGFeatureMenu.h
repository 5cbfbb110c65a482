#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "ui/featuremenu/FeatureMenuEntry.h"
#include "ui/windows/WGWindowManager.h"

// The menu of the lobby and of levels: the way home, settings and the like, and a line for each feature.
class WGFeatureMenu : public WGWindow {
 public:
  // For features that need a connection. Says that there is none; after that the menu comes back.
  bool HasNoInternet();

  static void Describe(Members<WGFeatureMenu>& m);

 protected:
  void Enabled() override;
  virtual bool Shows(MenuPlace, const FeatureMenuItemConfig&) const { return true; }

 private:
  void SetupMenuItems();
  void AddItem(const FeatureMenuItemConfig& config);
  void OnClickHome();

  Ref<SceneObject> menuItemParent;
  std::string menuItem = "FeatureMenuItem";  // the template of a feature
  Ref<Text> homeButtonText;
  Ref<Image> homeButtonIcon;
  Ref<SceneObject> restoreButton;  // of progress on another device
};
