#include "Effects.h"

#include "Synth.h"

// All sounds keep to the five notes D E F# A B that the music is made of, so that any of them fits at any moment.
namespace {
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
  const char* name;
  double seconds;
  double loudness;  // LUFS at the loudest moment; the music lies around -22
  std::vector<Tone> tones;
  double reverb = 0.1;
  Breath breath{};
};

const Effect effects[] = {
    // A letter more is a step higher.
    {"letter_1", 0.7, -16.5, {{kalimba, 0, "A4"}}},
    {"letter_2", 0.7, -16.5, {{kalimba, 0, "B4"}}},
    {"letter_3", 0.7, -16.5, {{kalimba, 0, "D5"}}},
    {"letter_4", 0.7, -16.5, {{kalimba, 0, "E5"}}},
    {"letter_5", 0.7, -16.5, {{kalimba, 0, "F#5"}}},
    {"letter_6", 0.7, -16.5, {{kalimba, 0, "A5"}}},
    {"letter_7", 0.7, -16.5, {{kalimba, 0, "B5"}}},
    {"letter_8", 0.7, -16.5, {{kalimba, 0, "D6"}}},

    {"word_found",
     1.4,
     -13.5,
     {{kalimba, 0, "D5", 0.8, -0.2},
      {kalimba, 0.07, "F#5", 0.8, 0.1},
      {kalimba, 0.14, "A5", 0.9, 0.2},
      {kalimba, 0.23, "D6", 0.8},
      {feltPiano, 0, "D4", 0.4},
      {feltPiano, 0.14, "A4", 0.3}},
     0.16},
    // No scolding: a shake of the head, soon over.
    {"word_wrong",
     0.6,
     -17.5,
     {{feltPiano, 0, "E4", 0.8, -0.1}, {feltPiano, 0.11, "D4", 0.8, 0.1}, {feltPiano, 0.11, "D3", 0.4}},
     0.05},
    {"word_exists",
     0.5,
     -18,
     {{wood, 0, "A4", 1}, {kalimba, 0, "A4", 0.5}, {wood, 0.1, "A4", 1}, {kalimba, 0.1, "A4", 0.5}},
     0.05},
    {"extra_found",
     1.2,
     -14.5,
     {{bell, 0, "A5", 0.7, -0.3}, {bell, 0.08, "B5", 0.7}, {bell, 0.16, "E6", 0.7, 0.3}},
     0.2},
    {"star",
     1.4,
     -14.5,
     {{bell, 0, "D6", 0.5, -0.5},
      {bell, 0.05, "E6", 0.5, -0.25},
      {bell, 0.1, "F#6", 0.5},
      {bell, 0.15, "A6", 0.5, 0.25},
      {bell, 0.22, "D7", 0.4, 0.5},
      {kalimba, 0, "D5", 0.6}},
     0.25},
    {"hint",
     1.4,
     -14.5,
     {{bell, 0, "E5", 0.6}, {bell, 0.09, "B5", 0.6, -0.3}, {bell, 0.18, "F#6", 0.5, 0.3}},
     0.3,
     {0.5, 800, 3000, 0.02}},
    {"shuffle",
     0.5,
     -19,
     {{wood, 0, "D5", 0.7, -0.5},
      {wood, 0.08, "B4", 0.7, 0.4},
      {wood, 0.15, "E5", 0.7, -0.2},
      {wood, 0.21, "A4", 0.8, 0.3}},
     0.06,
     {0.32, 500, 1600, 0.1}},
    {"lightning",
     1.1,
     -14.5,
     {{bell, 0, "B6", 0.5, -0.4}, {bell, 0.04, "F#6", 0.5, 0.4}, {bell, 0.08, "B5", 0.6}, {feltPiano, 0.08, "B3", 0.6}},
     0.2,
     {0.25, 4000, 700, 0.12}},
    {"button", 0.2, -21, {{wood, 0, "D5"}, {kalimba, 0, "D4", 0.35}}, 0.02},
    // Up to ten of these two follow each other in half a second and add up.
    {"coin", 0.36, -20.5, {{bell, 0, "B5", 0.6}, {bell, 0.045, "E6", 0.8}}, 0.04},
    {"sparkle", 0.4, -25, {{bell, 0, "A6", 0.4, -0.5}, {bell, 0.06, "E6", 0.4, 0.5}}, 0.1},
    {"level_end",
     3.4,
     -13,
     {{feltPiano, 0, "D3", 0.6},
      {feltPiano, 0, "A3", 0.5},
      {kalimba, 0, "A4", 0.7, -0.3},
      {kalimba, 0.12, "D5", 0.7, -0.1},
      {kalimba, 0.24, "F#5", 0.8, 0.1},
      {kalimba, 0.42, "A5", 0.9, 0.3},
      {feltPiano, 0.42, "D4", 0.5},
      {feltPiano, 0.42, "F#4", 0.5},
      {bell, 0.54, "D6", 0.4}},
     0.25},
    {"chapter_end",
     5,
     -13,
     {{feltPiano, 0, "G2", 0.7},
      {feltPiano, 0, "D3", 0.5},
      {kalimba, 0, "B4", 0.7, -0.3},
      {kalimba, 0.15, "D5", 0.7},
      {kalimba, 0.3, "E5", 0.7, 0.2},
      {feltPiano, 0.5, "A2", 0.7},
      {feltPiano, 0.5, "E3", 0.5},
      {kalimba, 0.5, "F#5", 0.8, -0.2},
      {kalimba, 0.65, "E5", 0.6},
      {kalimba, 0.8, "A5", 0.9, 0.2},
      {feltPiano, 1.1, "D2", 0.8},
      {feltPiano, 1.1, "A3", 0.6},
      {feltPiano, 1.1, "F#4", 0.6},
      {kalimba, 1.1, "D6", 0.9},
      {bell, 1.25, "F#6", 0.3, -0.4},
      {bell, 1.37, "A6", 0.3, 0.4},
      {bell, 1.5, "D7", 0.25}},
     0.3},
};
}  // namespace

void MakeEffects(const std::string& folder) {
  for (const Effect& effect : effects) {
    Recording recording(effect.seconds, false);
    for (const Tone& tone : effect.tones)
      recording.Note(tone.instrument, tone.at, Frequency(tone.note), effect.seconds, tone.volume, tone.pan);
    if (effect.breath.seconds > 0)
      recording.Wind(0, effect.breath.seconds, effect.breath.from, effect.breath.to, effect.breath.volume);
    recording.Reverb(effect.reverb, 1.2);
    recording.Soften(7000);
    recording.FadeOut(0.5);
    recording.SetLoudness(effect.loudness);
    recording.Save(folder + "/" + effect.name + ".ogg");
  }
}
