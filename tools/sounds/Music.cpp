#include "Music.h"

#include <cmath>
#include <map>
#include <sstream>
#include <thread>

namespace {
std::vector<Piece>& All() {
  static std::vector<Piece> all;
  return all;
}

// The bass, then what lies above it, the lowest first.
const std::map<std::string, std::vector<const char*>> chordNotes = {
    {"D", {"D2", "F#3", "A3", "D4", "E4"}},   {"D/F#", {"F#2", "D3", "A3", "D4", "E4"}},
    {"G", {"G2", "D3", "B3", "D4", "F#4"}},   {"Bm", {"B2", "F#3", "A3", "D4", "F#4"}},
    {"Em", {"E2", "D3", "B3", "E4", "F#4"}},  {"A", {"A2", "E3", "A3", "B3", "E4"}},
    {"Asus", {"A2", "E3", "A3", "D4", "E4"}}, {"C", {"C3", "E3", "A3", "D4", "E4"}},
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

Music::Music(std::initializer_list<Piece> pieces) {
  for (const Piece& piece : pieces) All().push_back(piece);
}

void Music::Play(const std::string& folder) {
  std::vector<std::thread> players;
  for (const Piece& piece : All())
    players.emplace_back([&] { Player(piece).Play(folder + "/" + piece.name + ".ogg"); });
  for (std::thread& player : players) player.join();
}
