#include "minigames/shell/MinigameAudioController.h"

#include "audio/WGAudioController.h"
#include "engine/storage/Resources.h"
#include "engine/values/Strings.h"
#include "minigames/shell/MinigameManager.h"

namespace {
MinigameAudioController* Sounding() {
  WGAudioController* settings = WGAudioController::Instance();
  return !settings || settings->IsSoundEnabled() ? MinigameAudioController::Instance() : nullptr;
}
}  // namespace

void MinigameAudioController::Start() {
  const std::string& folder = MinigameManager::Instance()->game.folder;
  if (Json sounds = Resources::Json(folder + "/Sounds"); !sounds.IsNull())
    Field<MinigameAudioDefinition>::Read(sounds, own, {});
}

void MinigameAudioController::StartMusic(size_t clip) {
  MinigameAudioController* audio = Instance();
  if (!audio) return;
  const auto& clips = audio->own.musicClips.empty() ? audio->shared.musicClips : audio->own.musicClips;
  if (clip < clips.size()) WGMusicController::PlayGuest(clips[clip]);
}

void MinigameAudioController::PlayButtonSound(size_t clip, float volume) {
  MinigameAudioController* audio = Sounding();
  if (!audio) return;
  const auto& clips =
      clip < audio->own.buttonClickClips.size() ? audio->own.buttonClickClips : audio->shared.buttonClickClips;
  if (clip < clips.size()) audio->soundSource->PlayOnce(clips[clip], volume);
}

void MinigameAudioController::PlayGameSpecificSound(std::string_view id, int clip, float volume) {
  MinigameAudioController* audio = Sounding();
  if (!audio) return;
  const std::vector<SoundClip>& clips = audio->Find(id);
  if (!clips.empty())
    audio->soundSource->PlayOnce(clips[std::min(static_cast<size_t>(clip), clips.size() - 1)], volume);
}

const std::vector<SoundClip>& MinigameAudioController::Find(std::string_view id) const {
  for (const MinigameAudioDefinition* each : {&own, &shared})
    for (auto& [name, clips] : each->gameSpecificClips)
      if (Strings::Lower(name) == Strings::Lower(id)) return clips;
  Log::Error("PlayGameSpecificSound for Sound ID: " + std::string(id) +
             " not found! Please ensure you that you are using the right Sound ID!");
  static const std::vector<SoundClip> none;
  return none;
}

void MinigameAudioDefinition::Describe(Members<MinigameAudioDefinition>& m) {
  m.field("musicClips", &MinigameAudioDefinition::musicClips)
      .field("buttonClickClips", &MinigameAudioDefinition::buttonClickClips)
      .field("gameSpecificClips", &MinigameAudioDefinition::gameSpecificClips);
}

void MinigameAudioController::Describe(Members<MinigameAudioController>& m) {
  m.field("soundSource", &MinigameAudioController::soundSource).field("definition", &MinigameAudioController::shared);
}
REGISTER(MinigameAudioController, Component);
