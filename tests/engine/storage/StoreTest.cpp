/*
 * Checks that stored values survive restarts, killed processes, damaged files, a full disk and a
 * locked database. The fixture opens the Store in a temporary folder, and calling Open again
 * stands for a restart, which knows only what has been saved. Store and EncryptedStore are saved
 * together by one Flush. Settle comes before the tests look at the database file itself or
 * exchange it.
 */
#include "engine/storage/Store.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>

#include "engine/app/Frame.h"
#include "engine/log/Log.h"
#include "engine/storage/Disk.h"
#include "engine/storage/Sqlite.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
namespace fs = std::filesystem;

class StoreTest : public testing::Test {
 protected:
  StoreTest() { Open(); }
  ~StoreTest() override { Store::Close(); }

  void Open() { Store::Open(folder.path / "player"); }

  // What another process leaves behind that is killed at the end of `play`, or after so many microseconds.
  template <class Play>
  void Kill(Play play, int after = 0) {
    // An SQLite connection must not be carried through a fork, so the parent closes its own and
    // the child opens another.
    Store::Close();
    pid_t child = fork();
    if (child == 0) {
      Open();
      play();
      // A killed process runs no destructors or exit handlers, so nothing is saved on the way out
      // and the child never returns into the test runner.
      raise(SIGKILL);
    }
    if (after) usleep(after), kill(child, SIGKILL);
    // Waits until the child is gone, so that the parent does not open the database beside it.
    waitpid(child, nullptr, 0);
    Open();
  }

  TestFolder folder;
};

TEST_F(StoreTest, KeepsValuesAndTheirKinds) {
  auto fill = [](auto store, int number) {
    store.SetInt("number", number);
    store.SetFloat("price", 4.99f);
    store.SetText("text", "7");
    // Eight bytes: a, zero, b, a line break and four for the emoji.
    store.SetText("odd \"key\" ñ", std::string("a\0b\n😀", 8));
    store.SetTexts("words", {"ARE", "", "E\"A,R"});
    store.SetInt("gone", 1);
    store.Delete("gone");
  };
  auto check = [](auto store, int number) {
    EXPECT_EQ(store.GetInt("number"), number);
    EXPECT_EQ(store.GetText("number", "none"), "none");
    EXPECT_EQ(store.GetFloat("price"), 4.99f);
    EXPECT_EQ(store.GetText("text"), "7");
    // Kinds are not converted: the text "7" is no number, so the default comes back.
    EXPECT_EQ(store.GetInt("text", -1), -1);
    EXPECT_EQ(store.GetText("odd \"key\" ñ"), std::string("a\0b\n😀", 8));
    EXPECT_EQ(store.GetTexts("words"), (std::vector<std::string>{"ARE", "", "E\"A,R"}));
    EXPECT_EQ(store.GetTexts("text"), std::vector<std::string>());
    EXPECT_TRUE(store.Has("number"));
    EXPECT_FALSE(store.Has("gone"));
    EXPECT_EQ(store.GetInt("gone", 3), 3);
  };
  fill(Store(), 0);
  // The same keys with another number show that the two stores do not mix.
  fill(EncryptedStore(), -5);
  check(Store(), 0);
  check(EncryptedStore(), -5);
  Store::Flush();
  EncryptedStore::SetInt("number", 8);  // never flushed
  Open();
  check(Store(), 0);
  check(EncryptedStore(), -5);
  Store::Delete("number");
  Store::Settle();
  Open();
  EXPECT_FALSE(Store::Has("number"));
  EXPECT_TRUE(EncryptedStore::Has("number"));
}

TEST_F(StoreTest, KeepsSecretsWithItsOwnKey) {
  Store::SetText("plainKey", "plainValue");
  EncryptedStore::SetText("secretKey", "secretValue");
  Store::Settle();
  std::string file = *Disk::Read(Store::Folder() / "store.db");
  // Finding the plain value proves that the file was written, without which the missing secrets
  // below would mean nothing.
  EXPECT_NE(file.find("plainValue"), file.npos);
  EXPECT_EQ(file.find("secretKey"), file.npos);
  EXPECT_EQ(file.find("secretValue"), file.npos);
  EXPECT_EQ(fs::status(Store::Folder() / "key").permissions(), fs::perms(0600));

  fs::remove(Store::Folder() / "key");
  Open();
  EXPECT_EQ(Store::GetText("plainKey"), "plainValue");
  // Without the old key its values count as absent, while the plain ones are not affected.
  EXPECT_FALSE(EncryptedStore::Has("secretKey"));
}

TEST_F(StoreTest, LosesNothingWhenTheProcessIsKilled) {
  Kill([] {
    Store::SetInt("coins", 5);
    EncryptedStore::SetInt("spent", 5);
    // There is no Flush here: a single frame has to be enough to save.
    Frame::Run(0);
  });
  EXPECT_EQ(Store::GetInt("coins"), 5);
  EXPECT_EQ(EncryptedStore::GetInt("spent"), 5);

  // At any moment: both or neither.
  for (int after = 3000; after < 40000 || (Store::GetInt("coins") == 5 && after < 2000000); after += 4000) {
    // The delays go from 3 to 39 milliseconds in steps of 4. On a slow machine they go on towards
    // two seconds, until a child has managed to save something.
    Kill(
        [] {
          // Goes on from the number saved last, so the count grows from one killed child to the
          // next.
          for (int i = Store::GetInt("coins"); i < 100000; i++) {
            Store::SetInt("coins", i);
            EncryptedStore::SetInt("spent", i);
            Store::Flush();
          }
        },
        after);
    ASSERT_EQ(Store::GetInt("coins"), EncryptedStore::GetInt("spent"));
  }
  // Otherwise the comparisons above might have seen nothing but the first 5.
  EXPECT_GT(Store::GetInt("coins"), 5);
}

