#include "Music.h"

#include <cmath>
#include <map>
#include <sstream>
#include <thread>

#include "Synth.h"

// Four pieces to think to: unhurried, in one key, each with a tune that leaves room. Each is a loop of over two
// minutes.
//
// Above the bass there is nothing but D E F# A B, which the game's sounds are made of too. The bass alone also has G
// and C, under which those notes still rest well.
namespace {
// A bar has notes at even steps; a dot goes on with the one before. Bars are parted by "|".
using Bars = const char*;

struct Line {
  const Instrument& instrument;
  double volume, pan;
  Bars notes;
};

struct Section {
  double touch;  // how firmly all is played
  Bars chords;
  Bars figure;  // how chords are broken: their notes from below; it begins again until the chords are over
  std::vector<Line> lines;
};

struct Piece {
  const char* name;
  double barSeconds;
  const Instrument& strings;  // that break the chords
  double figures, padding;    // volumes
  std::vector<Section> sections;
};

// The bass, then what lies above it, the lowest first.
const std::map<std::string, std::vector<const char*>> chordNotes = {
    {"D", {"D2", "F#3", "A3", "D4", "E4"}},   {"D/F#", {"F#2", "D3", "A3", "D4", "E4"}},
    {"G", {"G2", "D3", "B3", "D4", "F#4"}},   {"Bm", {"B2", "F#3", "A3", "D4", "F#4"}},
    {"Em", {"E2", "D3", "B3", "E4", "F#4"}},  {"A", {"A2", "E3", "A3", "B3", "E4"}},
    {"Asus", {"A2", "E3", "A3", "D4", "E4"}}, {"C", {"C3", "E3", "A3", "D4", "E4"}},
};

// The tune asks, and the second time answers itself.
constexpr Bars welcome =
    "A4 . D5 . E5 F#5 . .|F#5 . E5 . D5 . B4 .|B4 . D5 . E5 D5 . .|E5 . . . . . . .|"
    "A4 . D5 . E5 F#5 . .|A5 . F#5 . E5 . D5 .|E5 . . D5 B4 . A4 .|D5 . . . . . . .";
constexpr Bars welcomeChords = "D|Bm|G|A|D|G|Asus|D";
constexpr Bars rolling = "1 2 3 4 3 2 3 2|1 2 3 4 3 2 3 2|1 2 3 4 3 2 3 2|1 2 3 4 . 3 . 2";

constexpr Bars ripples =
    "A4 . . . D5 . . .|.|B4 . . . D5 . . .|.|"
    "F#4 . . . B4 . . .|.|E4 . . . A4 . . .|.";
constexpr Bars echoes = ".|. . A5 . . F#5 . .|.|. . F#5 . . E5 . .|.|. . D5 . . F#5 . .|.|. . B5 . . A5 . .";
constexpr Bars wide = "1 . 3 . 4 . 3 .|1 . 3 . 2 . . .";

constexpr Bars swing =
    "B4 . . D5 . E5|F#5 . . . . .|E5 . . D5 . B4|A4 . . . . .|"
    "B4 . . D5 . E5|F#5 . . A5 . .|E5 . . . . .|.";
constexpr Bars swingHome =
    "B4 . . D5 . E5|A5 . . F#5 . .|E5 . . D5 . B4|D5 . . . . .|"
    "B4 . . D5 . .|E5 . . B4 . .|D5 . . . . .|.";
constexpr Bars swingChords = "G|D/F#|Em|D|G|D/F#|Asus|A", swingHomeChords = "G|D/F#|Em|Bm|G|Asus|D|D";
constexpr Bars rocking = "1 2 3 4 3 2|1 2 3 4 3 2|1 2 3 4 3 2|1 2 3 . 2 .";

constexpr Bars evening =
    "F#4 . . . . . D4 .|B4 . . . A4 . . .|F#4 . . . . . E4 .|E4 . . . . . . .|"
    "F#4 . . . . . D4 .|B4 . . . D5 . . .|B4 . . . . . A4 .|A4 . . . . . . .";
constexpr Bars eveningChords = "Bm|G|D|A|Bm|G|Em|A";
constexpr Bars slow = "1 . 2 3 . 4 3 .|1 . 2 3 . 2 . .";

const Piece pieces[] = {
    {"lobby",
     3.1,
     feltPiano,
     0.34,
     0.045,
     {{0.85, "D|G|D|G", rolling, {{vibraphone, 0.16, -0.4, ".|.|.|. . . . A5 . F#5 ."}}},
      {0.92, welcomeChords, rolling, {{kalimba, 0.64, 0.15, welcome}}},
      {1,
       welcomeChords,
       rolling,
       {{kalimba, 0.64, 0.15, welcome}, {vibraphone, 0.2, -0.4, ".|.|.|. . . . B5 . A5 .|.|.|.|. . . . F#5 . A5 ."}}},
      {0.95,
       "Bm|D/F#|G|D|Em|Bm|G|Asus",
       "1 . 2 3 4 . 3 2",
       {{feltPiano, 0.4, 0.1,
         "F#5 . . . . . D5 .|A5 . . . F#5 . . .|B5 . . A5 . . F#5 .|A5 . . . . . . .|"
         "E5 . . . . . D5 .|F#5 . . . D5 . . .|B4 . . D5 . . E5 .|E5 . . . . . . ."}}},
      {1,
       "D|Bm|G|A|D|G|Asus|Bm",
       rolling,
       {{vibraphone, 0.38, 0.15, welcome}, {kalimba, 0.28, -0.4, ".|.|.|. . A4 . B4 . . .|.|.|.|. . . . F#4 . A4 ."}}},
      {0.88, "G|D/F#|Em|Asus", "1 2 3 4 3 2 3 2|1 . 2 . 3 . 2 .", {{kalimba, 0.54, 0.15, "B4 . D5 . E5 D5 . .|A4"}}}}},

    // Calm: long chords, and a kalimba that answers itself from the other side.
    {"level_1",
     4,
     feltPiano,
     0.22,
     0.075,
     {{0.88, "D|D|G|G|Bm|Bm|A|A", wide, {{kalimba, 0.56, -0.35, ripples}, {kalimba, 0.3, 0.45, echoes}}},
      {0.95,
       "D|D/F#|G|G|Em|Em|A|Asus",
       wide,
       {{kalimba, 0.56, -0.35,
         "A4 . . . D5 . E5 .|F#5|B4 . . . D5 . E5 .|D5|B4 . . . E5 . F#5 .|E5|A4 . . . B4 . D5 .|E5"},
        {kalimba, 0.3, 0.45, ".|. . . . . A5 . .|.|. . . . . F#5 . .|.|. . . . B5 . A5 .|.|. . . . . . A5 ."}}},
      {1,
       "G|A|Bm|Bm|G|Asus|D|D",
       "1 . 2 3 . 4 . 3",
       {{feltPiano, 0.34, 0.1,
         "D5 . . . . B4 . .|E5 . . . . A4 . .|F#5 . . . . E5 . .|D5|"
         "B4 . . . . D5 . .|E5 . . . . F#5 . .|A5 . . . . F#5 . .|D5"}}},
      {0.92, "D|D|G|G|Bm|Bm|A|A", wide, {{vibraphone, 0.36, -0.35, ripples}, {kalimba, 0.3, 0.45, echoes}}},
      {0.85,
       "G|Asus|D|D",
       "1 . 3 . 4 . 3 .|1 . 2 . 3 . . .",
       {{kalimba, 0.5, -0.2, "B4 . . . D5 . . .|E5 . . . A4 . . .|D5"}}}}},

    // Warm: a guitar rocks in threes.
    {"level_2",
     2.7,
     guitar,
     0.36,
     0.04,
     {{0.88, "G|D/F#|G|A", rocking, {}},
      {0.94, swingChords, rocking, {{kalimba, 0.66, 0.25, swing}}},
      {1, swingHomeChords, rocking, {{kalimba, 0.66, 0.25, swingHome}}},
      {0.94,
       "Bm|D/F#|G|D|Bm|D/F#|G|Asus",
       "1 . 3 4 . 3|1 . 3 2 . .",
       {{feltPiano, 0.38, -0.15,
         "F#5 . E5 D5 . .|A4|B4 . D5 E5 . .|D5|F#5 . E5 D5 . .|A5 . . F#5 . .|E5 . D5 B4 . .|E5"}}},
      {0.97,
       swingChords,
       rocking,
       {{vibraphone, 0.4, 0.25, swing}, {kalimba, 0.28, -0.4, ".|. . . A5 . .|.|. . . D5 . E5|.|.|. . . B4 . D5|E5"}}},
      {1,
       swingHomeChords,
       rocking,
       {{kalimba, 0.66, 0.25, swingHome}, {vibraphone, 0.16, -0.4, ".|.|.|. . . A5 . F#5"}}},
      {0.88,
       "G|D/F#|G|D|Em|Asus",
       "1 2 3 4 3 2|1 . 2 3 . .",
       {{kalimba, 0.54, 0.25, ".|. . . A4 . .|B4 . . D5 . .|A4"}}}}},

    // Evening: the piano itself sings, low and slow.
    {"level_3",
     3.6,
     feltPiano,
     0.2,
     0.065,
     {{0.85, "Bm|G|Bm|G", slow, {{vibraphone, 0.13, -0.45, ".|. . . . . . F#5 .|.|. . . . B5 . A5 ."}}},
      {0.92, eveningChords, slow, {{feltPiano, 0.38, 0.1, evening}}},
      {1,
       "G|D/F#|Em|Bm|C|G|Asus|A",
       slow,
       {{feltPiano, 0.38, 0.1,
         "D5 . . . B4 . . .|A4 . . . F#4 . . .|E4 . . . B4 . . .|F#4|"
         "E5 . . . D5 . . .|B4 . . . D5 . . .|E5|. . . . B4 . A4 ."}}},
      {0.96,
       eveningChords,
       slow,
       {{feltPiano, 0.38, 0.1, evening},
        {vibraphone, 0.15, -0.45, ".|. . . . . . F#5 .|.|. . . . B5 . A5 .|.|. . . . . . F#5 .|.|. . . . B5 . E5 ."}}},
      {0.9,
       "G|D/F#|C|G|Em|Asus|Bm|Bm",
       "1 . 2 . 3 . 2 .",
       {{vibraphone, 0.32, 0.1,
         "D5 . . . B4 . . .|A4 . . . F#4 . . .|E5 . . . D5 . . .|B4|E4 . . . B4 . . .|A4 . . . E4 . . .|F#4"}}},
      {0.85, "G|Asus|Bm|A", slow, {{feltPiano, 0.34, 0.1, "B4 . . . D5 . . .|E5 . . . . . D5 .|F#4"}}}}},
};

std::vector<std::string> Split(const std::string& text, char between) {
  std::vector<std::string> parts;
  std::istringstream stream(text);
  for (std::string part; std::getline(stream, part, between);) parts.push_back(part);
  return parts;
}

// Each note of a bar with its beginning in seconds.
template <class Play>
void ReadBar(const std::string& bar, double seconds, Play play) {
  std::vector<std::string> steps = Split(bar, ' ');
  double length = seconds / static_cast<double>(steps.size());
  for (size_t i = 0; i < steps.size(); i++)
    if (steps[i] != ".") play(steps[i], static_cast<double>(i) * length);
}

class Player {
 public:
  explicit Player(const Piece& piece) : piece(piece), bar(piece.barSeconds), recording(bar * CountBars(), true) {}

