/*
 * Builds two pages, one with the latest log lines and one describing the app, its build and its
 * SDKs.
 */
#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "debug/Build.h"
#include "debug/LoggerListener.h"
#include "device/DeviceIdPlugin.h"
#include "phone/PluginsConfig.h"
#include "player/Player.h"

static const DebugPage logPage("Log", [](DebugEntries& entries) {
  entries.Group("Latest lines, newest first").Show("", LoggerListener::Latest);
});

static const DebugPage systemPage("System", [](DebugEntries& entries) {
  // Refers to the app's own configuration, so the readings below see its values and not a copy.
  const ApplicationConfig& config = App::Configuration().appConfig;
  entries.Group("App Config");
  entries.Show("Game", [&] { return config.gameName; });
  entries.Show("Built", Build::Time);
  entries.Show("ENV", [&] { return std::string(config.Environment()); });
  entries.Show("Branch", Build::Branch);
  entries.Show("Client", DeviceIdPlugin::GetClientVersion);
  entries.Show("Bucket", [] { return App::Player().playerBucket; });

  entries.Group("SDK Versions", 100).Show("Helpshift SDK", [] { return "5.3.2"; });
  // The version is turned to text now and copied into the function, which no longer needs the
  // loop's element when it runs.
  for (auto& [name, version] : PluginsConfig::Versions().Members())
    entries.Show(name, [text = version.ToText()] { return text; });
});
