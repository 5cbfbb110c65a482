/*
 * Reads first fields from comma-separated lines, leaving out the heading and lines without three
 * fields, and checks which stored list Load uses.
 */
#include "minigames/imagequiz/ImageQuizDataParser.h"

#include "engine/storage/Files.h"
#include "tests/net/GameFixture.h"

namespace {
class ImageQuizDataParserTest : public GameFixture {};

TEST_F(ImageQuizDataParserTest, TakesTheLinesThatHaveThreeFields) {
  // The quoted comma in "a, b" parts no fields, so Dog still has three.
  EXPECT_EQ(ImageQuizDataParser::Read("word,image,note\r\nCat,a,b\r\n\"Dog\",\"a, b\",c\r\nFish,a\r\n\r\n"),
            (std::vector<std::string>{"Cat", "Dog"}));
}

TEST_F(ImageQuizDataParserTest, APlayerKeepsTheFirstListUnlessItIsLost) {
  Begin("");
  size_t all = ImageQuizDataParser::Load().size();
  EXPECT_EQ(all, 300);
  Files::Lasting().Replace("image_quiz_data", "word,image,note\nCAT,a,b\n");
  EXPECT_EQ(ImageQuizDataParser::Load(), std::vector<std::string>{"CAT"});
  // An empty stored list counts as lost, and the full one is loaded again.
  Files::Lasting().Replace("image_quiz_data", "");
  EXPECT_EQ(ImageQuizDataParser::Load().size(), all);
  EXPECT_EQ(ImageQuizDataParser::Load().size(), all);
}
}  // namespace
