// Pages with little on them, and those of features that are gone: their names still open, and lead back.

#include "core/DebugPage.h"
#include "core/app/App.h"
#include "net/JsonApiRequester.h"
#include "player/Player.h"
#include "ui/windows/WindowManager.h"

namespace {
const DebugPage resets("Resets", [](DebugEntries& entries) {
  entries.Group("Friend Inviter").Press("Reset Invites", [] {
    App::ApiRequester().DoPost("/api/word/resets/" + UrlEscape(App::Player().id) + "/recruits", {}, {});
  });
});

const DebugPage plugins("PluginTracker", [](DebugEntries& entries) {
  entries.Named("Plugin Tracker").Group("Plugin Tracker").Press("Log Gitlog", [] {
    Log::Info("Github Log\n\n");  // a desktop's build knows none
  });
});

const DebugPage leagues("Leagues", [](DebugEntries& entries) { entries.Named("Leagues Hacks"); });

void NoEntries(DebugEntries&) {}
const DebugPage ambassador("Ambassador", NoEntries), clubs("BYOC", NoEntries), achievements("Achievements", NoEntries),
    goals("DailyGoals", NoEntries), lobby("Lobby", NoEntries), reels("ReelCheats", NoEntries),
    chance("RNGGod", NoEntries), sampling("Sampling", NoEntries), tweaks("UITweaks", NoEntries);
}  // namespace
