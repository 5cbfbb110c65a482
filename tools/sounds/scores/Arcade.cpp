#include "tools/sounds/Effects.h"

// The quick stalls of the fair.
namespace {
const Effects effects = {
    // String, thud, and then a note for the word, higher with each.
    {"fair/arrow_shot",
     0.3,
     -20,
     {{kalimba, 0, "D4", 0.7}, {kalimba, 0.015, "A4", 0.5}, {wood, 0, "A5", 0.3}},
     0.04,
     {0.09, 2400, 700, 0.4}},
    {"fair/arrow_hit", 0.3, -15, {{wood, 0, "D4", 1}, {wood, 0.012, "A3", 0.7}, {bass, 0, "D2", 0.7}}, 0.05},
    {"fair/arrow_break",
     0.7,
     -16,
     {{wood, 0, "B5", 1}, {wood, 0.04, "F#5", 0.9}, {wood, 0.11, "B4", 0.7}, {wood, 0.2, "E4", 0.5}},
     0.08},
    {"fair/word_1", 0.8, -17, {{vibraphone, 0, "D5", 0.8}, {bell, 0.01, "D6", 0.3}}, 0.16},
    {"fair/word_2", 0.8, -17, {{vibraphone, 0, "F#5", 0.8}, {bell, 0.01, "F#6", 0.3}}, 0.16},
    {"fair/word_3", 0.8, -17, {{vibraphone, 0, "A5", 0.8}, {bell, 0.01, "A6", 0.3}}, 0.16},
    {"fair/word_4",
     1.2,
     -15,
     {{vibraphone, 0, "D6", 0.8}, {bell, 0.01, "A6", 0.4}, {vibraphone, 0.07, "F#5", 0.5}, {bass, 0, "D2", 0.3}},
     0.2},
    // Damp, and a tower that comes down scoop by scoop.
    {"fair/plop",
     0.5,
     -16,
     {{bass, 0, "A2", 0.9}, {kalimba, 0, "D4", 0.5}, {kalimba, 0.05, "A4", 0.35}},
     0.06,
     {0.08, 500, 1400, 0.25}},
    {"fair/tumble",
     1.4,
     -16,
     {{kalimba, 0, "A5", 0.5},
      {bass, 0.02, "D3", 0.8},
      {kalimba, 0.22, "F#5", 0.5, -0.2},
      {bass, 0.24, "B2", 0.8},
      {kalimba, 0.44, "D5", 0.5, 0.2},
      {bass, 0.46, "A2", 0.8},
      {kalimba, 0.66, "A4", 0.5},
      {bass, 0.7, "D2", 1}},
     0.1},
};
}  // namespace
