#include "tools/sounds/Effects.h"
#include "tools/sounds/Music.h"

// A show: bright, with a wink, and a little held breath before each answer.
namespace {
const Effects effects = {
    // The voice goes up, as in a question.
    {"askerlane/question",
     1.4,
     -16,
     {{vibraphone, 0, "A4", 0.7, -0.2}, {vibraphone, 0.16, "D5", 0.7}, {vibraphone, 0.32, "F#5", 0.8, 0.2}, {bass, 0, "D2", 0.4}},
     0.2},
    {"askerlane/right",
     2,
     -13.5,
     {{kalimba, 0, "D5", 0.8, -0.3},
      {kalimba, 0.08, "F#5", 0.8},
      {kalimba, 0.16, "A5", 0.9, 0.3},
      {bell, 0.26, "D6", 0.6},
      {bell, 0.36, "F#6", 0.4, 0.4},
      {feltPiano, 0.16, "D3", 0.6},
      {feltPiano, 0.16, "A3", 0.5}},
     0.2},
    // "Ah, of course": a sigh, no buzzer.
    {"askerlane/wrong",
     1.2,
     -16,
     {{feltPiano, 0, "F#4", 0.8, -0.1}, {feltPiano, 0.18, "E4", 0.8}, {feltPiano, 0.4, "B3", 0.8, 0.1}, {bass, 0.4, "B1", 0.5}},
     0.12},
    {"askerlane/last_seconds", 0.3, -18, {{wood, 0, "A4"}, {kalimba, 0, "A3", 0.5}}, 0.04},
    {"askerlane/stop", 0.35, -17, {{wood, 0, "D4", 1}, {bell, 0.02, "A5", 0.35}}, 0.05},
    {"askerlane/card", 0.4, -20, {{wood, 0.04, "E5", 0.5}}, 0.05, {0.16, 900, 2600, 0.2}},
    // The lid rattles, and then there is light.
    {"askerlane/chest",
     2.6,
     -14,
     {{wood, 0, "D4", 0.6, -0.3},
      {wood, 0.12, "E4", 0.6, 0.3},
      {wood, 0.24, "D4", 0.7, -0.2},
      {wood, 0.36, "E4", 0.7, 0.2},
      {feltPiano, 0.6, "D3", 0.7},
      {feltPiano, 0.6, "A3", 0.6},
      {bell, 0.62, "D5", 0.5, -0.4},
      {bell, 0.7, "F#5", 0.5, -0.2},
      {bell, 0.78, "A5", 0.5},
      {bell, 0.86, "D6", 0.5, 0.2},
      {bell, 0.94, "F#6", 0.4, 0.4}},
     0.3},
};

constexpr Bars strut = "1 . 3 . 2 . 4 .|1 . 3 . 2 . 3 4";
constexpr Bars hello =
    "A4 . D5 . . F#5 . E5|D5 . . B4 . . . .|B4 . E5 . . F#5 . D5|E5 . . . . . . .|"
    "A4 . D5 . . F#5 . A5|B5 . . A5 . . F#5 .|E5 . D5 . B4 . E5 .|D5 . . . . . . .";
constexpr Bars pondering = "1 . . . 2 . . .|1 . . . 3 . . .";

const Music music = {
    // The band plays while the audience sits down.
    {"askerlane/lobby",
     2.4,
     guitar,
     0.34,
     0.04,
     {{0.9, "D|Bm|G|A", strut, {}},
      {0.95, "D|Bm|Em|A|D|G|Asus|D", strut, {{vibraphone, 0.42, 0.2, hello}}},
      {0.95,
       "G|D/F#|Em|Bm|G|D/F#|Asus|A",
       strut,
       {{kalimba, 0.56, -0.2,
         "B4 . D5 . . B4 . .|A4 . . F#4 . . . .|E4 . F#4 . . B4 . .|D5|"
         "B4 . D5 . . E5 . .|F#5 . . E5 . . D5 .|E5 . . . D5 . . .|E5"}}},
      {1, "D|Bm|Em|A|D|G|Asus|D", strut, {{kalimba, 0.56, 0.2, hello}, {vibraphone, 0.2, -0.4, ".|. . . . F#5 . A5 ."}}}}},

    // It waits with you: two steps of the bass, and now and then a raised eyebrow.
    {"askerlane/stage",
     2.8,
     feltPiano,
     0.2,
     0.05,
     {{0.85, "Bm|Bm|G|G", pondering, {}},
      {0.88,
       "Bm|Bm|G|G|Em|Em|Asus|A",
       pondering,
       {{vibraphone, 0.24, 0.25, ".|. . . . F#4 . B4 .|.|. . . . D5 . B4 .|.|. . . . E4 . B4 .|.|. . . . A4 . E5 ."}}},
      {0.88,
       "Bm|D/F#|G|Em|Bm|D/F#|Asus|A",
       "1 . . 2 . . 3 .|1 . . 2 . . . .",
       {{kalimba, 0.36, -0.25, ". . . . D5 . . .|A4|. . . . B4 . . .|E4|. . . . F#5 . . .|D5|. . . . E5 . . .|B4"}}}}},
};
}  // namespace
