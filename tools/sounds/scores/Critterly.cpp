#include "tools/sounds/Effects.h"
#include "tools/sounds/Music.h"

namespace {
// A pet lands softly, paws first, and is welcomed at home; those that follow it in the same turn a note higher. For one
// that a balloon carries off there is a small sigh.
const Effects effects = {
    {"critterly/pet_lands",
     0.35,
     -22,
     {{wood, 0, "D4", 0.8}, {wood, 0.05, "A3", 0.5}, {feltPiano, 0, "D3", 0.4}},
     0.05,
     {0.12, 500, 200, 0.2}},
    {"critterly/pet_home_1", 0.8, -19, {{kalimba, 0, "A4"}, {kalimba, 0.09, "D5"}, {bell, 0.18, "F#5", 0.4}}, 0.14},
    {"critterly/pet_home_2", 0.8, -19, {{kalimba, 0, "B4"}, {kalimba, 0.09, "E5"}, {bell, 0.18, "A5", 0.4}}, 0.14},
    {"critterly/pet_home_3", 0.8, -19, {{kalimba, 0, "D5"}, {kalimba, 0.09, "F#5"}, {bell, 0.18, "B5", 0.4}}, 0.14},
    {"critterly/pet_away",
     1.5,
     -23,
     {{feltPiano, 0, "B4", 0.8}, {feltPiano, 0.24, "A4", 0.7}, {feltPiano, 0.54, "F#4", 0.6}},
     0.22,
     {0.7, 300, 1100, 0.12}},
    {"critterly/pet_home_4", 0.9, -18.5, {{kalimba, 0, "E5"}, {kalimba, 0.09, "A5"}, {bell, 0.18, "D6", 0.4}}, 0.16},
};

constexpr Bars skipped =
    "F#5 . A5 . B5 . A5 .|F#5 . E5 . D5 . . .|E5 . E5 F#5 A5 . F#5 .|E5 . . . . . . .|"
    "F#5 . A5 . B5 . D6 .|B5 . A5 . F#5 . . .|E5 . F#5 . E5 . B4 .|D5 . . . . . . .";
constexpr Bars trotting = "1 3 4 3 2 3 4 3";

// A fine morning on four paws: a tune that skips, a birdcall that answers, and a rest in the grass.
const Music music = {
    {"critterly/garden",
     2.3,
     guitar,
     0.32,
     0.05,
     {{0.88, "D|G|Em|A", trotting, {}},
      {0.95, "D|G|Em|A|D|G|Asus|D", trotting, {{kalimba, 0.56, 0.15, skipped}}},
      {0.88,
       "G|D/F#|Em|Bm|G|D/F#|Asus|A",
       "1 . 3 . 4 . 3 2",
       {{vibraphone, 0.36, -0.2,
         "D5 . B4 . D5 . E5 .|F#5 . . . A4 . . .|B4 . D5 . E5 . F#5 .|D5|D5 . B4 . D5 . E5 .|F#5 . . . A5 . . .|E5 . . "
         ". D5 "
         ". . .|E5"},
        {kalimba, 0.22, 0.5, ".|. . . . . . B5 A5|.|. . . . . . A5 B5|.|. . . . . . D6 B5|.|. . . . A5 B5 . ."}}},
      {1,
       "D|G|Em|A|D|G|Asus|D",
       trotting,
       {{kalimba, 0.52, 0.15, skipped}, {vibraphone, 0.24, -0.35, "A4|B4|B4|E5|A4|D5|E5|F#5"}}},
      {0.84,
       "Bm|G|D|Asus",
       "1 . 2 . 3 . 2 .",
       {{feltPiano, 0.34, 0.1, "F#5 . . . D5 . . .|B4|A4 . . . D5 . . .|E5"}}}}},
};
}  // namespace
