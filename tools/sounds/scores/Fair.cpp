/*
 * Declares the sounds and the one tune of the fair. Nothing here is called by name: both objects
 * are built when the program starts, and main then has Effects::Play and Music::Play write the
 * files. The nameless namespace lets every score use the same names without a clash.
 */
#include "tools/sounds/Effects.h"
#include "tools/sounds/Music.h"

// The fair: a music box that turns in three, and lamps that light one after the other, each a note higher.
namespace {
const Effects effects = {
    {"fair/click", 0.3, -20, {{wood, 0, "D5", 0.8}, {kalimba, 0.01, "A4", 0.4}}, 0.05},
    // A letter is laid on its place.
    {"fair/letter", 0.3, -20, {{wood, 0, "A5", 0.9}, {kalimba, 0.008, "D5", 0.5}}, 0.05},
    {"fair/back", 0.3, -20, {{wood, 0, "A4", 0.8}, {kalimba, 0.01, "D4", 0.4}}, 0.05},
    {"fair/win",
     1.3,
     -14.5,
     {{vibraphone, 0, "D5", 0.7, -0.2},
      {vibraphone, 0.07, "A5", 0.8},
      {bell, 0.14, "D6", 0.6, 0.2},
      {bass, 0, "D2", 0.4}},
     0.2},
    // Quiet: the answer is about to be shown.
    {"fair/lose", 1.2, -17, {{feltPiano, 0, "F#4", 0.7}, {feltPiano, 0.2, "E4", 0.6}, {bass, 0.2, "B1", 0.4}}, 0.14},
    {"fair/lamp_1", 0.9, -18, {{wood, 0, "D6", 0.4}, {bell, 0.02, "D5", 0.8}}, 0.2},
    {"fair/lamp_2", 0.9, -18, {{wood, 0, "D6", 0.4}, {bell, 0.02, "E5", 0.8}}, 0.2},
    {"fair/lamp_3", 0.9, -18, {{wood, 0, "D6", 0.4}, {bell, 0.02, "F#5", 0.8}}, 0.2},
    {"fair/lamp_4", 0.9, -18, {{wood, 0, "D6", 0.4}, {bell, 0.02, "A5", 0.8}}, 0.2},
    {"fair/lamp_5", 0.9, -18, {{wood, 0, "D6", 0.4}, {bell, 0.02, "B5", 0.8}}, 0.2},
    {"fair/lamp_6", 0.9, -18, {{wood, 0, "D6", 0.4}, {bell, 0.02, "D6", 0.8}}, 0.2},
    {"fair/lamp_7", 0.9, -18, {{wood, 0, "D6", 0.4}, {bell, 0.02, "E6", 0.8}}, 0.2},
    {"fair/lamp_8", 0.9, -18, {{wood, 0, "D6", 0.4}, {bell, 0.02, "F#6", 0.8}}, 0.2},
};

// Six steps to a bar of 2.1 seconds, so 0.35 seconds each.
constexpr Bars turning = "1 . 3 4 3 4";
// Eight bars for eight chords, coming home to D5 over D. It is played twice, so a change is heard
// in both sections.
constexpr Bars carousel =
    "F#5 . . A5 . F#5|E5 . . D5 . .|B4 . . D5 . E5|A4 . . . . .|"
    "F#5 . . A5 . B5|A5 . . F#5 . .|E5 . D5 E5 . F#5|D5 . . . . .";
// Ends on E5 over A, which leaves it open and leads back into the carousel.
constexpr Bars answer =
    "B4 . . D5 . F#5|E5 . . . . .|A4 . . D5 . E5|F#5 . . . . .|"
    "B5 . . A5 . F#5|E5 . . D5 . .|B4 . D5 E5 . D5|E5 . . . . .";

// The sections have 4, 8, 8 and 8 chords: 28 bars of 2.1 seconds, or 58.8 seconds before it begins
// again.
const Music music = {
    {"fair/carousel",
     2.1,
     kalimba,
     0.26,
     0.05,
     {{0.85, "D|D|G|A", turning, {}},
      {0.9, "D|Bm|G|A|D|D/F#|Em|D", turning, {{vibraphone, 0.36, 0.2, carousel}}},
      {0.9, "G|A|D/F#|Bm|G|Em|Asus|A", turning, {{kalimba, 0.46, -0.25, answer}}},
      {0.95,
       "D|Bm|G|A|D|D/F#|Em|D",
       turning,
       {{vibraphone, 0.34, 0.2, carousel}, {bell, 0.14, -0.3, ". . . . . .|A5|. . . . . .|E5"}}}}},
};
}  // namespace
