#include "engine/sound/SoundSource.h"

#include "engine/objects/SceneObject.h"

namespace {
// The device runs a little behind the count, and the end of a sound is to be heard.
constexpr double tail = 0.3;
}  // namespace

void SoundSource::Play() {
  if (std::exchange(paused, false) && IsPlaying()) return;
  std::erase_if(playing, [](auto& one) { return one.own; });
  Begin(clip, 1, true);
}

void SoundSource::PlayOnce(SoundClip other, float share) { Begin(other, share, false); }

void SoundSource::Begin(const SoundClip& which, float share, bool own) {
  static uint64_t count = 0;
  if (!which || !IsActiveAndEnabled()) return;
  playing.push_back({++count, which, share, own});
  Sounds::begun.Run(*which);
  Sounds::Add(this);
}

void SoundSource::Pause() { paused = true; }

void SoundSource::Stop() {
  playing.clear();
  paused = false;
}

bool SoundSource::IsPlaying() const {
  return !paused && std::ranges::any_of(playing, [](auto& one) { return !one.Over(); });
}

void SoundSource::Advance(float seconds) {
  if (paused) return;
  for (Playing& one : playing) {
    one.at += seconds * std::max(pitch, 0.f);
    if (loop && one.own && one.Over()) one.at = std::fmod(one.at, one.clip->seconds);
  }
  std::erase_if(playing, [](auto& one) { return one.at >= one.clip->seconds + tail; });
}

void SoundSource::Describe(Members<SoundSource>& m) {
  m.field("clip", &SoundSource::clip)
      .field("volume", &SoundSource::volume)
      .field("pitch", &SoundSource::pitch)
      .field("mute", &SoundSource::mute)
      .field("loop", &SoundSource::loop)
      .handler("Play", &SoundSource::Play)
      .handler("Stop", &SoundSource::Stop);
}

REGISTER(SoundSource, Component);
