// The ways to the pets from the lobby and the menu.

#include "collections/pets/QLRPetsScreenUI.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/Localization.h"
#include "ui/featuremenu/FeatureMenuEntry.h"
#include "ui/featuremenu/WGFeatureMenu.h"
#include "ui/widgets/WGUnlockableUIElement.h"

class UnlockableUIPets : public WGUnlockableUIElement {
 public:
  static void Describe(Members<UnlockableUIPets>& m) { m.handler("OnLevelUp", &UnlockableUIPets::OnLevelUp); }

 private:
  void Start() override {
    WGUnlockableUIElement::Start();
    NotificationCenter::AddObserver(this, "OnLevelUp");
  }
  // A level that was given may bring the first pet.
  void OnLevelUp() {
    if (QLRPetsManager* pets = QLRPetsManager::Instance()) pets->CheckNonAccumulativePetsUnlockCondition();
  }

  bool FeatureHidden() const override { return !App::Title().SupportsPets(); }
  bool FeatureLocked() const override { return !QLRPetsManager::IsFeatureUnlocked(); }
  int UnlockLevel() const override {
    const QLRPet* first = QLRPetsManager::GetPetWithUnlockCondition(QLRPetsUnlockCondition::REACH_LEVEL_X);
    return first ? first->info->unlockConditionNum : 0;
  }
  // Who has only one pet wants to see that one.
  void OnClickUnlocked() override {
    AmplitudePluginHelper::lastFeatureAccessPoint = "pets_lobby_pets_button";
    auto pets = QLRPetsManager::GetUnlockedPets();
    if (pets.size() == 1)
      QLRPetsScreenUI::ShowPetDetailsScreen(*pets[0]);
    else
      QLRPetsScreenUI::ShowMainScreen();
  }
};
REGISTER(UnlockableUIPets, WGUnlockableUIElement);

static const FeatureMenuEntry menuEntry(MenuPlace::Pets, []() -> std::optional<FeatureMenuItemConfig> {
  if (!QLRPetsManager::IsFeatureUnlocked()) return {};
  return FeatureMenuItemConfig{.itemSprite = "emblems/pets",
                               .color = "moss",
                               .featureNameText = Localization::Localize("pets_upper", "PETS"),
                               .enabled = true,
                               .featureActionable = QLRPetsManager::IsAnyPetHungry(),
                               .onClickAction = [](WGFeatureMenu& menu) {
                                 AmplitudePluginHelper::lastFeatureAccessPoint = "pets_featuremenu_pets_button";
                                 QLRPetsScreenUI::ShowMainScreen();
                                 menu.CloseWindow();
                               }};
});
