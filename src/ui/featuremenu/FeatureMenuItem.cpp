/*
 * Fills one menu line from its config and links its button to the feature's action. A locked line
 * shows its unlock level, is dimmed and cannot be pressed.
 */
#include "ui/featuremenu/FeatureMenuItem.h"

#include "engine/drawing/Colors.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "ui/Localization.h"
#include "ui/featuremenu/WGFeatureMenu.h"

void FeatureMenuItem::Setup(const FeatureMenuItemConfig& config, WGFeatureMenu& menu) {
  featureIcon->picture = config.itemSprite;
  // A colour name that is not found gives the default Color.
  if (featureGround) featureGround->color = Colors::Find(config.color).value_or(Color{});
  featureNameText->text = Strings::Upper(config.featureNameText);
  // A locked feature shows no mark, even if something is waiting there.
  actionableIcon->SetActive(config.enabled && config.featureActionable);
  lockImage->SetActive(!config.enabled);
  if (!config.enabled)
    featureUnlockLevel->text = FormatText(Localization::Localize("lvl_#", "LVL {0}"), config.featureUnlockLevel);
  Button* button = object->Get<Button>();
  button->interactable = config.enabled;
  object->GetOrAdd<CanvasGroup>()->alpha = config.enabled ? 1 : 0.55f;
  // The action is copied because the config lives only while the menu adds the line. The menu is
  // held by reference and so must outlive the listener.
  button->clicked.Add({&menu, [&menu, press = config.onClickAction] { press(menu); }});
}

void FeatureMenuItem::Describe(Members<FeatureMenuItem>& m) {
  m.field("featureIcon", &FeatureMenuItem::featureIcon)
      .field("featureGround", &FeatureMenuItem::featureGround)
      .field("featureNameText", &FeatureMenuItem::featureNameText)
      .field("featureUnlockLevel", &FeatureMenuItem::featureUnlockLevel)
      .field("actionableIcon", &FeatureMenuItem::actionableIcon)
      .field("lockImage", &FeatureMenuItem::lockImage);
}
REGISTER(FeatureMenuItem, Component);
