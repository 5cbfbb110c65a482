#pragma once

#include "core/singletons/MonoSingleton.h"

enum class MusicType { Menu, Gameplay, None };

class WGMusicController {
 public:
  void Play(MusicType, int /*trackIndex*/) {}
};

enum class ButtonSound { Default, Back, Forward };

class WGSoundController {
 public:
  void PlayButtonSound(ButtonSound = ButtonSound::Default, float /*pitch*/ = 1, float /*volume*/ = 1) {}
};

// Music and sounds.
class WGAudioController : public MonoSingleton<WGAudioController> {
 public:
  WGMusicController musicController;
  WGSoundController soundController;
};
