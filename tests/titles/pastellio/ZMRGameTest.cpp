#include "titles/pastellio/ZMRGame.h"

#include <gtest/gtest.h>

#include "engine/values/Strings.h"
#include "titles/pastellio/ZMRLevelProgress.h"
#include "titles/pastellio/ZMRWords.h"

namespace {
// A field whose words are found wherever they lie.
ZMRGame Game(const std::vector<std::string>& rows, const std::string& words) {
  ZMRLevel level(rows);
  ZMRWords wanted;
  for (const std::string& word : Strings::Split(words, " ", false)) wanted.AddWord(word);
  wanted.HideIn(level);
  return ZMRGame(std::move(level), [](const std::string& word) { return word == "DOR" || word == "MAMMAL"; });
}

std::string Left(ZMRGame& game) {
  std::string letters;
  for (const Tile* tile : game.Level().Tiles())
    if (!tile->IsRemoved()) letters += tile->letter;
  return letters;
}

ZMRLevel::Path Way(ZMRGame& game, const std::string& places) {
  ZMRLevel::Path way;
  for (const std::string& place : Strings::Split(places, " ", false))
    way.push_back(&game.Level().GetTile(place[0] - '0', place[1] - '0'));
  return way;
}
}  // namespace

TEST(ZMRGameTest, TilesGoWithTheLastWordThatNeedsThem) {
  ZMRGame game = Game({"WO", "RD"}, "ROD ROW WORD");
  EXPECT_EQ(game.CheckAnswer("WROD").verdict, ZMRGame::Verdict::Wrong);
  EXPECT_EQ(game.CheckAnswer("ROD").tilesGone, 0);
  EXPECT_EQ(game.CheckAnswer("ROD").verdict, ZMRGame::Verdict::Exists);
  EXPECT_EQ(game.CheckAnswer("WORD").tilesGone, 1);
  EXPECT_EQ(Left(game), "WOR");
  EXPECT_TRUE(game.CheckAnswer("ROW").solved);
  EXPECT_EQ(Left(game), "");
}

// Two of the letters T lead to CAT, and TEN needs the lower one: the swiped upper one is spare once nothing else wants
// it.
TEST(ZMRGameTest, ATileGoesOnceItsWordsCanBeSpelledElsewhere) {
  ZMRGame game = Game({"TOT", "CAT"}, "CAT COT TOT");
  game.CheckAnswer("TOT", Way(game, "00 10 20"));
  EXPECT_EQ(Left(game).find("COA"), std::string::npos);
  for (const char* word : {"CAT", "COT"}) {
    const auto& ways = game.Level().Find(word)->paths;
    EXPECT_TRUE(std::ranges::any_of(ways, [](auto& way) { return std::ranges::none_of(way, &Tile::IsRemoved); }))
        << word;
  }
}

TEST(ZMRGameTest, WordsBringLettersButNeverCompleteARow) {
  ZMRGame game = Game({"WO", "RD"}, "ROD ROW WORD");
  ZMRGame::Turn extra = game.CheckAnswer("DOR");
  EXPECT_EQ(extra.verdict, ZMRGame::Verdict::Extra);
  EXPECT_TRUE(extra.explains);
  EXPECT_EQ(extra.gifts.size(), 1u);
  EXPECT_EQ(game.CheckAnswer("MAMMAL").gifts.size(), 2u);
  EXPECT_EQ(game.CheckAnswer("ROD").gifts.size(), 1u);
  for (size_t row : game.Available()) EXPECT_GT(game.Rows()[row].Hidden(), 0);
}

TEST(ZMRGameTest, AHintThatCompletesARowFindsItsWord) {
  ZMRGame game = Game({"WO", "RD"}, "ROD WORD");
  std::optional<ZMRGame::Turn> turn;
  int hints = 0;
  do {
    turn = game.Hint();
    hints++;
  } while (turn->verdict != ZMRGame::Verdict::Answer);
  EXPECT_EQ(hints, 3);
  EXPECT_EQ(game.Available(), std::vector<size_t>{1});
}

TEST(ZMRGameTest, ASavedLevelComesBackWholeOrNotAtAll) {
  ZMRGame played = Game({"WO", "RD"}, "ROD ROW WORD");
  played.CheckAnswer("WORD");
  ZMRLevelProgress saved;
  played.Save(saved);
  // Its letters and words come back, too, in case an update has made another level of that number.
  ASSERT_FALSE(saved.Level());
  saved.levelCode = played.Level().GetUniqueId();
  ASSERT_TRUE(saved.Level());
  EXPECT_EQ(saved.Level()->Serialize().Write(), played.Level().Serialize().Write());

  ZMRGame restored = Game({"WO", "RD"}, "ROD ROW WORD");
  ASSERT_TRUE(restored.Restore(saved));
  EXPECT_EQ(restored.CheckAnswer("WORD").verdict, ZMRGame::Verdict::Exists);
  restored.CheckAnswer("ROD");
  EXPECT_TRUE(restored.CheckAnswer("ROW").solved);

  const std::function<void(ZMRLevelProgress&)> damages[] = {
      [](auto& progress) { progress.gridTiles.pop_back(); },
      [](auto& progress) { progress.gridTiles[1] = "{\"tile\": {\"letter\": "; },
      [](auto& progress) { progress.gridTiles[1] = progress.gridTiles[0]; },
      [](auto& progress) { progress.wordRegionLetters.pop_back(); },
      [](auto& progress) { progress.wordRegionLetters[0] = "1x1"; },
  };
  for (auto& damage : damages) {
    ZMRLevelProgress damaged = saved;
    damage(damaged);
    ZMRGame fresh = Game({"WO", "RD"}, "ROD ROW WORD");
    EXPECT_FALSE(fresh.Restore(damaged));
    EXPECT_EQ(fresh.Available().size(), 3u);
  }
}
