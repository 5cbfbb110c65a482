/*
 * Waits for the application's deferred ready signal and then prepares levels and books once, while
 * the menu music starts right away.
 */
#include "audio/WGMusicController.h"
#include "books/library/TheLibraryLogic.h"
#include "core/NotificationCenter.h"
#include "core/app/WordApp.h"
#include "core/titles/GameBehavior.h"
#include "levels/QLDataParser.h"

// Starts the lobby: its music, and, once the application is ready, the loading of levels and books.
class WGLaunchSceneManager : public Component {
 public:
  void OnDeferredReady() {
    // The signal can reach this by notification and by the check in Start; the flag lets the first
    // through.
    if (std::exchange(doneThisBefore, true)) return;
    if (App::Title().HasWordLevels()) QLDataParser::Instance();
    TheLibraryLogic::InitializePlayerData();
  }

  static void Describe(Members<WGLaunchSceneManager>& m) {
    m.handler("OnDeferredReady", &WGLaunchSceneManager::OnDeferredReady);
  }

 private:
  void Created() override { NotificationCenter::AddObserver(this, "OnDeferredReady"); }
  void Start() override {
    WGMusicController::Play(MusicType::Menu);
    // Covers a scene that starts after the notification has already gone out.
    if (WordApp::IsDeferredReady()) OnDeferredReady();
  }

  bool doneThisBefore = false;
};
REGISTER(WGLaunchSceneManager, Component);