TEST_F(StoreTest, ADamagedFileCostsNothing) {
  // Makes the file larger than 100,000 bytes, so that a cut or a patch in its middle hits real
  // content.
  for (int i = 0; i < 1000; i++) Store::SetText("key" + std::to_string(i), std::string(100, 'x'));
  Store::SetInt("level", 7);
  Store::Settle();
  Store::Close();
  std::string good = *Disk::Read(folder.path / "player/store.db");
  std::vector<std::string> bad = {"", "no database", good.substr(0, good.size() / 2), good};
  bad.back().replace(good.size() / 2, 5000, 5000, '#');
  // An SQLite file begins with a header of 100 bytes; each of these copies has one of them
  // changed, which makes 104 cases with the four above.
  for (size_t at = 0; at < 100; at++) bad.push_back(good), bad.back()[at] = 9;  // what SQLite itself has to say

  for (size_t i = 0; i < bad.size(); i++) {
    folder.Write("player/store.db", bad[i]);
    int errors = Log::ErrorCount();
    Open();
    // Not every changed byte is noticed. Where an error is logged, the bad file must have been
    // kept byte for byte.
    if (Log::ErrorCount() > errors) EXPECT_EQ(Disk::Read(folder.path / "player/damaged.db"), bad[i]) << i;
    // Even the empty file must bring these values back, so they have to come from somewhere other
    // than store.db.
    EXPECT_TRUE(Store::GetInt("level") == 7 && Store::Has("key0") && Store::Has("key999")) << i;
    Store::SetInt("coins", int(i));
    Store::Flush();
    Open();
    EXPECT_EQ(Store::GetInt("coins"), int(i)) << i;
    EXPECT_EQ(Store::WhyUnsaved(), Store::Trouble::None) << i;
    Store::Settle();
    Store::Close();
  }
}

// Simulated by a limit for the length of files: a disk cannot be filled here.
TEST_F(StoreTest, SavesAsSoonAsThereIsRoomAgain) {
  Store::SetInt("level", 7);
  Store::Flush();
  // Without this the signal for passing the limit would end the process; ignored, it lets the
  // write fail with an error.
  signal(SIGXFSZ, SIG_IGN);
  rlimit usual, full;
  getrlimit(RLIMIT_FSIZE, &usual);
  full = usual;
  // Only the soft limit is lowered, since a process may raise that again up to the hard one.
  full.rlim_cur = 100'000;
  setrlimit(RLIMIT_FSIZE, &full);
  Store::SetText("much", std::string(500'000, 'x'));
  Store::SetInt("level", 8);
  Store::Flush();
  EXPECT_NE(Store::WhyUnsaved(), Store::Trouble::None);
  setrlimit(RLIMIT_FSIZE, &usual);
  // Nothing is set again in between: what failed to be saved must still be waiting.
  Store::Flush();
  EXPECT_EQ(Store::WhyUnsaved(), Store::Trouble::None);
  Open();
  EXPECT_EQ(Store::GetInt("level"), 8);
}

TEST_F(StoreTest, ReadsWhatItMayNotWrite) {
  Store::SetInt("level", 7);
  Store::Settle();
  Store::Close();
  Sqlite::Database other;
  Sqlite::Open(folder.path / "player/store.db", other);
  // The transaction stays open through both starts, so each of them meets a locked database.
  sqlite3_exec(other.get(), "BEGIN EXCLUSIVE", nullptr, nullptr, nullptr);
  for (int start = 0; start < 2; start++) {
    Open();
    // The second start reads 7 too, as the 8 from the first could not be saved.
    EXPECT_EQ(Store::GetInt("level"), 7);
    EXPECT_NE(Store::WhyUnsaved(), Store::Trouble::None);
    Store::SetInt("level", 8);
    Store::Settle();
  }
}

TEST_F(StoreTest, BeginsANewFileWhenDamageShowsDuringPlay) {
  auto fill = [] {
    for (int i = 0; i < 1000; i++) Store::SetText("key" + std::to_string(i), std::string(100, 'x'));
    Store::Settle();
  };
  fill();
  // Deleting leaves free pages in the file, which the second fill() takes up again.
  for (int i = 0; i < 1000; i++) Store::Delete("key" + std::to_string(i));
  Store::SetInt("level", 7);
  Store::Settle();
  Store::Close();
  std::string file = *Disk::Read(folder.path / "player/store.db");
  std::fill(file.begin() + 8192, file.end(), '#');  // pages without values, which only writing uses
  folder.Write("player/store.db", file);

  Open();
  // Reading still works after the damage; the trouble shows only once fill() writes.
  EXPECT_EQ(Store::GetInt("level"), 7);
  fill();
  Open();
  // The new file must hold both the value from before the damage and those written after it.
  EXPECT_EQ(Store::GetInt("level"), 7);
  EXPECT_TRUE(Store::Has("key999"));
  EXPECT_TRUE(fs::exists(folder.path / "player/damaged.db"));
}
}  // namespace
