#pragma once

#include "collections/pets/QLRPetsManager.h"
#include "ui/windows/MRFWindowManager.h"

// The attic in which the pets live, above the lobby or a level: all of them, or one from near by.
class QLRPetsScreenUI : public MonoSingleton<QLRPetsScreenUI> {
 public:
  // They come once, however often this is called. Meanwhile a window holds the place in the queue of those below.
  static void ShowMainScreen() { Show(nullptr); }
  static void ShowPetDetailsScreen(const QLRPet& pet) { Show(const_cast<QLRPet*>(&pet)); }
  static bool IsShowingMainScreen() { return Instance() && !shownPet; }

  void BackButtonPressed();  // from one pet to all, and from there out

  static void Describe(Members<QLRPetsScreenUI>& m);

 private:
  static void Show(QLRPet* pet);
  void OnClick_PetsInfo();
  void Start() override { ShowScreen(); }
  void Destroyed() override;
  void ShowScreen();

  static inline QLRPet* shownPet = nullptr;  // none: all of them
  Ref<SceneObject> mainScreen, detailsScreen;
};

// The windows above the attic.
class QLRPetsWindow : public MRFWindow {};
class QLRPetsWindowManager : public MRFWindowManager<QLRPetsWindowManager> {
  std::string_view MyWindowType() const override { return "QLRPetsWindow"; }
};
