#include "engine/drawing/Pictures.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/storage/Resources.h"

namespace {
TEST(Pictures, ComeFromTheThemeThenFromTheDefaultOneThenFromTheBackgrounds) {
  std::filesystem::path root = std::filesystem::temp_directory_path() / ("pictures-" + std::to_string(getpid()));
  auto write = [&](const std::string& name, const std::string& bytes) {
    std::filesystem::create_directories((root / name).parent_path());
    std::ofstream(root / name, std::ios::binary) << bytes;
  };
  write("pictures/Skeuomorphic.png", Bitmap(20, 10, 0xffff0000).EncodePng());
  write("pictures/Skeuomorphic.json", R"({"scale": 2, "pictures": {
      "both": {"at": [0, 0], "size": [20, 10], "slice": [1, 2, 3, 4], "margin": [1, 0, 1, 2]},
      "old": {"at": [10, 0], "size": [10, 10]}, "outside": {"at": [15, 0], "size": [10, 10]}}})");
  write("pictures/Neon.png", Bitmap(8, 8, 0xff00ff00).EncodePng());
  write("pictures/Neon.json", R"({"scale": 1, "pictures": {"both": {"at": [4, 4], "size": [4, 4]}}})");
  write("backgrounds/hills.png", Bitmap(30, 40, 0xff0000ff).EncodePng());
  write("pictures/Skeuomorphic/store.png", Bitmap(6, 6, 0xffffffff).EncodePng());
  write("pictures/Skeuomorphic/store.json", R"({"pictures": {"store/pouch": {"at": [0, 0], "size": [6, 6]}}})");
  Resources::SetRoots({root});

  Pictures::SetTheme("Neon");
  EXPECT_EQ(Pictures::Find("both").Size(), (Vec2{4, 4}));
  EXPECT_EQ(Pictures::Find("old").Size(), (Vec2{5, 5}));
  EXPECT_EQ(Pictures::Find("hills").Size(), (Vec2{30, 40}));
  EXPECT_FALSE(Pictures::Find("outside"));
  EXPECT_FALSE(Pictures::Find("nowhere"));
  // A feature's pictures take up memory only while they are shown.
  Picture pouch = Pictures::Find("store/pouch");
  EXPECT_EQ(pouch.Size(), (Vec2{6, 6}));
  EXPECT_EQ(Pictures::Find("store/pouch").bitmap, pouch.bitmap);
  std::weak_ptr<const Bitmap> bitmap = pouch.bitmap;
  pouch = {};
  EXPECT_TRUE(bitmap.expired());
  EXPECT_TRUE(Pictures::Find("store/pouch"));
  Pictures::SetTheme("");
  EXPECT_EQ(Pictures::Find("both").Size(), (Vec2{8, 3}));
  EXPECT_EQ(Pictures::Find("both").slice, (Borders{1, 2, 3, 4}));

  Resources::SetRoots({});
  Pictures::SetTheme("");
  std::filesystem::remove_all(root);
}
}  // namespace
