/*
 * Declares the sounds and the menu tune of the scratch cards. Both objects are built at program
 * start and turned into files when main calls Effects::Play and Music::Play, so a new sound needs
 * only a new entry here. The tune's bars are kept as named strings because the same figure and
 * melody serve several sections.
 */
#include "tools/sounds/Effects.h"
#include "tools/sounds/Music.h"

// Foil, velvet and coins.
namespace {
// The numbered ones are variants of one event. The scratches differ in their note and in the way
// the noise goes: up from 2600, down from 5000, up from 3200. The small wins each break another
// group of notes, while the big win stays on D, F# and A throughout, so its many layers can ring
// into each other.
const Effects effects = {
    // A nail over foil. They follow each other quickly, so no two are alike.
    {"foilrush/scratch_1", 0.3, -20, {{wood, 0.01, "E5", 0.12, -0.2}}, 0.04, {0.24, 2600, 5200, 0.5}},
    {"foilrush/scratch_2", 0.3, -20, {{wood, 0.01, "F#5", 0.12, 0.2}}, 0.04, {0.2, 5000, 2800, 0.5}},
    {"foilrush/scratch_3", 0.3, -20, {{wood, 0.01, "D5", 0.12}}, 0.04, {0.27, 3200, 6000, 0.5}},
    // A cell that wins.
    {"foilrush/ring", 0.9, -15.5, {{bell, 0, "A5", 0.6, -0.2}, {bell, 0.06, "E6", 0.7, 0.2}}, 0.2},

    // A blank is no drama: the card is laid aside.
    {"foilrush/blank", 0.7, -20, {{feltPiano, 0, "A4", 0.5, -0.1}, {feltPiano, 0.13, "F#4", 0.5, 0.1}}, 0.08},
    {"foilrush/small_win_1",
     1.3,
     -15,
     {{kalimba, 0, "D5", 0.8, -0.2},
      {kalimba, 0.08, "F#5", 0.8},
      {kalimba, 0.16, "A5", 0.9, 0.2},
      {feltPiano, 0, "D4", 0.4}},
     0.16},
    {"foilrush/small_win_2",
     1.3,
     -15,
     {{kalimba, 0, "E5", 0.8, 0.2},
      {kalimba, 0.08, "A5", 0.8},
      {kalimba, 0.16, "B5", 0.9, -0.2},
      {feltPiano, 0, "A3", 0.4}},
     0.16},
    {"foilrush/small_win_3",
     1.3,
     -15,
     {{kalimba, 0, "B4", 0.8, -0.2},
      {kalimba, 0.08, "D5", 0.8, 0.2},
      {kalimba, 0.16, "F#5", 0.8},
      {kalimba, 0.24, "B5", 0.8}},
     0.16},
    {"foilrush/big_win",
     3.6,
     -13,
     {{feltPiano, 0, "D3", 0.7},
      {feltPiano, 0, "A3", 0.5},
      {kalimba, 0, "A4", 0.8, -0.3},
      {kalimba, 0.1, "D5", 0.8, -0.1},
      {kalimba, 0.2, "F#5", 0.8, 0.1},
      {kalimba, 0.3, "A5", 0.9, 0.3},
      {kalimba, 0.45, "D6", 0.9},
      {feltPiano, 0.45, "D4", 0.6},
      {feltPiano, 0.45, "F#4", 0.5},
      {bell, 0.6, "A6", 0.35, -0.4},
      {bell, 0.72, "F#6", 0.35, 0.4},
      {bell, 0.84, "A6", 0.35},
      {bell, 1, "D7", 0.3, 0.2}},
     0.28},

    // Money changes its place: into the bank, and into the purse.
    {"foilrush/till",
     1.1,
     -15.5,
     {{wood, 0, "D5", 0.8},
      {bell, 0.09, "B5", 0.7, -0.2},
      {bell, 0.15, "E6", 0.8, 0.2},
      {bell, 0.3, "B5", 0.4, 0.3},
      {bell, 0.38, "E6", 0.4, -0.3}},
     0.14},
    {"foilrush/scratch_cash",
     1,
     -16,
     {{kalimba, 0, "A4", 0.6}, {kalimba, 0.07, "E5", 0.7, 0.2}, {bell, 0.14, "A5", 0.6, -0.2}},
     0.16,
     {0.2, 1500, 4500, 0.08}},
    {"foilrush/switch", 0.25, -20, {{wood, 0, "A4", 0.8}, {kalimba, 0.02, "A4", 0.3}}, 0.03, {0.12, 1200, 2600, 0.08}},
};

// An evening out: a guitar that strolls, and a vibraphone with time for everybody.
constexpr Bars stroll = "1 3 2 4 3 2|1 3 2 4 . 3";
// Eight bars that come to rest on D5 over the chord D. When it returns in the fourth section, a
// kalimba fills in, but only in the even bars and never on their first step; moving notes here may
// make the two collide.
constexpr Bars invitation =
    "F#5 . . E5 . D5|B4 . . . A4 .|B4 . D5 E5 . .|A4 . . . . .|"
    "F#5 . . E5 . D5|A5 . . F#5 . .|E5 . D5 B4 . .|D5 . . . . .";
// Closes on A4 over Asus, unresolved, so that the invitation can follow with its D.
constexpr Bars answer =
    "D5 . E5 F#5 . .|A5 . . . F#5 .|E5 . . D5 . E5|B4 . . . . .|"
    "D5 . E5 F#5 . .|B5 . . A5 . .|F#5 . E5 D5 . B4|A4 . . . . .";

// Sections of 4, 8, 8, 8 and 4 chords make 32 bars of 2 seconds, 64 in all. The stroll is two bars
// long, so each section must have an even number of chords for it to come out whole.
const Music music = {
    {"foilrush/menu",
     2,
     guitar,
     0.36,
     0.04,
     {{0.9, "D|Bm|G|A", stroll, {}},
      {0.95, "D|Bm|G|A|D|D/F#|Em|D", stroll, {{vibraphone, 0.42, 0.2, invitation}}},
      {1, "G|D/F#|Em|Bm|G|A|Em|Asus", stroll, {{kalimba, 0.6, -0.2, answer}}},
      {1,
       "D|Bm|G|A|D|D/F#|Em|D",
       stroll,
       {{vibraphone, 0.42, 0.2, invitation},
        {kalimba, 0.26, -0.4, ".|. . . D5 . F#5|.|. . . E5 . .|.|. . . D5 . .|.|. . A4 . . ."}}},
      {0.88,
       "G|A|Bm|Asus",
       stroll,
       {{feltPiano, 0.36, 0.1, "B4 . . D5 . .|E5 . . A4 . .|F#5 . . . . .|E5 . . . . ."}}}}},
};
}  // namespace
