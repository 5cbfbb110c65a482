#include "tools/sounds/Effects.h"

// The letter snake: each segment is a wooden tick, higher with every apple. A crate is a dull knock, and something
// pops; a sign that gives way is the loudest there is.
namespace {
const Effects effects = {
    {"fair/tail_1", 0.4, -18, {{wood, 0, "D5", 0.9}, {kalimba, 0.02, "D5", 0.6}}, 0.08},
    {"fair/tail_2", 0.4, -18, {{wood, 0, "E5", 0.9}, {kalimba, 0.02, "E5", 0.6}}, 0.08},
    {"fair/tail_3", 0.4, -18, {{wood, 0, "F#5", 0.9}, {kalimba, 0.02, "F#5", 0.6}}, 0.08},
    {"fair/tail_4", 0.4, -18, {{wood, 0, "A5", 0.9}, {kalimba, 0.02, "A5", 0.6}}, 0.08},
    {"fair/tail_5", 0.4, -18, {{wood, 0, "B5", 0.9}, {kalimba, 0.02, "B5", 0.6}}, 0.08},
    {"fair/collision", 0.35, -16, {{wood, 0, "A3", 1}, {bass, 0, "D2", 0.7}, {wood, 0.05, "D5", 0.5}}, 0.05},
    {"fair/sign",
     0.9,
     -15.5,
     {{wood, 0, "D4", 0.7}, {kalimba, 0.01, "A5", 0.7, -0.2}, {bell, 0.05, "D6", 0.7, 0.2}, {bell, 0.1, "F#6", 0.4}},
     0.18},
};
}  // namespace