  void Play(const std::string& path) {
    double begin = 0;
    for (const Section& section : piece.sections) {
      std::vector<std::string> chords = Split(section.chords, '|');
      Accompany(section, chords, begin);
      for (const Line& line : section.lines) Sing(line, section.touch, begin);
      begin += bar * static_cast<double>(chords.size());
    }
    recording.Reverb(0.16, 2.4);
    recording.Soften(9000);
    recording.SetLoudness(-22);
    recording.Save(path);
  }

 private:
  double CountBars() const {
    size_t count = 0;
    for (const Section& section : piece.sections) count += Split(section.chords, '|').size();
    return static_cast<double>(count);
  }

  void Accompany(const Section& section, const std::vector<std::string>& chords, double begin) {
    std::vector<std::string> figure = Split(section.figure, '|');
    for (size_t i = 0; i < chords.size(); i++, begin += bar) {
      auto& notes = chordNotes.at(chords[i]);
      recording.Note(bass, begin, Frequency(notes[0]), bar * 0.95, piece.figures * 0.6 * section.touch);
      for (size_t k = 1; k < notes.size(); k++)
        recording.Note(pad, begin - 0.4, Frequency(notes[k]), bar, piece.padding * section.touch,
                       static_cast<double>(k) * 0.4 - 1);
      ReadBar(figure[i % figure.size()], bar, [&](const std::string& which, double at) {
        double touch = section.touch * (at == 0 ? 1 : 0.86 + 0.08 * Loosely());
        recording.Note(piece.strings, begin + at + 0.008 * Loosely(), Frequency(notes[which[0] - '0']), bar * 0.5,
                       piece.figures, -0.25, touch);
      });
    }
  }

  // A phrase of four bars swells and sinks a little.
  void Sing(const Line& line, double firmness, double begin) {
    std::vector<std::string> bars = Split(line.notes, '|');
    for (size_t i = 0; i < bars.size(); i++, begin += bar)
      ReadBar(bars[i], bar, [&](const std::string& note, double at) {
        double phrase = (static_cast<double>(i % 4) + at / bar) / 4;
        double touch = firmness * (0.88 + 0.12 * std::sin(phrase * 3.1) + 0.04 * Loosely());
        recording.Note(line.instrument, begin + at + 0.012 * Loosely(), Frequency(note), bar * 0.7, line.volume,
                       line.pan, touch);
      });
  }

  // Hands are never quite on time nor quite even.
  double Loosely() { return std::sin(static_cast<double>(++count) * 12.9898); }

  const Piece& piece;
  double bar;
  Recording recording;
  size_t count = 0;
};
}  // namespace

void MakeMusic(const std::string& folder) {
  std::vector<std::thread> players;
  for (const Piece& piece : pieces)
    players.emplace_back([&] { Player(piece).Play(folder + "/" + piece.name + ".ogg"); });
  for (std::thread& player : players) player.join();
}
