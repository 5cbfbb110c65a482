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
    // The letters of a word, one after the other, and the word.
    {"fair/note_1", 0.5, -19, {{wood, 0, "D5", 0.3}, {kalimba, 0.005, "D5", 0.8}}, 0.12},
    {"fair/note_2", 0.5, -19, {{wood, 0, "E5", 0.3}, {kalimba, 0.005, "E5", 0.8}}, 0.12},
    {"fair/note_3", 0.5, -19, {{wood, 0, "F#5", 0.3}, {kalimba, 0.005, "F#5", 0.8}}, 0.12},
    {"fair/note_4", 0.5, -19, {{wood, 0, "A5", 0.3}, {kalimba, 0.005, "A5", 0.8}}, 0.12},
    {"fair/note_5", 0.5, -19, {{wood, 0, "B5", 0.3}, {kalimba, 0.005, "B5", 0.8}}, 0.12},
    {"fair/note_6", 0.5, -19, {{wood, 0, "D6", 0.3}, {kalimba, 0.005, "D6", 0.8}}, 0.12},
    {"fair/note_7", 0.5, -19, {{wood, 0, "E6", 0.3}, {kalimba, 0.005, "E6", 0.8}}, 0.12},
    {"fair/note_8", 0.5, -19, {{wood, 0, "F#6", 0.3}, {kalimba, 0.005, "F#6", 0.8}}, 0.12},
    {"fair/word", 1, -15.5, {{vibraphone, 0, "A5", 0.7, -0.2}, {bell, 0.08, "D6", 0.7, 0.2}}, 0.2},
    // Balloons, along a word.
    {"fair/pop_1", 0.4, -16, {{wood, 0, "D4", 1}, {wood, 0.012, "D5", 0.7}, {kalimba, 0.015, "D5", 0.5}}, 0.08},
    {"fair/pop_2", 0.4, -16, {{wood, 0, "E4", 1}, {wood, 0.012, "E5", 0.7}, {kalimba, 0.015, "E5", 0.5}}, 0.08},
    {"fair/pop_3", 0.4, -16, {{wood, 0, "F#4", 1}, {wood, 0.012, "F#5", 0.7}, {kalimba, 0.015, "F#5", 0.5}}, 0.08},
    {"fair/pop_4", 0.4, -16, {{wood, 0, "A4", 1}, {wood, 0.012, "A5", 0.7}, {kalimba, 0.015, "A5", 0.5}}, 0.08},
    {"fair/pop_5", 0.4, -16, {{wood, 0, "B4", 1}, {wood, 0.012, "B5", 0.7}, {kalimba, 0.015, "B5", 0.5}}, 0.08},
    {"fair/pop_6", 0.4, -16, {{wood, 0, "D5", 1}, {wood, 0.012, "D6", 0.7}, {kalimba, 0.015, "D6", 0.5}}, 0.08},
    {"fair/pop_7", 0.4, -16, {{wood, 0, "E5", 1}, {wood, 0.012, "E6", 0.7}, {kalimba, 0.015, "E6", 0.5}}, 0.08},
    {"fair/pop_8", 0.4, -16, {{wood, 0, "F#5", 1}, {wood, 0.012, "F#6", 0.7}, {kalimba, 0.015, "F#6", 0.5}}, 0.08},
};
}  // namespace
