/*
 * Declares the sounds of a planting game, and no music. The object is built when the program
 * starts and is never named again; main has Effects::Play write what it holds.
 */
#include "tools/sounds/Effects.h"

namespace {
// The trees climb from D4 to F#5 and leave out G and C, so any of them may ring into the next. The
// wood follows 0.04 later, an octave above its kalimba, so both notes of an entry have to be
// changed together.
const Effects effects = {
    // A spade in soft ground.
    {"grovewick/spade", 0.3, -24, {{wood, 0, "D3", 0.7}}, 0.04, {0.14, 900, 300, 0.3}},
    // Trees shoot up, each a note higher.
    {"grovewick/tree_1", 0.9, -21, {{kalimba, 0, "D4"}, {wood, 0.04, "D5", 0.4}}, 0.14, {0.2, 500, 2200, 0.06}},
    {"grovewick/tree_2", 0.9, -21, {{kalimba, 0, "E4"}, {wood, 0.04, "E5", 0.4}}, 0.14, {0.2, 500, 2200, 0.06}},
    {"grovewick/tree_3", 0.9, -21, {{kalimba, 0, "F#4"}, {wood, 0.04, "F#5", 0.4}}, 0.14, {0.2, 500, 2200, 0.06}},
    {"grovewick/tree_4", 0.9, -21, {{kalimba, 0, "A4"}, {wood, 0.04, "A5", 0.4}}, 0.14, {0.2, 500, 2200, 0.06}},
    {"grovewick/tree_5", 0.9, -21, {{kalimba, 0, "B4"}, {wood, 0.04, "B5", 0.4}}, 0.14, {0.2, 500, 2200, 0.06}},
    {"grovewick/tree_6", 0.9, -21, {{kalimba, 0, "D5"}, {wood, 0.04, "D6", 0.4}}, 0.14, {0.2, 500, 2200, 0.06}},
    {"grovewick/tree_7", 0.9, -21, {{kalimba, 0, "E5"}, {wood, 0.04, "E6", 0.4}}, 0.14, {0.2, 500, 2200, 0.06}},
    {"grovewick/tree_8", 0.9, -21, {{kalimba, 0, "F#5"}, {wood, 0.04, "F#6", 0.4}}, 0.14, {0.2, 500, 2200, 0.06}},
    // A word chest springs open.
    {"grovewick/chest",
     1.2,
     -20,
     {{wood, 0, "D3"}, {kalimba, 0.1, "D5"}, {kalimba, 0.18, "F#5"}, {kalimba, 0.26, "A5"}, {bell, 0.36, "D6", 0.4}},
     0.18},
    // An acorn lands among the others.
    {"grovewick/acorn", 0.4, -25, {{wood, 0, "A5", 0.6}, {wood, 0.07, "B5", 0.3}}, 0.06},
};
}  // namespace
