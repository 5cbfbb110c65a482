#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/titles/GameBehavior.h"
#include "engine/interface/Text.h"
#include "engine/time/Time.h"
#include "engine/values/Random.h"
#include "net/NetworkConnectivityPinger.h"
#include "net/ServerHandler.h"
#include "player/Player.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIManager.h"
#include "ui/Localization.h"
#include "ui/buttons/WGConnectionlessPopupButton.h"
#include "ui/pages/PageScene.h"
#include "ui/windows/WGWindow.h"

// The way up to the hill, with something to read until it can be seen. It stays behind the leagues, so that no other
// window comes meanwhile.
class WGLeaguesLoadingPopup : public WGWindow {
 public:
  static void Describe(Members<WGLeaguesLoadingPopup>& m) {
    using W = WGLeaguesLoadingPopup;
    m.field("hintText", &W::hintText)
        .field("picture", &W::picture)
        .handler("DisplayLeaguesErrorPopup", &W::Fail)
        .handler("OnNetworkConnectivityResponse", &W::OnNetworkConnectivityResponse);
  }

 private:
  static constexpr float leastSeconds = 3, mostSeconds = 20;

  void Start() override {
    for (const char* news : {"DisplayLeaguesErrorPopup", "OnNetworkConnectivityResponse"})
      NotificationCenter::AddObserver(this, news);
    SceneDictator::Instance()->onSceneUnloaded.Add(this, &WGLeaguesLoadingPopup::OnSceneUnloaded);
    const auto hints = App::Title().LeagueHints();
    hintText->text = hints[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(hints.size())))].Localized();
    IgnoreBack();
    Load();
  }

  Routine Load() {
    LeaguesManager& leagues = *LeaguesManager::Instance();
    if (auto* pinger = NetworkConnectivityPinger::Instance()) pinger->Ping();  // what it told last is old
    // A single answer may get lost. Whether there is a connection the ping tells.
    for (float waited = 0; waited < leastSeconds || !LeaguesManager::InitialResponseSuccess(); waited += 0.5f) {
      if (waited >= mostSeconds) {
        Fail();
        co_return;
      }
      // Whoever has begun without a connection has no number yet.
      if (App::Player().id == Player::noServerId) ServerHandler::Instance()->RequestDataFlush();
      if (!LeaguesManager::InitialResponseSuccess()) leagues.RequestInitialData();
      co_await Seconds(0.5f);
    }
    loaded = true;
    PageScene::Open(SceneType::Leagues);
    co_await Seconds(1);
    picture->SetActive(false);
  }

  void OnNetworkConnectivityResponse() {
    if (!NetworkConnectivityPinger::Connected()) Fail();
  }
  // What is here already can be looked at even if a single request has failed.
  void Fail() {
    if (loaded || IsLeaving() || (LeaguesManager::InitialResponseSuccess() && NetworkConnectivityPinger::Connected()))
      return;
    auto* message = WGMessagePopup::Show(
        wasConnected ? LeaguesUIManager::ConnectionLost() : WGMessagePopup::InternetRequired(), true);
    // The window that has led here comes back after the message, not before it.
    if (message) message->object->Get<MRFWindow>()->Action_OnClose = std::exchange(Action_OnClose, {});
    CloseWindow();
  }
  void OnSceneUnloaded(SceneType type) {
    if (type == SceneType::Leagues) CloseWindow();
  }

  Ref<Text> hintText;
  Ref<SceneObject> picture;
  const bool wasConnected = NetworkConnectivityPinger::Connected();
  bool loaded = false;
};
REGISTER(WGLeaguesLoadingPopup, WGWindow);

static const PopupAction button(WGConnectionlessType::LEAGUES, [] { LeaguesUIManager::Open(); });
