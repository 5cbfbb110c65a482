#pragma once

#include "engine/objects/Component.h"
#include "engine/sound/Sounds.h"

// Plays its own clip, and any number of others once beside it; volume, pitch and mute hold for all of them and may
// change every frame. Switching its object off stops them.
class SoundSource : public Component {
 public:
  SoundClip clip;
  float volume = 1;   // 0 to 1
  float pitch = 1;    // also the speed
  bool mute = false;  // silent, but running on
  bool loop = false;  // its own clip

  void Play();  // from the beginning, or on from a pause
  void PlayOnce(SoundClip other, float share = 1);
  void Pause();
  void Stop();
  bool IsPlaying() const;

  static void Describe(Members<SoundSource>& m);

 private:
  void Disabled() override { Stop(); }

  friend class Sounds;
  struct Playing {
    uint64_t number;
    SoundClip clip;
    float share;
    bool own;
    double at = 0;
    bool Over() const { return at >= clip->seconds; }
  };
  void Begin(const SoundClip& which, float share, bool own);
  void Advance(float seconds);

  std::vector<Playing> playing;
  bool paused = false;
};
