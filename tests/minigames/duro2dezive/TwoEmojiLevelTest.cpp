/*
 * Covers how a saying is laid out and counted in tiles, which sayings the pool draws at a level,
 * and where a hint goes. Pools are built from answers alone, all with the same two emojis, since
 * the draw is judged by its answer.
 */
#include "minigames/duro2dezive/TwoEmojiLevel.h"

#include <gtest/gtest.h>

#include <set>

namespace {
TwoEmojiPool Pool(const std::vector<std::string>& answers) {
  Json rows;
  for (const std::string& answer : answers) {
    Json emojis;
    emojis.Add("SUN");
    emojis.Add("MOON");
    rows.Add(Json::Object({{"emojis", emojis}, {"answer", answer}}));
  }
  return TwoEmojiPool(rows);
}

// The break falls at the space that leaves the lines most even: HOT DOG and STAND have 7 and 5
// characters, where HOT and DOG STAND would have 3 and 9. A single word such as SCREWDRIVERS has
// no space to break at.
TEST(TwoEmojiLevelTest, LongSayingsTakeTwoLines) {
  for (auto& [answer, lines] :
       std::vector<std::pair<std::string, std::string>>{{"HONEYMOON", "HONEYMOON"},
                                                        {"ICE CREAM", "ICE CREAM"},
                                                        {"SCREWDRIVERS", "SCREWDRIVERS"},
                                                        {"COUCH POTATO", "COUCH\nPOTATO"},
                                                        {"HOT DOG STAND", "HOT DOG\nSTAND"},
                                                        {"MOUNTAIN BIKE TOUR", "MOUNTAIN\nBIKE TOUR"},
                                                        {"ONE FOR THE ROAD", "ONE FOR\nTHE ROAD"}})
    EXPECT_EQ((TwoEmojiLevel{{}, answer}.Lines()), lines);
  // Spaces take no tile. The extra parentheses keep the comma inside the braces from splitting the
  // macro's arguments.
  EXPECT_EQ((TwoEmojiLevel{{}, "ICE CREAM"}.GetNumberOfTiles()), 8);
  EXPECT_EQ((TwoEmojiLevel{{}, "HOT DOG STANDS"}.GetNumberOfTiles()), 12);
}

TEST(TwoEmojiLevelTest, BeginnersGetShortOnesAgainRatherThanLongOnes) {
  TwoEmojiPool pool = Pool({"RAINBOW", "SNOW WHITE", "COWBOY", "MERRY GO ROUND"});
  std::string last;
  for (int i = 0; i < 20; i++) {
    std::string answer = pool.Draw(0).answer;
    // Two short answers must serve all twenty draws, so they have to alternate.
    EXPECT_TRUE(answer == "RAINBOW" || answer == "COWBOY") << answer;
    EXPECT_NE(answer, last);
    last = answer;
  }
  std::set<std::string> all;
  TwoEmojiPool fresh = Pool({"RAINBOW", "SNOW WHITE", "COWBOY", "MERRY GO ROUND"});
  for (int i = 0; i < 4; i++) all.insert(fresh.Draw(500).answer);
  EXPECT_EQ(all.size(), 4);
}

TEST(TwoEmojiLevelTest, AHintFillsAnEmptyPlace) {
  for (int i = 0; i < 20; i++) {
    Riddle riddle("COWBOY", 8);
    for (int letters = 0; letters < 4; letters++) riddle.Take(riddle.NextKey());
    // Places 0 to 3 are filled, which leaves 4 and 5 for the hint.
    EXPECT_GE(riddle.Hint(), 4);
  }
}
}  // namespace
