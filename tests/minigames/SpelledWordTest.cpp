/*
 * Spells words from a tray of letter keys and checks what stands in the row afterwards. Take fills
 * the next open place by key, TakeBack empties the row from a place onwards, and Hint sets a right
 * letter that TakeBack leaves standing.
 */
#include "minigames/spelling/SpelledWord.h"

#include <gtest/gtest.h>

namespace {
class SpelledWordTest : public testing::Test {
 protected:
  static std::string Shown(const SpelledWord& word) {
    std::string letters;
    for (int i = 0; i < static_cast<int>(word.Row().size()); i++) letters += word.LetterAt(i);
    return letters;
  }
  // Goes through the keys that bear the letter until one is accepted, so the second E of TREE gets
  // its own key once the first is used.
  static void Spell(SpelledWord& word, const std::string& letters) {
    for (char letter : letters)
      for (int key = 0; key < static_cast<int>(word.Tray().size()); key++)
        if (word.Tray()[key] == letter && word.Take(key)) break;
  }
};

TEST_F(SpelledWordTest, TheTrayHasTheWordsLettersAndGrowsWithTheLevel) {
  SpelledWord lantern("LANTERN", SpelledWord::TraySize(0));
  EXPECT_EQ(lantern.Tray().size(), 8);
  Spell(lantern, "LANTERN");
  EXPECT_TRUE(lantern.IsRight());
  EXPECT_EQ(SpelledWord("BLUEPRINT", SpelledWord::TraySize(10)).Tray().size(), 9);  // longer than the tray
  std::string sizes;
  for (int level : {25, 26, 75, 76, 125, 126, 200, 201, 300, 301, 400, 401, 9999}) {
    int size = SpelledWord::TraySize(level);
    sizes += std::to_string(size) + "/" + std::to_string(SpelledWord::TrayColumns(size)) + " ";
  }
  EXPECT_EQ(sizes, "8/8 10/5 10/5 12/6 12/6 14/7 14/7 16/8 16/8 18/6 18/6 21/7 21/7 ");
}

TEST_F(SpelledWordTest, ALetterTakenBackBringsAllLaterOnesWithItButHintsStay) {
  SpelledWord book("BOOK", 8);
  // K is wrong at place 0, so the hint clears what was spelled before it sets its own letter.
  Spell(book, "KO");
  int shown = book.Hint();
  ASSERT_NE(shown, SpelledWord::none);
  EXPECT_EQ(Shown(book), std::string(shown, ' ') + "BOOK"[shown] + std::string(3 - shown, ' '));
  while (!book.IsFull()) book.Take(book.NextKey());
  EXPECT_EQ(Shown(book), "BOOK");
  book.TakeBack(0);
  EXPECT_EQ(book.NextPlace(), shown == 0 ? 1 : 0);
  EXPECT_EQ(book.LetterAt(shown), "BOOK"[shown]);

  SpelledWord tree("TREE", 12);
  Spell(tree, "TREE");
  tree.TakeBack(1);
  EXPECT_EQ(Shown(tree), "T   ");
}

TEST_F(SpelledWordTest, HintsSpellTheWholeWordEachWithALetterOfItsOwn) {
  // A tray of three has no room for filler letters, so the two E's must come from two different
  // keys.
  SpelledWord eel("EEL", 3, [] { return 'X'; });
  for (int i = 0; i < 3; i++) EXPECT_NE(eel.Hint(), SpelledWord::none);
  EXPECT_TRUE(eel.IsRight());
  EXPECT_NE(eel.Row()[0].key, eel.Row()[1].key);
  EXPECT_EQ(eel.Hint(), SpelledWord::none);
  EXPECT_TRUE(eel.IsRight());
}

TEST_F(SpelledWordTest, NothingCanBeTakenNextWhileItsLetterLiesElsewhere) {
  SpelledWord tea("TEA", 3, [] { return 'X'; });
  Spell(tea, "AE");
  // Place 2 needs an A, but the tray's one A already lies at place 0.
  EXPECT_EQ(tea.NextKey(), SpelledWord::none);
  EXPECT_EQ(tea.WrongPlace(), 0);
  tea.TakeBack(0);
  while (!tea.IsFull()) ASSERT_TRUE(tea.Take(tea.NextKey()));
  EXPECT_EQ(tea.WrongPlace(), SpelledWord::none);
}
}  // namespace
