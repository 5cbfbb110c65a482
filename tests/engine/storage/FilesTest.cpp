/*
 * Checks in a temporary folder how files are written, read, deleted and held, and that no name
 * reaches beyond its folder. Tests that use Files open the Store on that folder first and close it
 * at the end.
 */
#include "engine/storage/Files.h"

#include <gtest/gtest.h>

#include "engine/app/GameLoop.h"
#include "engine/app/Options.h"
#include "engine/storage/Disk.h"
#include "engine/storage/Store.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
namespace fs = std::filesystem;

TEST(Files, AreReplacedAppendedAndDeleted) {
  TestFolder folder;
  Store::Open(folder.path);
  Files files = Files::Lasting(), pictures = Files::Cache("pictures");

  EXPECT_EQ(files.Read("Wörter.def"), std::nullopt);
  EXPECT_TRUE(files.Append("Wörter.def", "\nARE:{}") && files.Append("Wörter.def", "\nEAR:{}"));
  EXPECT_EQ(files.Read("Wörter.def"), "\nARE:{}\nEAR:{}");
  // The length is given because the bytes contain a zero, at which a plain C string would end.
  std::string picture("\x89PNG\0\r\n", 7);
  // The long content comes first, so that anything left of it would show when the short one is
  // read back.
  for (const std::string& bytes : {std::string(100000, 'x'), picture}) EXPECT_TRUE(pictures.Replace("a.png", bytes));
  EXPECT_EQ(pictures.Read("a.png"), picture);
  EXPECT_FALSE(files.Has("a.png") || Files::Cache().Has("a.png") || Files::Cache().Has("pictures"));

  // A file that cannot be written stays as it was.
  fs::create_directory(folder.path / "cache/pictures/.a.png");
  // The folder at the dotted name makes the replacing fail, and the earlier picture must survive
  // that.
  EXPECT_FALSE(pictures.Replace("a.png", "new"));
  EXPECT_EQ(pictures.Read("a.png"), picture);
  pictures.Delete("a.png");
  EXPECT_FALSE(pictures.Has("a.png"));
  Store::Close();
}

TEST(Files, OneAtATimeHoldsAPlayersData) {
  TestFolder folder;
  EXPECT_TRUE(Disk::Hold(folder.path / "ann/running"));
  EXPECT_FALSE(Disk::Hold(folder.path / "ann/running"));
  EXPECT_TRUE(Disk::Hold(folder.path / "bob/running"));
  // In this style the child process runs the test again from its start, holds included, instead of
  // going on from a fork.
  GTEST_FLAG_SET(death_test_style, "threadsafe");
  Options::current.data = folder.path / "ann";
  EXPECT_EXIT(GameLoop::Open(false), testing::ExitedWithCode(1), "running already");
  Options::current.data.clear();
}

TEST(Files, NeverLeadOutOfTheirFolder) {
  TestFolder folder;
  Store::Open(folder.path / "player");
  // This lies one level above the lasting files, just where "../secret" would lead.
  folder.Write("player/secret", "secret");
  Files files = Files::Lasting();
  files.Replace("present", "");
  for (std::string name :
       {"", ".", "..", "../secret", "sub/../../secret", "..\\secret", "/etc/passwd", "a\nb", "a/b"}) {
    EXPECT_FALSE(files.Has(name) || files.Read(name) || files.Replace(name, "new") || files.Append(name, "new"))
        << name;
    files.Delete(name);
    if (!name.empty()) EXPECT_FALSE(Files::Lasting(name).Replace("a", "new")) << name;
  }
  EXPECT_FALSE(files.Replace(std::string("a\0b", 3), "new"));
  EXPECT_EQ(Disk::Read(folder.path / "player/secret"), "secret");
  // Only "present" is there, so no refused name has left a file or folder behind.
  EXPECT_EQ(std::distance(fs::directory_iterator(folder.path / "player/files"), {}), 1);
  Store::Close();
}
}  // namespace
