#include "audio/WGAudioController.h"
#include "engine/controls/Toggle.h"
#include "engine/objects/Templates.h"
#include "tests/net/GameFixture.h"

namespace {
class SwitchesTest : public GameFixture {
 protected:
  void SetUp() override { Begin(""); }
  Toggle* Make(SceneObject* row, const char* name) {
    SceneObject* made = SceneObject::Create(name, row);
    Toggle* toggle = made->Add<Toggle>();
    made->Add(*ClassInfo::Find(name));
    return toggle;
  }
};

TEST_F(SwitchesTest, SilenceTakesTheMusicAlongAndSoundComesBackAlone) {
  WGAudioController& audio = *WGAudioController::Instance();
  SceneObject* row = SceneObject::Create("Row");
  Toggle *sound = Make(row, "WGToggleSoundToggle"), *music = Make(row, "WGToggleMusicToggle");
  FakeServer::Frames(2);
  EXPECT_FALSE(sound->IsOn() || music->IsOn());

  sound->SetOn(true);
  EXPECT_TRUE(music->IsOn());
  EXPECT_FALSE(audio.IsSoundEnabled() || audio.IsMusicEnabled());
  sound->SetOn(false);
  EXPECT_TRUE(audio.IsSoundEnabled());
  EXPECT_FALSE(audio.IsMusicEnabled());

  row->Destroy();
  FakeServer::Frames(1);
  Toggle* again = Make(SceneObject::Create("Later"), "WGToggleMusicToggle");
  FakeServer::Frames(1);
  EXPECT_TRUE(again->IsOn());
}
}  // namespace
