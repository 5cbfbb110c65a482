/*
 * Builds the menu from entries that the features register themselves. When the window is enabled,
 * SetupMenuItems asks each entry for its config and AddItem makes a line from the template for
 * those that are to be seen. The home button's look and its action both depend on whether the
 * lobby is the active scene.
 */
#include "ui/featuremenu/WGFeatureMenu.h"

#include <map>

#include "core/app/App.h"
#include "core/resources/PrefabLoader.h"
#include "core/titles/GameBehavior.h"
#include "net/NetworkConnectivityPinger.h"
#include "ui/Localization.h"
#include "ui/featuremenu/FeatureMenuItem.h"
#include "ui/windows/WGMessagePopup.h"

namespace {
// Sorted by MenuPlace, so the order of the enumerators is the order of the lines. Entries with the
// same place are all kept, in the order they were added.
std::multimap<MenuPlace, FeatureMenuEntry::Ask>& Entries() {
  static std::multimap<MenuPlace, FeatureMenuEntry::Ask> entries;  // filled while static objects are made
  return entries;
}
}  // namespace

FeatureMenuEntry::FeatureMenuEntry(MenuPlace place, Ask ask) { Entries().emplace(place, std::move(ask)); }

void WGFeatureMenu::Enabled() {
  WGWindow::Enabled();
  SetupMenuItems();
  bool quits = App::Title().GetActiveSceneType() == SceneType::Lobby;
  homeButtonText->text =
      quits ? Localization::Localize("quit_upper", "QUIT") : Localization::Localize("home_upper", "HOME");
  homeButtonIcon->picture = quits ? "icons/exit" : "icons/home";
  if (restoreButton) restoreButton->SetActive(App::Title().SupportsRestoreProgression());
}

void WGFeatureMenu::SetupMenuItems() {
  // An entry can drop out twice: by answering nothing, or because a derived menu refuses it in
  // Shows.
  for (auto& [place, ask] : Entries())
    if (auto config = ask(); config && Shows(place, *config)) AddItem(*config);
  // With no lines, the object around the list is hidden as well.
  menuItemParent->Parent()->SetActive(!menuItemParent->Children().empty());
}

void WGFeatureMenu::AddItem(const FeatureMenuItemConfig& config) {
  SceneObject* prefab = PrefabLoader::LoadPrefab("FeatureMenu", menuItem);
  // A template that cannot be loaded costs only this line; the others are still added.
  if (!prefab) return;
  SceneObject* item = prefab->Instantiate(menuItemParent.get());
  item->Get<FeatureMenuItem>()->Setup(config, *this);
}

// Going home ends whatever would have followed the menu.
void WGFeatureMenu::OnClickHome() {
  Action_OnClose = {};
  CloseWindow();
  if (App::Title().GetActiveSceneType() == SceneType::Lobby)
    App::Quit();
  else
    App::Title().LoadScene(SceneType::Lobby, false);
}

// True means that the player is already being told, so a caller only has to return.
bool WGFeatureMenu::HasNoInternet() {
  if (NetworkConnectivityPinger::Connected()) return false;
  GiveWayTo(WGMessagePopup::ShowInternetRequired({}, true));
  return true;
}

void WGFeatureMenu::Describe(Members<WGFeatureMenu>& m) {
  m.field("menuItemParent", &WGFeatureMenu::menuItemParent)
      .field("menuItem", &WGFeatureMenu::menuItem)
      .field("homeButtonText", &WGFeatureMenu::homeButtonText)
      .field("homeButtonIcon", &WGFeatureMenu::homeButtonIcon)
      .field("restoreButton", &WGFeatureMenu::restoreButton)
      .handler("OnClickHome", &WGFeatureMenu::OnClickHome);
}
REGISTER(WGFeatureMenu, WGWindow);
