/*
 * Checks how tagged text is read into letters and how those letters are set in a box. ShownText
 * packs what ReadLetters returns into one string, so a whole reading compares at once. The layout
 * tests call Set first and then ask for lines, sizes and carets; the answers belong to the latest
 * Set, so a value needed for comparison is saved before the next one.
 */
#include "engine/drawing/TextLayout.h"

#include <gtest/gtest.h>

#include "engine/drawing/RichText.h"

namespace {
// Letters as they look: b and i in front, the colour's red part in hundredths behind where it is not white's.
std::string ShownText(std::string_view text, bool rich = true) {
  std::string shown;
  for (const Letter& letter : ReadLetters(text, {}, rich)) {
    if (letter.bold) shown += '*';
    if (letter.italic) shown += '/';
    if (letter.size > 0) shown += std::to_string(int(letter.size));
    // White has full green while red and blue have none, so green below 1 marks a coloured letter,
    // and its red part then tells R from B.
    if (letter.color.g < 1) shown += letter.color.r > 0.5f ? 'R' : 'B';
    shown += char(letter.character);
  }
  return shown;
}

TEST(RichText, ReadsTagsAsPeopleWriteThem) {
  struct {
    const char *text, *shown;
  } cases[] = {
      {"a<b>b<i>c</i>d</b>e", "a*b*/c*de"},
      {"<B>a</b>b", "*ab"},
      {"<color=#FF0000>a<color=blue>b</color>c</color>d", "RaBbRcd"},
      {"<COLOR=#ff0000ff>a</Color>", "Ra"},
      {"<size=30>a<size=5>b</size>c</size>d", "30a5b30cd"},
      {"</b>a<b>b", "a*b"},                  // never opened, never closed
      {"<b><i>a</b>b</i>c", "*/a/bc"},       // crossed
      {"1 < 2 > <3 <x>", "1 < 2 > <3 <x>"},  // no tags
      {"<color=nonsense>a</color>b", "ab"},
      {"<size=-4>a</size><b", "a<b"},
  };
  // A closing tag ends its own kind only: in the crossed case a is bold and italic, b just italic,
  // c plain. A tag with an unusable value disappears without effect, but an unfinished one stays
  // as text.
  for (auto& [text, shown] : cases) EXPECT_EQ(ShownText(text), shown) << text;
  EXPECT_EQ(ShownText("<b>Eve</b>", false), "<b>Eve</b>");
}

TEST(TextLayout, WrapsBetweenWordsAndFindsASizeThatFits) {
  TextLayout text;
  text.Set("seven words that go on several lines", {.size = 40}, {300, 1000});
  EXPECT_GT(text.LineCount(), 2);
  EXPECT_GT(text.PreferredWidth(), 600);
  float height = text.PreferredHeight();
  text.Set("seven words that go on several lines", {.size = 40}, {2000, 1000});
  EXPECT_EQ(text.LineCount(), 1);
  EXPECT_LT(text.PreferredHeight(), height / 2);

  // The boxes are tight in different ways. A size above 10 and below 200 shows that the answer was
  // fitted and is neither end of the allowed range.
  for (Vec2 box : {Vec2{300, 100}, Vec2{120, 300}, Vec2{900, 60}}) {
    text.Set("Extraordinarily long", {.smallest = 5, .largest = 200}, box);
    EXPECT_LE(text.PreferredHeight(), box.y + 0.1f);
    EXPECT_LT(text.Size(), 200);
    EXPECT_GT(text.Size(), 10);
    for (int i = 0; i <= text.CharacterCount(); i++) EXPECT_LE(text.Caret(i).x, box.x + 0.1f);
  }
}

TEST(TextLayout, CentredLinesAreAboutEquallyLong) {
  const std::string words = "Your name has been changed to";
  TextLayout text;
  text.Set(words, {.size = 40}, {2000, 500});
  float width = text.PreferredWidth();
  text.Set(words, {.size = 40}, {width - 10, 500});  // "to" would stand alone below
  EXPECT_EQ(text.LineCount(), 2);
  // If the first line were filled before breaking, it would begin close to the left edge. Sharing
  // out the words leaves more than 15% free beside both lines.
  for (int i = 0; i <= text.CharacterCount(); i++) EXPECT_GT(text.Caret(i).x, width * 0.15f) << i;
}

TEST(TextLayout, CaretsStandBetweenCharacters) {
  TextLayout text;
  text.Set("Añ<b>o\nB</b>", {.horizontal = Align::Start}, {500, 200});
  // A, ñ, o, the line break and B: tags are not counted, and ñ counts once though UTF-8 needs two
  // bytes for it.
  ASSERT_EQ(text.CharacterCount(), 5);
  for (int i : {1, 2, 3}) EXPECT_GT(text.Caret(i).x, text.Caret(i - 1).x);
  EXPECT_LT(text.Caret(4).y, text.Caret(3).y);  // below
  EXPECT_EQ(text.Caret(4).x, 0);
  for (int i = 0; i <= 5; i++) EXPECT_EQ(text.CaretAt(text.Caret(i).Center()), i);
  text.Set("", {}, {500, 200});
  // With no alignment given the line is centred, so the caret stands at half of 500.
  EXPECT_EQ(text.Caret(0).x, 250);
  EXPECT_GT(text.Caret(0).height, 20);  // a field's cursor blinks in an empty field too
}
}  // namespace
