/*
 * Opens and closes the library and keeps the stack of its screens, the last of which is visible.
 * Show pushes a screen at once if the library is there; otherwise it stores the collection, opens
 * the scene, and Start pushes it. An empty collection name stands for the main screen.
 */
#include "books/room/TheLibraryUI.h"

#include "books/library/TheLibraryLogic.h"
#include "books/room/TheLibraryCollectionScreen.h"
#include "ui/backkey/DeviceKeypressManager.h"
#include "ui/pages/PageScene.h"

void TheLibraryUI::ShowTheLibrary(Action onClose) {
  onCloseAction = std::move(onClose);
  Show({});
  TheLibraryLogic::libraryAccessed++;
}

void TheLibraryUI::ShowTheLibraryCollection(const std::string& collection, bool trackLibraryAccessed) {
  Show(collection);
  // Adds 1 or 0, so moves within the library need not count as visits.
  TheLibraryLogic::libraryAccessed += trackLibraryAccessed;
}

void TheLibraryUI::Show(const std::string& collection) {
  if (Instance()) return Instance()->Push(collection);
  collectionToShow = collection;
  PageScene::Open(SceneType::Library);
}

void TheLibraryUI::Start() { Push(std::exchange(collectionToShow, {})); }
void TheLibraryUI::Enabled() { DeviceKeypressManager::AddBackAction({this, &TheLibraryUI::HandleTheLibraryClose}); }
void TheLibraryUI::Disabled() { DeviceKeypressManager::RemoveBackAction({this, &TheLibraryUI::HandleTheLibraryClose}); }

void TheLibraryUI::Push(const std::string& collection) {
  SceneObject* screen = collection.empty() ? mainScreen.get() : collectionScreen.get();
  if (!screenStack.empty()) screenStack.back()->SetActive(false);
  // There is a single collection screen, so opening another collection from it fills it anew, and
  // the stack never holds more than two entries.
  std::erase(screenStack, screen);  // each is there once
  screenStack.push_back(screen);
  if (!collection.empty()) screen->Get<TheLibraryCollectionScreen>()->Setup(collection);
  screen->SetActive(true);
}

void TheLibraryUI::BackButtonPressed() {
  // The last screen is never popped; going back from it leaves the library.
  if (screenStack.size() < 2) return HandleTheLibraryClose();
  screenStack.back()->SetActive(false);
  screenStack.pop_back();
  screenStack.back()->SetActive(true);
}

void TheLibraryUI::HandleTheLibraryClose() {
  if (Instance()) Instance()->Close();
  // The action is taken out before it runs, so it runs once and may set a new one itself.
  std::exchange(onCloseAction, {})();
}

void TheLibraryUI::ForceTheLibraryClose() {
  // Dropped first, so that no later close runs it.
  onCloseAction = {};
  if (Instance()) Instance()->Close();
}

void TheLibraryUI::Close() {
  if (auto* windows = LibraryWindowManager::Instance()) windows->canShowWindows = false;
  object->Get<PageScene>()->Leave();
}

void TheLibraryUI::Describe(Members<TheLibraryUI>& m) {
  m.field("mainScreen", &TheLibraryUI::mainScreen)
      .field("collectionScreen", &TheLibraryUI::collectionScreen)
      .handler("BackButtonPressed", &TheLibraryUI::BackButtonPressed);
}
REGISTER(TheLibraryUI, Component);
REGISTER(LibraryWindow, MRFWindow);
REGISTER(LibraryWindowManager, WindowQueue);
