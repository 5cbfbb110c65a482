#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "engine/interface/Text.h"
#include "engine/values/Strings.h"
#include "phone/InstalledAppsPlugin.h"
#include "services/siblings/GameIcon.h"
#include "services/siblings/GameOfTheDay.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"
#include "ui/windows/WGWindow.h"

// Shows today's game, and leads to it.
class GameOfTheDayWindowPane : public WGWindow {
 public:
  static void Describe(Members<GameOfTheDayWindowPane>& m) {
    m.field("gameNameLabel", &GameOfTheDayWindowPane::gameNameLabel)
        .field("icon", &GameOfTheDayWindowPane::icon)
        .handler("OnInstallButtonClick", &GameOfTheDayWindowPane::OnInstallButtonClick);
  }

 private:
  void Enabled() override {
    WGWindow::Enabled();
    if (GameOfTheDay::Promotion().IsNull()) GameOfTheDay::IsAvailableAndMustShow();  // it does not greet the player
    promotion = GameOfTheDay::Promotion();
    GameOfTheDay::JustShown();
    gameNameLabel->text = promotion["name"].AsText();
    icon->Load(promotion["asset"].AsText());
    Track(Events::WG_GOTD_Shown);
  }

  void OnInstallButtonClick() {
    Track(Events::WG_GOTD_Clicked);
    CloseWindow();
    InstalledAppsPlugin::OpenApp(std::string(Strings::Trim(promotion["package_name"].AsText())),
                                 "utm_source=gameoftheweek" + App::Configuration().appConfig.gamePathName);
  }

  void Track(const char* event) {
    App::Tracker().Track(event, Json::Object({{"Game Shown", promotion["name"].AsText()}}));
  }

  Ref<Text> gameNameLabel;
  Ref<GameIcon> icon;
  Json promotion;
};
REGISTER(GameOfTheDayWindowPane, WGWindow);
