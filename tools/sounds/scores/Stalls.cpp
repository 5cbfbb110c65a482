#include "tools/sounds/Effects.h"

// What the stalls of the fair sound like where a game needs more than they all share.
namespace {
const Effects effects = {
    // A mallet on a melon: dull, and at once.
    {"fair/whack", 0.4, -14, {{wood, 0, "D4", 1}, {bass, 0, "D2", 0.9}, {wood, 0.05, "A3", 0.5}}, 0.06},
    // All cards turn over together; then the two of a pair, one after the other, and the chord that they make.
    {"fair/card", 0.35, -21, {{wood, 0, "A4", 0.5}, {wood, 0.03, "D5", 0.5}, {wood, 0.06, "F#5", 0.4}}, 0.08},
    {"fair/card_1", 0.6, -18, {{wood, 0, "D5", 0.4}, {kalimba, 0.01, "D5", 0.8}}, 0.12},
    {"fair/card_2", 0.6, -18, {{wood, 0, "F#5", 0.4}, {kalimba, 0.01, "F#5", 0.8}}, 0.12},
    {"fair/pair", 1, -15, {{kalimba, 0, "D5", 0.8, -0.2}, {kalimba, 0, "F#5", 0.8}, {bell, 0.02, "A5", 0.6, 0.2}}, 0.2},
    {"fair/miss", 0.6, -19, {{feltPiano, 0, "E4", 0.7}, {wood, 0, "A3", 0.5}}, 0.1},
};
}  // namespace
