/*
 * Plays one music track at a time, with a fade between tracks where the definition asks for it.
 * The static methods find the controller through WGAudioController and do nothing without it. Want
 * and PlayGuest record what should play and call Change, which starts the routine that fades out,
 * swaps the clip and fades in. Guest, type and track are read after the fade-out, so the latest
 * request counts.
 */
#include "audio/WGMusicController.h"

#include "audio/WGAudioController.h"
#include "engine/storage/Stored.h"
#include "engine/time/Time.h"
#include "engine/values/Random.h"

namespace {
constexpr Stored<bool, EncryptedStore> musicEnabled{"music_enabled", true};
constexpr float fadeSeconds = 1;

WGMusicController* Music() {
  WGAudioController* audio = WGAudioController::Instance();
  return audio ? audio->music.get() : nullptr;
}
}  // namespace

void WGMusicController::Play(MusicType type, int trackIndex) {
  if (auto* present = Music()) present->Want(type, trackIndex);
}

void WGMusicController::PlayRandomMusicTrack(MusicType type) {
  auto* present = Music();
  if (!present || !present->definition) return;
  int count = static_cast<int>(present->definition->Music(type).size());
  present->Want(type, Random::Shared().Range(0, count));
}

void WGMusicController::PlayGuest(const SoundClip& clip) {
  auto* present = Music();
  if (!present || !present->source || !present->definition || !clip || present->guest == clip) return;
  present->guest = clip;
  present->Change();
}

// While a guest clip is set this answers None, although type still remembers the music before it.
MusicType WGMusicController::CurrentType() {
  auto* present = Music();
  return present && !present->guest ? present->type : MusicType::None;
}
int WGMusicController::CurrentTrack() { return Music() ? Music()->track : 0; }

void WGMusicController::Want(MusicType newType, int trackIndex) {
  if (newType == MusicType::None || !source || !definition) return;
  int count = static_cast<int>(definition->Music(newType).size());
  if (count == 0) return;
  // Wraps round the list: index 5 of three tracks gives track 2.
  int newTrack = trackIndex % count;
  // Asking for ordinary music ends the guest. The same track must then be started anew, so the
  // shortcut below applies just when there was no guest.
  bool had = std::exchange(guest, nullptr) != nullptr;
  if (!had && type == newType && track == newTrack && (fadingOut || source->IsPlaying())) return;
  type = newType;
  track = newTrack;
  Change();
}

bool WGMusicController::IsEnabled() const { return musicEnabled; }

void WGMusicController::SetEnabled(bool enabled, bool updateMusic) {
  musicEnabled = enabled;
  if (updateMusic) UpdateSetting();
}

void WGMusicController::ToggleMusic(bool stop) {
  // Acts when the request differs from the present state, so a second stop or a second start does
  // nothing.
  if (!source || stop != source->IsPlaying()) return;
  if (stop)
    source->Pause();  // it goes on from there
  else if (IsEnabled())
    source->Play();
}

void WGMusicController::UpdateSetting() {
  if (!source) return;
  if (IsEnabled()) {
    if (guest || type != MusicType::None) Change();
    return;
  }
  Log::Info("WGMusicController.UpdateSetting :: stop the music");
  source->Stop();
}

// While the old track still fades, what was asked for last takes its place; no second change begins.
void WGMusicController::Change() {
  if (fadingOut) return;
  // Past the fade-out, the old routine may still be raising the volume and would work against the
  // new one.
  if (change) change->Stop();
  change = PlayNewMusic();
}

Routine WGMusicController::PlayNewMusic() {
  bool fades = definition->fadeBetweenTracks;
  fadingOut = true;
  // Volume falls by the share of fadeSeconds that passed: from 1, frames of 0.25 seconds need four
  // steps. Unscaled time keeps the fade going when game time is slowed.
  while (fades && source->IsPlaying() && source->volume > 0) {
    source->volume = std::max(0.f, source->volume - Time::unscaledDelta / fadeSeconds);
    co_await NextFrame();
  }
  fadingOut = false;

  source->Stop();
  source->clip = guest ? guest : definition->Music(type)[static_cast<size_t>(track)];
  // Without fades the volume is 1 at once and the loop at the end does not run.
  source->volume = fades ? 0 : 1;
  if (source->clip)
    Log::Info(std::string("Playing new music (") + (type == MusicType::Menu ? "Menu" : "Gameplay") + ") " +
              source->clip->name);
  // With music switched off the clip is still set, but stays silent.
  if (IsEnabled()) source->Play();
  while (source->volume < 1) {
    co_await NextFrame();
    source->volume = std::min(1.f, source->volume + Time::unscaledDelta / fadeSeconds);
  }
}

void WGMusicController::Start() {
  // Until this has run there is no source, and requests for music are dropped.
  source = object->Get<SoundSource>();
  if (WGAudioController* audio = WGAudioController::Instance()) definition = audio->GetDefinition();
}
REGISTER(WGMusicController, Component);
