#include "engine/drawing/Screen.h"
#include "engine/input/Eyes.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Resources.h"
#include "tests/net/GameFixture.h"

namespace {
class LobbyTest : public GameFixture {
 protected:
  void SetUp() override { Screen::Open({.width = 360, .height = 640, .window = false}); }
  void TearDown() override {
    GameFixture::TearDown();
    Resources::SetRoots({});
    Templates::Forget();
  }
};

TEST_F(LobbyTest, TenEntriesCanBeTouched) {
  TestFolder entries;
  std::vector<std::string> names;
  for (char last = '0'; last <= '9'; last++) names.push_back(std::string("Feature") + last);
  for (const std::string& name : names)
    entries.Write("ui/lobby/entries/" + name + ".json", R"({"include": "ui/CardButton"})");
  Resources::AddRoot(entries.path);
  Templates::Forget();
  Begin("");
  names.push_back("PlayButton");
  for (const std::string& name : names) EXPECT_TRUE(Eyes::TapPoint(Objects::Find(name))) << name;
  EXPECT_TRUE(Eyes::CutControls().empty());
}
}  // namespace
