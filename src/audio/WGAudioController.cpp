/*
 * Loads the title's audio definition when it is first asked for and keeps it, so later calls
 * return the same object. It also passes music pauses on to the music controller, if there is one.
 */
#include "audio/WGAudioController.h"

#include "core/app/App.h"
#include "engine/storage/Resources.h"
#include "engine/values/EnumNames.h"

const WGAudioDefinition* WGAudioController::GetDefinition() {
  if (definition) return &*definition;
  std::string title(EnumNames::Of(App::Game())), path = "game/" + title + "/" + title + "_AudioDefinition";
  Json found = Resources::Json(path);
  if (!found.IsObject()) {
    Log::Error("Audio Definition not found! Please ensure you have included " + path);
    // A failure is not remembered, so the next call looks again.
    return nullptr;
  }
  Field<WGAudioDefinition>::Read(found, definition.emplace(), {});
  return &*definition;
}

void WGAudioController::ToggleMusic(bool stop) {
  if (music) music->ToggleMusic(stop);
}

void WGAudioController::Describe(Members<WGAudioController>& m) {
  m.field("sound", &WGAudioController::sound).field("music", &WGAudioController::music);
}
REGISTER(WGAudioController, Component);
