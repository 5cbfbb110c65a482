/*
 * On a company device Start hooks the log and brings in the developers' tools; elsewhere it
 * destroys its own object and does nothing more. LateUpdate watches the screenshot key. The slow
 * jobs are routines that give control back at each co_await, so the game goes on while memory
 * fills up or the count-down runs.
 */
#include "debug/DebugPanelInstantiator.h"

#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/config/CompanyDevices.h"
#include "debug/LoggerListener.h"
#include "debug/overlays/DebugMessageDisplay.h"
#include "engine/app/Options.h"
#include "engine/drawing/Screen.h"
#include "engine/objects/Templates.h"
#include "engine/time/DeviceClock.h"
#include "services/reminders/WGGenericNotificationsManager.h"

void DebugPanelInstantiator::Start() {
  if (!CompanyDevices::Instance().CompanyDevice()) return object->Destroy();
  LoggerListener::RegisterForLogs();
  for (const char* tool : {"ui/debug/DebugPanel", "ui/debug/Clock"}) Templates::Load(tool)->Instantiate(object);
  Templates::Load("ui/debug/Banner")->Instantiate();  // there is one for the whole run
}

void DebugPanelInstantiator::LateUpdate() {
  if (Keys::WasPressed(screenshot)) SaveScreenshot();
}

void DebugPanelInstantiator::SaveScreenshot() {
  std::filesystem::path folder = Options::current.pictures.empty() ? "pictures" : Options::current.pictures;
  // With an error code given, a folder that can't be made doesn't throw; only a picture that Save
  // reports as written is logged.
  std::error_code error;
  std::filesystem::create_directories(folder, error);
  std::string file = "Screenshot--" + App::Configuration().appConfig.gamePathName + "-" +
                     DeviceClock::LocalNow().ToText("yyyy-MM-dd_hh-mm-ss-tt") + ".png";
  if (Screen::Save(folder / file)) Log::Info("Captured screenshot " + file);
}

// One at a time, and no more than a phone can bear.
void DebugPanelInstantiator::StartBloatTheMemory() {
  // Pieces are only ever added, so another call does nothing, whether the routine is still running
  // or has ended.
  if (wastedMemory.empty()) BloatTheMemory();
}

Routine DebugPanelInstantiator::BloatTheMemory() {
  // One piece of 1 MiB every half second comes to 512 MiB after a little over four minutes. The
  // pieces are held as long as this object exists.
  constexpr size_t piece = 1024 * 1024, most = 512;
  while (wastedMemory.size() < most) {
    wastedMemory.push_back(std::make_unique<char[]>(piece));
    std::fill_n(wastedMemory.back().get(), piece, char(1));  // memory that nobody has written to costs nothing
    co_await RealSeconds(0.5f);
  }
}

void DebugPanelInstantiator::StartSendingAllNofis() {
  using Reminders = WGGenericNotificationsManager;
  Reminders::SendLevelAnwserNotification("HACK", true);
  Reminders::SendDailyChallengeMorningReminder(0, true);
  Reminders::SendDailyChallengeEveningReminder(0, true);
  Reminders::SendPostAdNotification(true);
  Reminders::SendDailyBonusNotification(true);
  Reminders::SendEngagementNotifications(true);
  AllReminders::Run();
}

void DebugPanelInstantiator::StartExitApp() {
  DebugMessageDisplay::DisplayMessage("Player Reset. Game will exit in 3 seconds...", 4);
  ExitApp();
}

Routine DebugPanelInstantiator::ExitApp() {
  // Logs 3, 2, 1 and 0 with a second after each, so Quit comes after about four seconds.
  for (int left = 3; left >= 0; left--) {
    Log::Info("Exiting App in " + std::to_string(left));
    co_await RealSeconds(1);
  }
  App::Quit();
}

void DebugPanelInstantiator::Describe(Members<DebugPanelInstantiator>& m) {
  m.field("screenshot", &DebugPanelInstantiator::screenshot);
}
REGISTER(DebugPanelInstantiator, Component);
