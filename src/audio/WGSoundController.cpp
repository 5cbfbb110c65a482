#include "audio/WGSoundController.h"

#include "audio/WGAudioController.h"
#include "engine/storage/Stored.h"
#include "engine/values/Random.h"
#include "tracking/TrackerManager.h"

namespace {
constexpr Stored<bool, EncryptedStore> soundEnabled{"sound_enabled", true};

WGSoundController* Sound() {
  WGAudioController* audio = WGAudioController::Instance();
  return audio ? audio->sound.get() : nullptr;
}

template <class Index>
SoundClip At(const std::vector<SoundClip>& clips, Index index) {
  auto place = static_cast<size_t>(index);
  return place < clips.size() ? clips[place] : nullptr;
}
}  // namespace

void WGSoundController::Play(GeneralClip clip) {
  if (auto* present = Sound()) present->PlayOnce(present->Find(clip));
}

void WGSoundController::Play(ButtonClip clip, float pitch, float volume) {
  auto* present = Sound();
  if (present && present->definition) present->PlayOnce(At(present->definition->buttonClips, clip), pitch, volume);
}

void WGSoundController::Play(std::string_view id, int clipIndex) {
  auto* present = Sound();
  if (auto* set = present ? present->FindSet(id) : nullptr) present->PlayOnce(At(*set, clipIndex));
}

void WGSoundController::PlayRandom(std::string_view id) {
  auto* present = Sound();
  auto* set = present ? present->FindSet(id) : nullptr;
  if (set && !set->empty()) present->PlayOnce(At(*set, Random::Shared().Range(0, static_cast<int>(set->size()))));
}

// Pitch and volume hold for all that the source plays: the last sound decides.
void WGSoundController::PlayOnce(const SoundClip& clip, float pitch, float volume) {
  if (!clip || !oneShotSource) return;
  oneShotSource->pitch = pitch;
  oneShotSource->volume = volume;
  oneShotSource->PlayOnce(clip);
}

SoundClip WGSoundController::Find(GeneralClip clip) const {
  return definition ? At(definition->generalClips, clip) : nullptr;
}

const std::vector<SoundClip>* WGSoundController::FindSet(std::string_view id) const {
  if (!definition) return nullptr;
  for (auto& [name, clips] : definition->gameSpecificClips)
    if (Strings::Lower(name) == Strings::Lower(id)) return &clips;
  Log::Error("PlayGameSpecificSound for Sound ID: " + std::string(id) +
             " not found! Please ensure you that you are using the right Sound ID!");
  return nullptr;
}

bool WGSoundController::IsEnabled() const { return soundEnabled; }

void WGSoundController::SetEnabled(bool enabled, bool isTracking) {
  if (isTracking) TrackerManager::Instance().Track(enabled ? "sound_on" : "sound_off", Json::Object());
  soundEnabled = enabled;
  UpdateSetting();
}

bool WGSoundController::IsSoundPlaying() const { return oneShotSource && oneShotSource->IsPlaying(); }

void WGSoundController::UpdateSetting() {
  if (oneShotSource) oneShotSource->mute = !IsEnabled();
}

void WGSoundController::Start() {
  oneShotSource = object->Get<SoundSource>();
  if (WGAudioController* audio = WGAudioController::Instance()) definition = audio->GetDefinition();
  UpdateSetting();
}
REGISTER(WGSoundController, Component);
