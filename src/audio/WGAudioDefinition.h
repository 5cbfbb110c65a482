#pragma once

#include "engine/sound/Sounds.h"

// Sounds that all titles have; a title's definition lists them in this order.
enum class GeneralClip {
  LevelComplete,
  ChapterComplete,
  CoinDeposit,
  CoinCollect,
  WordFound,
  WordIncorrect,
  WordExist,
  ExtraWordFound,
  ExtraWordExist,
  UseHint,
  ShuffleWords,
  SelectLevel,
  ShowChapters
};

enum class ButtonClip { Default, Back, Forward };

enum class MusicType { Menu, Gameplay, None };

// By name, such as a step higher for every letter of a word.
using ClipSets = std::map<std::string, std::vector<SoundClip>>;

// All sounds and music of a title, from game/<title>/<title>_AudioDefinition.
struct WGAudioDefinition {
  std::vector<SoundClip> generalClips, buttonClips;
  ClipSets gameSpecificClips;
  std::vector<SoundClip> menuMusic, gameplayMusic;
  bool fadeBetweenTracks = true;

  const std::vector<SoundClip>& Music(MusicType type) const {
    return type == MusicType::Menu ? menuMusic : gameplayMusic;
  }

  static void Describe(Members<WGAudioDefinition>& m) {
    m.field("generalClips", &WGAudioDefinition::generalClips)
        .field("buttonClips", &WGAudioDefinition::buttonClips)
        .field("gameSpecificClips", &WGAudioDefinition::gameSpecificClips)
        .field("menuMusic", &WGAudioDefinition::menuMusic)
        .field("gameplayMusic", &WGAudioDefinition::gameplayMusic)
        .field("fadeBetweenTracks", &WGAudioDefinition::fadeBetweenTracks);
  }
};
