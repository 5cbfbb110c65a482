/*
 * Writes packed pictures into a temporary folder and checks which one a name leads to, what size
 * it has and how long its memory is held. A name is looked up in the chosen theme, then in
 * Skeuomorphic, then among the backgrounds. Theme pictures lie one after another in a .pixels
 * file, and a .json file beside it tells where each begins.
 */
#include "engine/drawing/Pictures.h"

#include <gtest/gtest.h>

#include <zstd.h>

#include <filesystem>
#include <fstream>

#include "engine/storage/Resources.h"

namespace {
std::string Packed(const Bitmap& bitmap) {
  // Room for the worst case first; the next line cuts it to the bytes really written.
  std::string bytes(ZSTD_compressBound(bitmap.Bytes()), 0);
  bytes.resize(ZSTD_compress(bytes.data(), bytes.size(), bitmap.pixels.data(), bitmap.Bytes(), 1));
  // Width, height and opacity go uncompressed before the pixels, as three ints.
  const int head[] = {bitmap.width, bitmap.height, bitmap.opaque};
  return std::string(reinterpret_cast<const char*>(head), sizeof head) + bytes;
}

TEST(Pictures, ComeFromTheThemeThenFromTheDefaultOneThenFromTheBackgrounds) {
  // The process id keeps runs at the same time out of each other's folder.
  std::filesystem::path root = std::filesystem::temp_directory_path() / ("pictures-" + std::to_string(getpid()));
  auto write = [&](const std::string& name, const std::string& bytes) {
    std::filesystem::create_directories((root / name).parent_path());
    std::ofstream(root / name, std::ios::binary) << bytes;
  };
  auto at = [](size_t start, const std::string& packed) {
    return "{\"at\": " + std::to_string(start) + ", \"bytes\": " + std::to_string(packed.size()) +
           ", \"slice\": [1, 2, 3, 4], \"margin\": [1, 0, 1, 2]}";
  };
  const std::string large = Packed(Bitmap(20, 10, 0xffff0000)), small = Packed(Bitmap(8, 8, 0x8000ff00));
  write("pictures/Skeuomorphic/cards.pixels", large + small);
  write("pictures/Skeuomorphic/cards.json", "{\"scale\": 2, \"pictures\": {\"cards/both\": " + at(0, large) +
                                                ", \"cards/old\": " + at(large.size(), small) +
                                                ", \"cards/outside\": " + at(large.size() + 9, small) + "}}");
  write("pictures/Neon/cards.pixels", small);
  write("pictures/Neon/cards.json", "{\"pictures\": {\"cards/both\": " + at(0, small) + "}}");
  write("backgrounds/hills.pixels", Packed(Bitmap(30, 40, 0xff0000ff)));
  Resources::SetRoots({root});

  Pictures::SetTheme("Neon");
  // Margins are taken off after scaling: here 8 - 1 - 1 = 6 wide and 8 - 0 - 2 = 6 high. With the
  // scale of 2 below, 20 by 10 becomes 10 / 5 and then 8 by 3.
  EXPECT_EQ(Pictures::Find("cards/both").Size(), (Vec2{6, 6}));
  EXPECT_EQ(Pictures::Find("cards/old").Size(), (Vec2{2, 2}));
  EXPECT_EQ(Pictures::Find("hills").Size(), (Vec2{30, 40}));
  EXPECT_FALSE(Pictures::Find("cards/outside"));
  EXPECT_FALSE(Pictures::Find("nowhere"));
  EXPECT_TRUE(Pictures::Find("hills").bitmap->opaque);
  // A picture takes up memory once, and only while something shows it.
  Picture card = Pictures::Find("cards/both");
  EXPECT_EQ(Pictures::Find("cards/both").bitmap, card.bitmap);
  EXPECT_EQ(card.bitmap->At(0, 0), 0x8000ff00u);
  // A weak pointer does not keep the bitmap alive, so it shows that nothing else holds it once the
  // card is gone.
  std::weak_ptr<const Bitmap> bitmap = card.bitmap;
  card = {};
  EXPECT_TRUE(bitmap.expired());
  Pictures::SetTheme("");
  EXPECT_EQ(Pictures::Find("cards/both").Size(), (Vec2{8, 3}));
  EXPECT_EQ(Pictures::Find("cards/both").slice, (Borders{1, 2, 3, 4}));

  // Roots and theme are shared by the whole process, so they are put back before the folder goes.
  Resources::SetRoots({});
  Pictures::SetTheme("");
  std::filesystem::remove_all(root);
}
}  // namespace
