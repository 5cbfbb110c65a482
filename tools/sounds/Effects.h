#pragma once

#include <string>
#include <vector>

#include "Synth.h"

// All sounds keep to the five notes D E F# A B that the music is made of, so that any of them fits at any moment.
struct Tone {
  const Instrument& instrument;
  double at;  // seconds
  const char* note;
  double volume = 1, pan = 0;
};

struct Breath {
  double seconds = 0, from = 0, to = 0, volume = 0;
};

struct Effect {
  const char* name;  // "star"; those of a sibling title or a minigame lie in its folder: "timbrelle/lifted"
  double seconds;
  double loudness;  // LUFS at the loudest moment; the music lies around -22
  std::vector<Tone> tones;
  double reverb = 0.1;
  Breath breath{};
};

// What a title or minigame lets hear. A score in scores/ declares it, and that is all.
class Effects {
 public:
  Effects(std::initializer_list<Effect> effects);
  static void Play(const std::string& folder);
};
