/*
 * Checks which addresses and app names the device acts on, and that its id is kept with the
 * player's data. What would be opened appears as a sheet on Phone, which the tests read and
 * answer.
 */
#include "device/Device.h"

#include <gtest/gtest.h>

#include "device/Phone.h"
#include "engine/app/Options.h"
#include "engine/storage/Store.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
TEST(DeviceTest, OnlyWebAndMailAddressesAreOpened) {
  Options::current.commands = 0;  // a script's player: nothing is really opened
  std::string opened;
  for (const char* url : {"HTTPS://quillora.example/terms", "file:///etc/passwd", "/bin/sh", "steam://run/1", "",
                          "mailto:vip@quillora.example"}) {
    Device::OpenAddress(url);
    // Answering closes the sheet, so that the next address is not credited with the text of this
    // one.
    if (Phone::Shown()) opened += Phone::Shown()->text + " ", Phone::Choose("back");
  }
  Options::current.commands = -1;
  EXPECT_EQ(opened, "HTTPS://quillora.example/terms mailto:vip@quillora.example ");
}

TEST(DeviceTest, AnotherGameIsThereOnceItWasInstalled) {
  TestFolder folder;
  Options::current.data = folder.path;
  Device::OpenApp("com.example.game", "friend");
  EXPECT_FALSE(Device::HasApp("com.example.game"));
  Phone::Choose("install");
  EXPECT_TRUE(Device::HasApp("com.example.game"));
  // The beginning of an installed name must not count as installed.
  EXPECT_FALSE(Device::HasApp("com.example"));
  // No dot, a path, an added parameter and a whole address: none of these may bring up a sheet.
  for (const char* name : {"", "game", "../game", "com.example.game&id=x", "https://x.example"}) {
    Device::OpenApp(name, "");
    EXPECT_EQ(Phone::Shown(), nullptr) << name;
  }
  Options::current.data.clear();
}

TEST(DeviceTest, TheIdStaysWithThePlayersData) {
  TestFolder first, second;
  auto idIn = [](const TestFolder& folder) {
    Store::Open(folder.path);
    std::string id = Device::SystemId();
    Store::Flush();
    Store::Close();
    return id;
  };
  std::string id = idIn(first);
  EXPECT_EQ(id.size(), 16);
  EXPECT_NE(idIn(second), id);
  // Asked again after the other folder, so the id must come from the stored data and not from
  // memory.
  EXPECT_EQ(idIn(first), id);
}
}  // namespace
