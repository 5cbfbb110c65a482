/*
 * Checks how a press, a drag and a release become a matched pair, how long the dealt sets stay
 * different, and how the time shrinks with the level. A selection holds a card and a phrase, and
 * Release tells whether the two were joined by dragging.
 */
#include "minigames/emojimatch/EmojiMatchLevel.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/storage/Resources.h"

namespace {
using Selection = EmojiMatchSelection;

TEST(EmojiMatchSelectionTest, OnlyADragGivesAnAnswer) {
  // A default Place belongs to neither side and stands for the finger being off everything.
  const Selection::Place sun = {Selection::Card, 0}, moon = {Selection::Card, 1}, phrase = {Selection::Phrase, 0},
                         other = {Selection::Phrase, 1}, nowhere;
  struct {
    Selection::Place pressed;
    // The places the finger passes after the press. The last one decides: phrase 1 on the way
    // gives way to phrase 0, and ending nowhere clears both sides.
    std::vector<Selection::Place> way;
    bool answered;
    int card, phrase;
  } cases[] = {
      {sun, {phrase}, true, 0, 0},  // a flick
      {sun, {sun, nowhere, other, nowhere, phrase}, true, 0, 0},
      {sun, {moon, phrase}, true, 0, 0},     // other cards on the way change nothing
      {other, {nowhere, moon}, true, 1, 1},  // from the other side
      {sun, {phrase, nowhere}, false, Selection::none, Selection::none},
      {sun, {}, false, 0, Selection::none},  // tapped
      {nowhere, {sun, phrase}, false, Selection::none, Selection::none},
  };
  for (auto& [pressed, way, answered, card, saying] : cases) {
    Selection selection;
    selection.Press(pressed);
    for (Selection::Place each : way) selection.Drag(each);
    EXPECT_EQ(selection.Release(), answered);
    EXPECT_EQ(selection.Selected(Selection::Card), card);
    EXPECT_EQ(selection.Selected(Selection::Phrase), saying);
  }
}

TEST(EmojiMatchSetsTest, NoSetComesAgainBefore99Others) {
  EmojiMatchSets sets(Resources::Json("minigames/EmojiMatch/pairs"));
  std::vector<std::string> drawn;
  for (int i = 0; i < 600; i++) {
    auto pairs = sets.GetLevel();
    ASSERT_EQ(pairs.size(), 2u);
    drawn.push_back(pairs[0].phrase);
    // The newest draw and up to 98 before it; a repeated phrase would make the set smaller than
    // the window.
    std::set<std::string> lately(drawn.end() - std::min(i + 1, 99), drawn.end());
    ASSERT_EQ(lately.size(), static_cast<size_t>(std::min(i + 1, 99)));
  }
}

TEST(EmojiMatchSetsTest, LeavesLessTimeWithEachLevel) {
  for (auto [level, seconds] : {std::pair{2, 5.f}, {100, 4.175f}, {300, 2.89f}, {500, 2.f}})
    EXPECT_NEAR(EmojiMatchSets::GetLevelDuration(level), seconds, 0.01f) << level;
}
}  // namespace
