#pragma once

#include "audio/WGAudioDefinition.h"
#include "engine/sound/SoundSource.h"

// One track at a time: one for menus, others for levels. A change lets the old one fade away first.
class WGMusicController : public Component {
 public:
  // Nothing happens without a controller, nor where that track plays already.
  static void Play(MusicType type, int trackIndex = 0);
  static void PlayRandomMusicTrack(MusicType type);
  static void PlayGuest(const SoundClip& clip);  // none of the title's: a minigame's, until the next Play
  // Those asked for last, also while the track before them still fades. A guest is of no type.
  static MusicType CurrentType();
  static int CurrentTrack();

  bool IsPlaying() const { return source && source->IsPlaying(); }
  bool IsEnabled() const;
  void SetEnabled(bool enabled, bool updateMusic);  // remembered for all titles
  void ToggleMusic(bool stop);

 private:
  void Start() override;
  void Want(MusicType newType, int trackIndex);
  void UpdateSetting();
  void Change();
  Routine PlayNewMusic();

  Ref<SoundSource> source;
  const WGAudioDefinition* definition = nullptr;
  MusicType type = MusicType::None;
  int track = 0;
  SoundClip guest;
  bool fadingOut = false;
  std::optional<Routine> change;
};
