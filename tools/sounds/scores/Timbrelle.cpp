/*
 * Builds two constant tables when the program starts: short effects put together from a few struck
 * notes, and two looser pieces written as chords, a picking pattern and tunes over them. Nothing
 * here refers to either table by name, so whatever they do happens through their construction. The
 * ten line effects climb D, E, F#, A, B from D5 to B6, and the last adds a bell. The pieces share
 * the patterns declared between the tables, so a change to one of those is heard in several
 * sections.
 */
#include "tools/sounds/Effects.h"
#include "tools/sounds/Music.h"

namespace {
// Dry wood on a bench. A line is one knock for every second block, each a step higher.
const Effects effects = {
    {"timbrelle/lifted", 0.25, -21, {{wood, 0, "D5", 0.7}, {kalimba, 0.02, "A4", 0.2}}, 0.02},
    {"timbrelle/set_down", 0.3, -17.5, {{wood, 0, "D4", 1}, {wood, 0.035, "A4", 0.5}, {kalimba, 0, "D4", 0.25}}, 0.03},
    {"timbrelle/line_1", 0.5, -19, {{wood, 0, "D5", 0.8}, {kalimba, 0, "D5", 0.6}}, 0.08},
    {"timbrelle/line_2", 0.5, -19, {{wood, 0, "E5", 0.8}, {kalimba, 0, "E5", 0.6}}, 0.08},
    {"timbrelle/line_3", 0.5, -19, {{wood, 0, "F#5", 0.8}, {kalimba, 0, "F#5", 0.6}}, 0.08},
    {"timbrelle/line_4", 0.5, -19, {{wood, 0, "A5", 0.8}, {kalimba, 0, "A5", 0.6}}, 0.08},
    {"timbrelle/line_5", 0.5, -19, {{wood, 0, "B5", 0.8}, {kalimba, 0, "B5", 0.6}}, 0.08},
    {"timbrelle/line_6", 0.5, -19, {{wood, 0, "D6", 0.8}, {kalimba, 0, "D6", 0.6}}, 0.1},
    {"timbrelle/line_7", 0.5, -19, {{wood, 0, "E6", 0.7}, {kalimba, 0, "E6", 0.6}}, 0.1},
    {"timbrelle/line_8", 0.5, -19, {{wood, 0, "F#6", 0.7}, {kalimba, 0, "F#6", 0.6}}, 0.12},
    {"timbrelle/line_9", 0.5, -19, {{wood, 0, "A6", 0.6}, {kalimba, 0, "A6", 0.6}}, 0.14},
    {"timbrelle/line_10", 0.6, -18.5, {{wood, 0, "B6", 0.6}, {kalimba, 0, "B6", 0.6}, {bell, 0.02, "D7", 0.3}}, 0.18},
    {"timbrelle/stone",
     0.5,
     -17,
     {{wood, 0, "D3", 1}, {wood, 0.05, "A3", 0.7, -0.3}, {wood, 0.1, "E4", 0.4, 0.3}},
     0.08,
     {0.18, 3000, 700, 0.25}},
    {"timbrelle/bomb",
     1.2,
     -14.5,
     {{feltPiano, 0, "D2", 1}, {wood, 0, "D3", 1}, {wood, 0.12, "A4", 0.4, -0.4}, {wood, 0.2, "E5", 0.3, 0.4}},
     0.2,
     {0.6, 1800, 120, 0.6}},
};

// Eight bars of eight steps, one for each chord of the two sections that use it. The literals join
// into one string, so the bar line that ends the first must stay, or bars four and five would run
// together. Where the vibraphone has this tune, a kalimba answers in its gaps: A5 on step seven of
// bar two, E5 and F#5 on steps five and seven of bar four.
constexpr Bars whistled =
    "D5 . F#5 . A5 . F#5 .|E5 . D5 . B4 . . .|D5 . E5 . F#5 . D5 .|A4 . . . . . . .|"
    "D5 . F#5 . A5 . B5 .|A5 . F#5 . E5 . . .|F#5 . E5 . D5 . B4 .|D5 . . . . . . .";
// Two bars, set against sections of four or eight chords. The second drops steps six and eight.
constexpr Bars atWork = "1 3 2 3 4 3 2 3|1 3 2 3 4 . 2 .";
// Six notes in eight bars, to match the eight chords of both sections that use it. A lone dot
// stands for a whole empty bar, so bars four and eight still count.
constexpr Bars drops =
    "A4 . . . . . . .|. . . . D5 . . .|B4 . . . . . . .|.|F#4 . . . . . . .|. . . . A4 . . .|E4 . . . . . . .|.";
// Two notes a bar, on steps one and five; only the second note changes between the bars.
constexpr Bars stillness = "1 . . . 3 . . .|1 . . . 4 . . .";

// A joiner whistles at work; in the garden only drops fall, half as fast.
const Music music = {
    {"timbrelle/bench",
     2.9,
     guitar,
     0.34,
     0.04,
     {{0.86, "D|G|D|A", atWork, {}},
      {0.94, "D|G|Bm|A|D|G|Asus|D", atWork, {{kalimba, 0.58, 0.2, whistled}}},
      {0.9,
       "G|D/F#|Em|A|G|D/F#|Asus|A",
       "1 . 2 3 4 . 3 2",
       {{feltPiano, 0.34, -0.15,
         "B4 . D5 . E5 . . .|D5 . . . A4 . . .|B4 . . . E5 . D5 .|E5|B4 . D5 . E5 . . .|F#5 . . . D5 . . .|E5 . . . B4 "
         ". . .|A4"}}},
      {1,
       "D|G|Bm|A|D|G|Asus|D",
       atWork,
       {{vibraphone, 0.36, 0.2, whistled}, {kalimba, 0.24, -0.4, ".|. . . . . . A5 .|.|. . . . E5 . F#5 ."}}},
      {0.86, "Bm|G|D|Asus", "1 . 2 . 3 . 2 .", {{kalimba, 0.44, 0.2, "F#5 . . . D5 . . .|B4|A4 . . . D5 . . .|E5"}}}}},

    {"timbrelle/sand",
     5.6,
     feltPiano,
     0.18,
     0.08,
     {{0.84, "D|D|G|G|Bm|Bm|A|Asus", stillness, {{kalimba, 0.44, -0.3, drops}}},
      {0.88, "G|D/F#|Em|Bm|G|Asus|D|D", stillness, {{vibraphone, 0.26, 0.3, drops}}},
      {0.84,
       "Bm|G|D|A|Bm|G|Asus|D",
       "1 . . . 2 . . .",
       {{kalimba, 0.4, 0.3, ".|F#5 . . . . . . .|.|E5 . . . . . . .|.|D5 . . . . . . .|.|A4"}}}}},
};
}  // namespace
