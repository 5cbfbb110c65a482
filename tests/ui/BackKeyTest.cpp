/*
 * Opens four things that each leave an action for the back key, takes one action back, destroys
 * the owner of another and checks that a press runs the latest action still standing, or nothing
 * when none is left.
 */
#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/input/Hands.h"
#include "engine/input/Keys.h"
#include "engine/objects/SceneObject.h"
#include "ui/backkey/DeviceKeypressManager.h"

namespace {
std::string done;

class Opened : public Component {
 public:
  void Close() { done += " " + object->name; }
};

void PressBack() {
  Hands::Key(Keys::Back);
  for (int i = 0; i < 3; i++) Frame::Run(1 / 60.f);
}

TEST(BackKeyTest, EachPressEndsWhatWasOpenedLast) {
  SceneObject::Create("manager")->Add<DeviceKeypressManager>();
  auto open = [](const char* name) {
    auto* opened = SceneObject::Create(name)->Add<Opened>();
    DeviceKeypressManager::AddBackAction({opened, &Opened::Close});
    return opened;
  };
  open("popup");
  Opened* closed = open("closed");
  Opened* gone = open("gone");
  open("flyout");
  DeviceKeypressManager::RemoveBackAction({closed, &Opened::Close});
  // Removing what is no longer there must do no harm.
  DeviceKeypressManager::RemoveBackAction({closed, &Opened::Close});
  // Destroyed without taking its action back, so the manager has to pass over it.
  gone->object->DestroyNow();

  PressBack();
  EXPECT_EQ(done, " flyout");
  PressBack();
  EXPECT_EQ(done, " flyout popup");
  PressBack();
  EXPECT_EQ(done, " flyout popup");
  Frame::End();
}
}  // namespace
