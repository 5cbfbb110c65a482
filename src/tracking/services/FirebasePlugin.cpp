#include "tracking/services/FirebasePlugin.h"

#include "device/Analytics.h"
#include "engine/log/Log.h"

// Without the service nobody counts, but the game can still be played.
FirebasePlugin::FirebasePlugin() {
  std::string trouble = AppEvents::Start();
  initialized = trouble.empty();
  if (!initialized) Log::Warning("Could not resolve all Firebase dependencies: " + trouble);
}

void FirebasePlugin::TrackEvent(const std::string& event, Json& /*properties*/) {
  if (!initialized) return;
  AppEvents::Log(Key(event));
  isEventTrackingWorking = true;
}
