#pragma once

#include "core/singletons/MonoSingleton.h"
#include "ui/windows/MRFWindowManager.h"

// The room with the player's books, above the lobby or a level. Its screens lie on each other: the way back leads from
// a collection to all of them, and from there out.
class TheLibraryUI : public MonoSingleton<TheLibraryUI> {
 public:
  static void ShowTheLibrary(Action onClose = {});
  static void ShowTheLibraryCollection(const std::string& collection, bool trackLibraryAccessed);
  static void HandleTheLibraryClose();  // and runs what is to follow
  static void ForceTheLibraryClose();   // for good: a level starts

  void BackButtonPressed();

  static void Describe(Members<TheLibraryUI>& m);

 private:
  void Enabled() override;
  void Start() override;
  void Disabled() override;
  static void Show(const std::string& collection);
  void Push(const std::string& collection);
  void Close();

  static inline std::string collectionToShow;  // none: all of them
  static inline Action onCloseAction;
  Ref<SceneObject> mainScreen, collectionScreen;
  std::vector<Ref<SceneObject>> screenStack;
};

// The windows above the library.
class LibraryWindow : public MRFWindow {};
class LibraryWindowManager : public MRFWindowManager<LibraryWindowManager> {
 public:
  bool canShowWindows = true;  // until the library closes: what opens then belongs below it
  bool CanShowWindows() const override { return canShowWindows; }

 private:
  std::string_view MyWindowType() const override { return "LibraryWindow"; }
};
