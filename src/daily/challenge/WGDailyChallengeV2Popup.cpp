/*
 * Joins the calendar, the two phases and the animals in one window. Created ties them together and
 * listens for new data; Start then brings the day up to date, chooses it and fills the page.
 * Refresh redraws the calendar, whose onDayChosen in turn updates both phases, so a click on a day
 * and new data take the same way. A refused play closes the window and opens another that keeps
 * the chosen day.
 */
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/titles/GameBehavior.h"
#include "daily/WGDailyChallengeManager.h"
#include "daily/challenge/DailyChallengeZooTileAreaUI.h"
#include "daily/challenge/WGDailyChallengeCalendarDisplay.h"
#include "daily/challenge/WGDailyChallengePhaseBtn.h"
#include "economy/store/WGStoreProxy.h"
#include "ui/backkey/DeviceKeypressManager.h"
#include "ui/windows/WGMessagePopup.h"
#include "ui/windows/WGWindowManager.h"

// The daily challenge's own place: the month with its stars, the levels of the chosen day, and the animals.
class WGDailyChallengeV2Popup : public WGWindow {
 public:
  static void Describe(Members<WGDailyChallengeV2Popup>& m) {
    using W = WGDailyChallengeV2Popup;
    m.field("calendar", &W::calendar)
        .field("animals", &W::animals)
        .field("morning", &W::morning)
        .field("evening", &W::evening)
        .field("mainPage", &W::mainPage)
        .field("infoPopup", &W::infoPopup)
        .handler("ClosePopup", &W::ClosePopup)
        .handler("ShowInfo", &W::ShowInfo)
        .handler("OnDailyChallengeDataReady", &W::Refresh)
        .handler("OnDailyChallengeDataUpdate", &W::Refresh);
  }

 private:
  void Created() override {
    WGWindow::Created();
    // The handlers in Describe bear these same names, and both lead to Refresh.
    for (const char* name : {"OnDailyChallengeDataReady", "OnDailyChallengeDataUpdate"})
      NotificationCenter::AddObserver(this, name);
    // Must be set before Refresh runs, because the calendar's Setup calls it each time.
    calendar->onDayChosen = {this, &WGDailyChallengeV2Popup::ShowPhases};
    for (auto& phase : {morning, evening}) {
      phase->onPlay = {this, &WGDailyChallengeV2Popup::CloseWindow};  // two ways out at once would load two scenes
      phase->onRefused = {this, &WGDailyChallengeV2Popup::OnRefused};
    }
  }

  void Start() override {
    WGDailyChallengeManager& manager = *WGDailyChallengeManager::Instance();
    // Comes first, because the choice below takes today from the status that this may renew.
    manager.CheckAndHandleRollover();
    // A window that comes back leaves the manager's choice alone, so the player finds the day for
    // which coins or a connection were missing.
    if (!comesBack) manager.Choose(manager.Status().today);
    ShowInfo(false);
    Refresh();
    // Follows Refresh, so the calendar has its dates when the tooltip looks for a day.
    if (!comesBack && manager.IsTooltipReadyToShow()) calendar->ShowReplayTooltip();
  }

  void Refresh() {
    // The phases need no call of their own here, since Setup reaches ShowPhases through
    // onDayChosen.
    calendar->Setup();
    animals->SetupZooTiles();
  }
  void ShowPhases() {
    morning->UpdateUI();
    evening->UpdateUI();
  }
  void ShowInfo(bool shown) {
    infoPopup->SetActive(shown);
    mainPage->SetActive(!shown);
  }

  // The way back leads out of a level below.
  void Enabled() override {
    WGWindow::Enabled();
    DeviceKeypressManager::AddBackAction({this, &WGDailyChallengeV2Popup::ClosePopup});
  }
  void Disabled() override {
    DeviceKeypressManager::RemoveBackAction({this, &WGDailyChallengeV2Popup::ClosePopup});
    WGWindow::Disabled();
  }
  void ClosePopup() {
    // A second press while the window is closing would otherwise load the lobby again.
    if (IsLeaving()) return;
    CloseWindow();
    if (SceneDictator::IsInGameScene()) App::Title().LoadScene(SceneType::Lobby, false);
  }

  // What is missing comes first, and then this window again.
  void OnRefused(bool connected) {
    CloseWindow();
    if (connected)
      WGStoreProxy::OfferCoins(TrackerPurchasePoints::Menu_DailyChallengeRetry_OOC);
    else
      WGMessagePopup::ShowInternetRequired();
    // The flag is set once the new window exists, so it can be read in Start but not yet in
    // Created. The pointer is null if no window was opened.
    if (auto* again = App::Title().ShowPaneMonolith<WGDailyChallengeV2Popup>(false)) again->comesBack = true;
  }

  bool comesBack = false;  // with the day that was chosen before

  Ref<WGDailyChallengeCalendarDisplay> calendar;
  Ref<DailyChallengeZooTileAreaUI> animals;
  Ref<WGDailyChallengePhaseBtn> morning, evening;
  Ref<SceneObject> mainPage, infoPopup;
};
REGISTER(WGDailyChallengeV2Popup, WGWindow);
