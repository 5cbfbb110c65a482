/*
 * Loads small scenes from a temporary folder and checks which objects outlive a change of scene.
 * Managers hang below their loader and go with it, unless a tag keeps them apart. Persistent
 * objects are renamed, and later copies from the same path give way to them. Refs are held across
 * the loads because they turn false when their object is destroyed, which tells a survivor from a
 * fresh copy.
 */
#include <gtest/gtest.h>

#include "core/NotificationCenter.h"
#include "core/app/WordApp.h"
#include "core/scenes/WGManagerLoader.h"
#include "core/time/LoadTimer.h"
#include "engine/app/Frame.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Resources.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
class PersistenceTest : public testing::Test {
 protected:
  // The scene is cleared while its resources are still there, and the folder itself goes after
  // this body.
  ~PersistenceTest() override {
    Frame::End();
    Resources::SetRoots({});
  }
  void Load(const char* scene) {
    Scenes::Load(scene);
    // The frame carries out the change of scene that Load has asked for.
    Frame::Run(0.01f);
  }
  TestFolder folder;
};

TEST_F(PersistenceTest, ManagersAreMadeOnceAndAnewAfterAMinigame) {
  folder.Write("managers/Common.json", "{}");
  folder.Write("managers/Kept.json", R"({"tag": "PreserveInMinigames"})");
  folder.Write("scenes/WithLoader.json", R"({"children": [{"name": "Loader", "WGManagerLoader": {}}]})");
  Resources::SetRoots({folder.path});
  Load("WithLoader");
  // Common stands below the loader; the tagged Kept stands at the top, out of the loader's reach.
  Ref<SceneObject> common = Objects::Find("Loader/Common"), kept = Objects::Find("Kept");
  ASSERT_TRUE(common && kept);
  Load("WithLoader");
  // The second scene brings a loader of its own, which must give way to the first.
  EXPECT_EQ(Objects::All<WGManagerLoader>().size(), 1);
  EXPECT_TRUE(common);
  Objects::First<WGManagerLoader>()->KillYourself();
  Frame::Run(0.01f);
  EXPECT_FALSE(common);
  EXPECT_TRUE(kept);
  // With the old loader gone, the scene's new one stays and makes its managers again.
  Load("WithLoader");
  EXPECT_TRUE(Objects::Find("Loader/Common"));
}

TEST_F(PersistenceTest, OfEachPathOneObjectIsKept) {
  folder.Write("scenes/WithKept.json",
               R"({"children": [{"name": "Kept", "PersistentGameObject": {}},
                                {"name": "Root", "children": [{"name": "Below",
                                   "PersistentGameObject": {"unparentFromRootOnStart": true}}]}]})");
  Resources::SetRoots({folder.path});
  Load("WithKept");
  Ref<SceneObject> kept = Objects::Find("Kept (Persistent)"), below = Objects::Find("Below (Persistent)");
  ASSERT_TRUE(kept && below);
  // Going round twice matters: the first rejected copy must not clear the record of the object
  // that is kept.
  for (int i = 0; i < 2; i++) {  // a copy that goes does not make room for the next one
    Load("WithKept");
    EXPECT_TRUE(kept && below);
    EXPECT_FALSE(Objects::Find("Kept"));
  }
  // When the kept object itself is gone, the next copy takes its place.
  kept->DestroyNow();
  Load("WithKept");
  EXPECT_TRUE(Objects::Find("Kept (Persistent)"));
}

TEST_F(PersistenceTest, TimersStopByThemselvesWithTheNextScene) {
  folder.Write("scenes/Empty.json", "{}");
  Resources::SetRoots({folder.path});
  LoadTimer* timer = LoadTimer::Instance();
  timer->StartTimer("by hand");
  // Passing true ends this timer with the next scene; the other one runs until it is stopped by
  // hand.
  timer->StartTimer("by itself", true);
  Load("Empty");
  // No timer was started under this name, which is reported as an error of -1000 ms. The lines
  // stand in the order of stopping, not of starting.
  timer->StopTimer("");
  timer->StopTimer("by hand");
  std::string info = timer->GetLoadTimeInfo();
  EXPECT_TRUE(info.starts_with("by itself, ") && !info.starts_with("by itself, -")) << info;
  EXPECT_NE(info.find("ms\nerror, -1000.0000ms\nby hand, "), info.npos) << info;
}
}  // namespace
