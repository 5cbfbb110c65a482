#pragma once

#include "audio/WGAudioDefinition.h"
#include "engine/sound/SoundSource.h"

// Plays the title's sounds. Whoever wants one calls Play; where there is no controller or no such clip, nothing is
// heard.
class WGSoundController : public Component {
 public:
  static void Play(GeneralClip clip);
  static void Play(ButtonClip clip, float pitch = 1, float volume = 1);
  static void Play(std::string_view id, int clipIndex = 0);  // of the title's own sets, in any letter case
  static void PlayRandom(std::string_view id);

  bool IsEnabled() const;
  void SetEnabled(bool enabled, bool isTracking);  // remembered for all titles
  bool IsSoundPlaying() const;

 private:
  void Start() override;
  void UpdateSetting();
  void PlayOnce(const SoundClip& clip, float pitch = 1, float volume = 1);
  SoundClip Find(GeneralClip clip) const;
  const std::vector<SoundClip>* FindSet(std::string_view id) const;

  Ref<SoundSource> oneShotSource;
  const WGAudioDefinition* definition = nullptr;
};
