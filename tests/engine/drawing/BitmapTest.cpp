/*
 * Checks that bitmaps survive the way through PNG, that bytes which are no usable picture are
 * refused, and that pixel memory is not shared.
 */
#include "engine/drawing/Bitmap.h"

#include <gtest/gtest.h>

namespace {
TEST(Bitmap, ComesBackFromPngUnchanged) {
  Bitmap bitmap(3, 2, 0xff336699);
  bitmap.opaque = false;
  bitmap.Row(0)[1] = 0x80800000;  // half red
  bitmap.Row(1)[2] = 0;
  std::optional<Bitmap> read = Bitmap::Decode(bitmap.EncodePng());
  ASSERT_TRUE(read);
  EXPECT_EQ(read->width, 3);
  EXPECT_EQ(read->pixels, bitmap.pixels);
  EXPECT_FALSE(read->opaque);
}

TEST(Bitmap, RefusesWhatIsNoPictureOrAsksForTooMuch) {
  std::string png = Bitmap(8, 8, 0xffffffff).EncodePng();
  std::string huge = png, torn = png.substr(0, 40);
  // The width fills bytes 16 to 19, highest first, so this adds 65,536 to the 8.
  huge[17] = 1;  // 65,544 pixels wide
  for (const std::string& bytes : {std::string(), std::string("GIF89a"), std::string("\xff\xd8\xff"), huge, torn})
    EXPECT_FALSE(Bitmap::Decode(bytes)) << bytes.size();
}

TEST(Bitmap, SharesItsMemoryWithNoOther) {
  std::vector<Bitmap> bitmaps(40);
  for (uint32_t i = 0; i < 4000; i++) {
    Bitmap& bitmap = bitmaps[i * i % 37];
    // Each bitmap has one colour, so a stray pixel shows that another one wrote into its memory.
    for (uint32_t pixel : bitmap.pixels) ASSERT_EQ(pixel, bitmap.pixels.front());
    bitmap = Bitmap(1 + int(i * 7 % 300), 1 + int(i * 13 % 300), i);
  }
}
}  // namespace
