#include "Music.h"

#include <cmath>
#include <map>
#include <sstream>
#include <thread>

#include "Synth.h"

// Four pieces to think to: unhurried, in one key, with a melody that leaves room. Each is a loop.
namespace {
using Bars = std::vector<const char*>;

struct Voice {
  const Instrument& instrument;
  double volume, pan;
  Bars bars;  // notes at even steps of a bar; a dot goes on with the one before
};

struct Piece {
  const char* name;
  double barSeconds;
  Bars chords;
  const char* pattern;  // how the piano breaks a chord: its notes from below, at even steps
  double piano, padding;
  std::vector<Voice> voices;
};

// From below: the bass, then what the piano breaks, the lowest first.
const std::map<std::string, std::vector<const char*>> chordNotes = {
    {"D", {"D2", "F#3", "A3", "D4", "E4"}},  {"D/F#", {"F#2", "D3", "A3", "D4", "E4"}},
    {"G", {"G2", "D3", "B3", "D4", "F#4"}},  {"Bm", {"B2", "F#3", "A3", "D4", "F#4"}},
    {"Em", {"E2", "G3", "B3", "D4", "F#4"}}, {"A", {"A2", "E3", "A3", "B3", "D4"}},
    {"A7", {"A2", "E3", "A3", "C#4", "E4"}}, {"F#m", {"F#2", "C#3", "A3", "C#4", "E4"}},
};

const Piece pieces[] = {
    {"lobby",
     3.2,
     {"D",  "Bm", "G",  "A", "D", "Bm", "G", "A", "Em", "G",  "D/F#", "A",
      "Em", "G",  "Bm", "A", "D", "Bm", "G", "A", "G",  "A7", "D",    "D"},
     "1 2 3 4 3 2 3 2",
     0.34,
     0.05,
     {{kalimba,
       0.5,
       0.15,
       {".",
        ".",
        ".",
        ".",
        "F#5 . . E5 . . D5 .",
        "A4 . . . B4 . D5 .",
        "E5 . . D5 . . B4 .",
        "A4 . . . . . . .",
        "B4 . . . E5 . F#5 .",
        "A5 . . F#5 . . E5 .",
        "F#5 . . E5 . . D5 .",
        "E5 . . . . . . .",
        "B4 . . . E5 . F#5 .",
        "A5 . . B5 . . A5 .",
        "F#5 . . . D5 . . .",
        "E5 . . . . . A4 .",
        "F#5 . . E5 . . D5 .",
        "A4 . . . B4 . D5 .",
        "E5 . . D5 . . B4 .",
        "A4 . . . B4 . D5 .",
        "E5 . . D5 . . B4 .",
        "A4 . . . . . E5 .",
        "D5 . . . . . . .",
        "."}}}},

    // Calm: long pads, and a kalimba that answers itself from the other side.
    {"level_1",
     4,
     {"D", "D", "G", "G", "Bm", "Bm", "A", "A", "D", "D/F#", "G", "Em", "Bm", "G", "A", "A", "G", "A", "D", "D"},
     "1 . 3 . 4 . 3 .",
     0.22,
     0.085,
     {{kalimba, 0.36, -0.35, {"A4 . . . D5 . . .",  ".",
                              "B4 . . . D5 . . .",  ".",
                              "F#4 . . . B4 . . .", ".",
                              "E4 . . . A4 . . .",  ".",
                              "A4 . . . D5 . E5 .", ". . . . F#5 . . .",
                              "D5 . . . B4 . . .",  ".",
                              "D5 . . . F#5 . . .", "E5 . . . D5 . . .",
                              "A4 . . . . . . .",   ".",
                              "B4 . . . D5 . . .",  "E5 . . . A4 . . .",
                              "D5 . . . . . . .",   "."}},
      {kalimba,
       0.2,
       0.45,
       {".",
        ". . A5 . . F#5 . .",
        ".",
        ". . F#5 . . E5 . .",
        ".",
        ". . D5 . . F#5 . .",
        ".",
        ". . B5 . . A5 . .",
        ".",
        ".",
        ". . . . . F#5 . .",
        ". . B5 . . A5 . .",
        ".",
        ".",
        ". . . . B4 . E5 .",
        ". . . . A5 . . .",
        ".",
        ".",
        ". . . . A5 . . .",
        ". . F#5 . . . . ."}}}},

    // Warm: the piano rocks in threes.
    {"level_2",
     2.7,
     {"G",  "D/F#", "Em", "D", "G",  "D/F#", "A", "A", "G", "D/F#", "Em", "D", "G", "A", "D", "D",
      "Bm", "F#m",  "G",  "D", "Bm", "F#m",  "G", "A", "G", "D/F#", "Em", "D", "G", "A", "D", "D"},
     "1 2 3 4 3 2",
     0.36,
     0.05,
     {{kalimba,
       0.34,
       0.25,
       {".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        "B4 . . D5 . .",
        "A4 . . . . .",
        "B4 . . E5 . .",
        "F#5 . . . . .",
        "D5 . . B4 . .",
        "A4 . . B4 . .",
        "D5 . . . . .",
        ".",
        ".",
        ".",
        ".",
        ".",
        "F#5 . . D5 . .",
        "E5 . . . . .",
        "D5 . . B4 . .",
        "A4 . . . . .",
        "B4 . . D5 . .",
        "A4 . . . . .",
        "B4 . . E5 . .",
        "F#5 . . . . .",
        "D5 . . E5 . .",
        "E5 . . A4 . .",
        "D5 . . . . .",
        "."}},
      {feltPiano,
       0.26,
       -0.2,
       {".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        "D5 . . . . .",
        "C#5 . . . . .",
        "B4 . . D5 . .",
        "A4 . . . . .",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        ".",
        "."}}}},

    // Evening: the piano itself sings, low and slow.
    {"level_3",
     3.6,
     {"Bm", "G", "D",  "A",  "Bm", "G", "Em", "A", "G", "D/F#", "Em", "Bm",
      "G",  "A", "Bm", "Bm", "Bm", "G", "D",  "A", "G", "A7",   "D",  "A"},
     "1 . 2 3 . 4 3 .",
     0.2,
     0.07,
     {{feltPiano, 0.4, 0.1, {"F#4 . . . . . D4 .", "B4 . . . A4 . . .",  "F#4 . . . . . E4 .", "E4 . . . . . . .",
                             "F#4 . . . . . D4 .", "B4 . . . D5 . . .",  "B4 . . . G4 . . .",  "A4 . . . . . . .",
                             "D5 . . . B4 . . .",  "A4 . . . F#4 . . .", "G4 . . . B4 . . .",  "F#4 . . . . . . .",
                             "D5 . . . B4 . . .",  "A4 . . . E4 . . .",  "F#4 . . . . . . .",  ".",
                             "F#4 . . . . . D4 .", "B4 . . . A4 . . .",  "F#4 . . . . . E4 .", "E4 . . . . . . .",
                             "B4 . . . D5 . . .",  "C#5 . . . A4 . . .", "D5 . . . . . . .",   "."}},
      {bell,
       0.07,
       -0.5,
       {".",
        ". . . . . . F#5 .",
        ".",
        ". . . . B5 . A5 .",
        ".",
        ". . . . . . F#5 .",
        ".",
        ". . . . B5 . E5 .",
        ".",
        ".",
        ".",
        ". . . . D6 . B5 .",
        ".",
        ".",
        ". . . . F#5 . . .",
        ". . . . B5 . A5 .",
        ".",
        ". . . . . . F#5 .",
        ".",
        ". . . . B5 . A5 .",
        ".",
        ".",
        ". . . . F#5 . A5 .",
        ". . . . E5 . . ."}}}},
};

// Notes at even steps of a bar, each until the next one begins.
template <class Play>
void ReadBar(const char* bar, double seconds, Play play) {
  std::istringstream text(bar);
  std::vector<std::string> steps;
  for (std::string step; text >> step;) steps.push_back(step);
  double length = seconds / static_cast<double>(steps.size());
  for (size_t i = 0; i < steps.size(); i++)
    if (steps[i] != ".") play(steps[i], static_cast<double>(i) * length);
}

// Hands are never quite on time nor quite even.
double Loosely(size_t number) { return std::sin(static_cast<double>(number) * 12.9898); }

void Make(const Piece& piece, const std::string& folder) {
  double bar = piece.barSeconds;
  Recording recording(bar * static_cast<double>(piece.chords.size()), true);
  size_t count = 0;
  for (size_t i = 0; i < piece.chords.size(); i++) {
    double begin = static_cast<double>(i) * bar;
    auto& notes = chordNotes.at(piece.chords[i]);
    recording.Note(bass, begin, Frequency(notes[0]), bar * 0.95, piece.piano * 0.6);
    for (size_t k = 1; k < notes.size(); k++)
      recording.Note(pad, begin - 0.4, Frequency(notes[k]), bar, piece.padding, static_cast<double>(k) * 0.4 - 1);
    ReadBar(piece.pattern, bar, [&](const std::string& which, double at) {
      count++;
      double accent = at == 0 ? 1.1 : 0.85 + 0.12 * Loosely(count);
      recording.Note(feltPiano, begin + at + 0.008 * Loosely(count * 7), Frequency(notes[which[0] - '0']), bar * 0.5,
                     piece.piano * accent, -0.25);
    });
  }
  for (const Voice& voice : piece.voices)
    for (size_t i = 0; i < voice.bars.size(); i++)
      ReadBar(voice.bars[i], bar, [&](const std::string& note, double at) {
        count++;
        recording.Note(voice.instrument, static_cast<double>(i) * bar + at + 0.012 * Loosely(count), Frequency(note),
                       bar * 0.6, voice.volume * (0.9 + 0.1 * Loosely(count * 3)), voice.pan);
      });
  recording.Reverb(0.16, 2.4);
  recording.Soften(9000);
  recording.SetLoudness(-19);
  recording.Save(folder + "/" + piece.name + ".ogg");
}
}  // namespace

void MakeMusic(const std::string& folder) {
  std::vector<std::thread> players;
  for (const Piece& piece : pieces) players.emplace_back([&] { Make(piece, folder); });
  for (std::thread& player : players) player.join();
}
