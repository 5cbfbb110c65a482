#pragma once

#include <string>
#include <vector>

#include "Synth.h"

// Above the bass there is nothing but D E F# A B, which the game's sounds are made of too. The bass alone also has G
// and C, under which those notes still rest well.

// A bar has notes at even steps; a dot goes on with the one before. Bars are parted by "|".
using Bars = const char*;

struct Line {
  const Instrument& instrument;
  double volume, pan;
  Bars notes;
};

struct Section {
  double touch;  // how firmly all is played
  Bars chords;   // Music.cpp knows which there are
  Bars figure;   // how chords are broken: their notes from below; it begins again until the chords are over
  std::vector<Line> lines;
};

struct Piece {
  const char* name;  // "lobby"; those of a sibling title or a minigame lie in its folder
  double barSeconds;
  const Instrument& strings;  // that break the chords
  double figures, padding;    // volumes
  std::vector<Section> sections;
};

// The tunes of a title or minigame, each a loop. A score in scores/ declares them, and that is all.
class Music {
 public:
  Music(std::initializer_list<Piece> pieces);
  static void Play(const std::string& folder);
};
