/*
 * Declares the main game's sounds and its four pieces of music. Their names have no folder in
 * front, unlike those in the other scores, so they lie directly in the folder that main is given,
 * the music in its own below. Both objects are built at program start and are played only when
 * main asks for it. Tunes, chords and figures that several sections share are named strings; a
 * tune and its chords must keep the same number of bars, or they drift apart.
 */
#include "tools/sounds/Effects.h"
#include "tools/sounds/Music.h"

namespace {
// The letters climb A4, B4, D5, E5, F#5, A5, B5, D6, the same five notes as everywhere, so quick
// ones blend. What goes well rises, and the wrong word sinks from E4 to D4, while a word that
// exists already just repeats its A4. The level's end stays on one chord of D; the chapter's end
// walks the low piano from G2 over A2 to D2 and so truly closes.
const Effects effects = {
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
    {"shutter", 0.3, -19, {{wood, 0, "B5"}, {wood, 0.07, "E5", 0.8}}, 0.02, {0.05, 5000, 2500, 0.2}},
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

// The tune asks, and the second time answers itself.
constexpr Bars welcome =
    "A4 . D5 . E5 F#5 . .|F#5 . E5 . D5 . B4 .|B4 . D5 . E5 D5 . .|E5 . . . . . . .|"
    "A4 . D5 . E5 F#5 . .|A5 . F#5 . E5 . D5 .|E5 . . D5 B4 . A4 .|D5 . . . . . . .";
// Asus leads home to D under the tune's last D5. The fifth section of the lobby writes these
// chords out anew with Bm at the end, which holds a D too, so the same tune closes there without
// coming to rest.
constexpr Bars welcomeChords = "D|Bm|G|A|D|G|Asus|D";
// Four bars long, so eight chords hear it twice. The last bar lets two steps go by without a new
// note, a breath at the end of each phrase. A bar of 3.1 seconds has eight steps of 0.39.
constexpr Bars rolling = "1 2 3 4 3 2 3 2|1 2 3 4 3 2 3 2|1 2 3 4 3 2 3 2|1 2 3 4 . 3 . 2";

// New notes come only in odd bars, which leaves the even ones to the echoes.
constexpr Bars ripples =
    "A4 . . . D5 . . .|.|B4 . . . D5 . . .|.|"
    "F#4 . . . B4 . . .|.|E4 . . . A4 . . .|.";
// The counterpart to the ripples: it enters only in even bars, on the third and the sixth step,
// which is 1 and 2.5 seconds into a bar of 4. Shifting either by one bar would make both speak at
// once.
constexpr Bars echoes = ".|. . A5 . . F#5 . .|.|. . F#5 . . E5 . .|.|. . D5 . . F#5 . .|.|. . B5 . . A5 . .";
// Skips the second note of the chord at first and brings it only in every other bar, where it is
// held for half the bar.
constexpr Bars wide = "1 . 3 . 4 . 3 .|1 . 3 . 2 . . .";

// Ends on E5 over Asus and A, a question. In level_2 the section that follows is always swingHome,
// which begins with the same bar.
constexpr Bars swing =
    "B4 . . D5 . E5|F#5 . . . . .|E5 . . D5 . B4|A4 . . . . .|"
    "B4 . . D5 . E5|F#5 . . A5 . .|E5 . . . . .|.";
// The answer: its last D5 falls in the seventh bar, where its chords have reached D.
constexpr Bars swingHome =
    "B4 . . D5 . E5|A5 . . F#5 . .|E5 . . D5 . B4|D5 . . . . .|"
    "B4 . . D5 . .|E5 . . B4 . .|D5 . . . . .|.";
// Each belongs to the tune of its name. Exchanged, the final E5 of the swing would lie over D, and
// the D5 of the other over Asus.
constexpr Bars swingChords = "G|D/F#|Em|D|G|D/F#|Asus|A", swingHomeChords = "G|D/F#|Em|Bm|G|Asus|D|D";
// Six steps to a bar of 2.7 seconds, 0.45 each; the fourth bar rests on its third and fifth steps
// to mark the end of a phrase.
constexpr Bars rocking = "1 2 3 4 3 2|1 2 3 4 3 2|1 2 3 4 3 2|1 2 3 . 2 .";

// Keeps between D4 and D5, close to the broken chords, which the same piano plays. Only its
// volume, 0.38 against their 0.2, lifts it out.
constexpr Bars evening =
    "F#4 . . . . . D4 .|B4 . . . A4 . . .|F#4 . . . . . E4 .|E4 . . . . . . .|"
    "F#4 . . . . . D4 .|B4 . . . D5 . . .|B4 . . . . . A4 .|A4 . . . . . . .";
// Ends on A, which pulls on to the next section instead of closing.
constexpr Bars eveningChords = "Bm|G|D|A|Bm|G|Em|A";
// Two bars, with the second thinner than the first. At 3.6 seconds to a bar a step lasts 0.45.
constexpr Bars slow = "1 . 2 3 . 4 3 .|1 . 2 3 . 2 . .";

// Four pieces to think to: unhurried, each with a tune that leaves room. Each is a loop of over two minutes.
const Music music = {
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
}  // namespace
