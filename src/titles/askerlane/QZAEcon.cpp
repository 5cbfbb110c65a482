#include "titles/askerlane/QZAEcon.h"

#include "economy/Knob.h"

const std::vector<std::pair<std::string, int>> QZAEcon::CategoryUnlockLevels = {
    {"Animals", 0},
    {"Food", 0},
    {"Brands", 2},
    {"Birds", 5},
    {"World Geography", 12},
    {"Capital Cities", 19},
    {"Biology", 26},
    {"Travel", 33},
    {"Pets", 40},
    {"Landmarks", 47},
    {"World History", 54},
    {"Literature", 61},
    {"Poetry", 68},
    {"Technology", 75},
    {"Mythology", 82},
    {"Science", 89},
    {"Art", 96},
    {"Oceans", 103},
    {"Chemistry", 110},
    {"U.S. History", 117},
    {"Earth", 125},
    {"U.S. Geography", 131},
    {"Wine", 145},
    {"Basketball", 0},
    {"Baseball", 0},
    {"Football", 3},
    {"Auto Racing", 9},
    {"Hockey", 18},
    {"Golf", 27},
    {"Tennis", 36},
    {"Olympics", 42},
    {"Soccer", 45},
    {"Boxing", 65},
    {"Cricket", 74},
    {"College Sports", 83},
    {"Animated Movies", 0},
    {"Cartoon Classics", 1},
    {"Celebrities", 7},
    {"Pop Music", 16},
    {"Movies 90s", 25},
    {"TV 10s", 34},
    {"Music 10s", 43},
    {"Movies 10s", 52},
    {"Reality TV", 62},
    {"Plays & Musicals", 70},
    {"Country Music", 79},
    {"TV 90s", 88},
    {"Sitcoms", 97},
    {"Awards", 106},
    {"Rock Music", 115},
    {"Video Games", 124},
    {"Music R&B", 133},
    {"Music 00s", 142},
    {"Music 90s", 151},
    {"Movies 00s", 160},
    {"Hip Hop", 169},
    {"Action Movies", 178},
    {"TV 00s", 187},
    {"Foreign Films", 196},
};

void QZAEcon::ReadFromKnobs() {
  GameEcon::ReadFromKnobs();
  const Json section = GetGameplayKnobs();
  KnobValue::Parse(section["vell"], veryEasyLevelLimit);
  if (int minutes; KnobValue::Parse(section["elrt"], minutes) && minutes > 0) extraLifeCoolDown = minutes;
  KnobValue::Parse(section["2x_ccr"], doubleChapterRewardEnabled);
}

static const GameEcon::ForTitle<QZAEcon> econ(WordGames::Askerlane);
