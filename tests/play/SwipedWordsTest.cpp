/*
 * Swipes words on the wheel and checks how the board judges them, what is kept of a level that is
 * left unfinished, and which letters a new player may use. The wheel and the board are reached
 * through their instances, which are asked for again after a level has been opened anew.
 */
#include "play/extrawords/ExtraWord.h"
#include "play/wheel/LineDrawer.h"
#include "player/Prefs.h"
#include "tests/play/LevelFixture.h"

namespace {
class SwipedWordsTest : public LevelFixture {
 protected:
  // The wheel's letters and the rows with what they show.
  static std::string Picture() {
    std::string picture;
    for (int slot = 0; slot < Pan::Instance()->NumberOfLetters(); slot++) picture += Pan::Instance()->GetLetter(slot);
    for (auto& row : WordRegion::Instance()->GetLines()) picture += " " + row->answer + row->GetProgress();
    return picture;
  }
};

TEST_F(SwipedWordsTest, AKilledLevelOpensAsItWasLeft) {
  BeginAt(40);
  std::vector<std::string> hidden = WordRegion::Instance()->GetHiddenWords();
  // Two of the hidden words are swiped below, and the level must not be finished by them.
  ASSERT_GT(hidden.size(), 3u);
  std::string extra = WordRegion::Instance()->GetValidWords().front();
  Swipe(hidden[1]);
  Swipe(extra);
  Swipe(hidden.back());
  std::string left = Picture();
  // The extra word stands in no row, so just the two hidden words are gone from the list.
  ASSERT_EQ(WordRegion::Instance()->GetHiddenWords().size(), hidden.size() - 2);

  Open();
  EXPECT_EQ(Picture(), left);
  EXPECT_EQ(ExtraWord::Instance()->ExtraWordsFound(), std::vector{extra});
}

TEST_F(SwipedWordsTest, AWordIsJudgedOnce) {
  BeginAt(40);
  int answers = 0, extras = 0, wrongs = 0;
  WordRegion& board = *WordRegion::Instance();
  board.onValidWordSubmitted.Add([&](std::string, bool extra) { (extra ? extras : answers)++; });
  board.onInvalidWordSubmitted.Add([&] { wrongs++; });
  std::string answer = board.GetHiddenWords().back(), extra = board.GetValidWords().front();
  // Must not happen to be a word itself, as it stands for the wrong answer.
  std::string backwards(answer.rbegin(), answer.rend());
  // Five swipes but three verdicts: the second time, answer and extra word are reported neither as
  // right nor as wrong.
  for (const std::string& word : {answer, answer, extra, extra, backwards}) Swipe(word);
  EXPECT_EQ(answers, 1);
  EXPECT_EQ(extras, 1);
  EXPECT_EQ(wrongs, 1) << "words found before are not wrong";
  EXPECT_EQ(Prefs::extraProgress, 1);
}

TEST_F(SwipedWordsTest, ANewPlayerBeginsWithTheFirstWordAlone) {
  BeginAt(1);
  LineDrawer& line = *LineDrawer::Instance();
  // Lists the usable letters in the order of their slots.
  auto allowed = [&](const char* letters) {
    std::string found;
    for (int slot = 0; slot < 3; slot++)
      if (line.MayUse(slot)) found += Pan::Instance()->GetLetter(slot);
    EXPECT_EQ(found, letters);
  };
  // The first word is MY, so G is closed until it has been found.
  allowed("YM");
  Swipe("MY");
  allowed("YMG");
}
}  // namespace
