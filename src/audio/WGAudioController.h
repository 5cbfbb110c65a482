#pragma once

#include "audio/WGMusicController.h"
#include "audio/WGSoundController.h"
#include "core/singletons/MonoSingleton.h"

// Music and sounds, which go on from scene to scene. To play one, ask WGSoundController or WGMusicController.
class WGAudioController : public MonoSingleton<WGAudioController> {
 public:
  Ref<WGSoundController> sound;
  Ref<WGMusicController> music;

  const WGAudioDefinition* GetDefinition();  // the title's; none, with an error in the log, when it has none
  bool IsSoundEnabled() const { return sound && sound->IsEnabled(); }
  bool IsMusicEnabled() const { return music && music->IsEnabled(); }
  bool IsMusicPlaying() const { return music && music->IsPlaying(); }
  void ToggleMusic(bool stop);  // stops it for a while, as for an advert, or lets it begin again

  static void Describe(Members<WGAudioController>& m);

 private:
  std::optional<WGAudioDefinition> definition;
};
