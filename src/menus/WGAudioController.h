#pragma once

#include "core/singletons/MonoSingleton.h"

enum class MusicType { Menu, Gameplay, None };

class WGMusicController {
 public:
  void Play(MusicType, int /*trackIndex*/) {}
};

// Music and sounds.
class WGAudioController : public MonoSingleton<WGAudioController> {
 public:
  WGMusicController musicController;
};
