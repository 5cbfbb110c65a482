#pragma once

#include "audio/WGAudioDefinition.h"
#include "core/singletons/MonoSingleton.h"
#include "engine/sound/SoundSource.h"

// What can be heard in minigames: "Sounds.json" in the game's own folder, and for all that it lacks the shell's.
struct MinigameAudioDefinition {
  std::vector<SoundClip> musicClips, buttonClickClips;
  ClipSets gameSpecificClips;

  static void Describe(Members<MinigameAudioDefinition>& m);
};

// The sounds of a visit to a minigame, and its music, which takes the place of the main game's until the lobby begins
// that again. Where no minigame runs nothing is heard.
class MinigameAudioController : public MonoSingleton<MinigameAudioController> {
 public:
  static void StartMusic(size_t clip = 0);
  static void PlayButtonSound(size_t clip = 0, float volume = 1);
  // In any letter case. Past the last clip of a set that one is heard again.
  static void PlayGameSpecificSound(std::string_view id, int clip = 0, float volume = 1);

  static void Describe(Members<MinigameAudioController>& m);

 private:
  void Start() override;
  const std::vector<SoundClip>& Find(std::string_view id) const;

  Ref<SoundSource> soundSource;
  MinigameAudioDefinition own, shared;
};
