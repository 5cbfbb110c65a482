#include "collections/pets/QLRPetsScreenUI.h"

#include "collections/pets/PetDetailsScreen.h"
#include "ui/pages/PageScene.h"
#include "ui/windows/WGWindowManager.h"

// Stands for the attic among the windows of the lobby or the level, so that the next one waits until it is left.
class WGPetsScreenProxy : public WGWindow {};
REGISTER(WGPetsScreenProxy, WGWindow);

void QLRPetsScreenUI::Show(QLRPet* pet) {
  shownPet = pet;
  if (Instance()) return Instance()->ShowScreen();
  if (auto* windows = WGWindowManager::Instance()) windows->ShowPaneMonolith<WGPetsScreenProxy>(true);
  PageScene::Open(SceneType::Pets);
}

void QLRPetsScreenUI::ShowScreen() {
  mainScreen->SetActive(!shownPet);
  detailsScreen->SetActive(shownPet);
  if (shownPet) detailsScreen->Get<PetDetailsScreen>()->SetupPet(*shownPet);
}

void QLRPetsScreenUI::BackButtonPressed() {
  // ShowMainScreen sets shownPet to null, so the next press takes the other branch and leaves the
  // scene.
  if (shownPet)
    ShowMainScreen();
  else
    object->Get<PageScene>()->Leave();
}

void QLRPetsScreenUI::OnClick_PetsInfo() {
  QLRPetsWindowManager::Instance()->ShowPaneMonolith("QLRPetsInfoPopup", false);
}

void QLRPetsScreenUI::Destroyed() {
  shownPet = nullptr;
  if (auto* proxy = Objects::First<WGPetsScreenProxy>()) proxy->CloseWindow();
}

void QLRPetsScreenUI::Describe(Members<QLRPetsScreenUI>& m) {
  m.field("mainScreen", &QLRPetsScreenUI::mainScreen)
      .field("detailsScreen", &QLRPetsScreenUI::detailsScreen)
      .handler("BackButtonPressed", &QLRPetsScreenUI::BackButtonPressed)
      .handler("OnClick_PetsInfo", &QLRPetsScreenUI::OnClick_PetsInfo);
}
REGISTER(QLRPetsScreenUI, Component);
REGISTER(QLRPetsWindow, MRFWindow);
REGISTER(QLRPetsWindowManager, WindowQueue);
