#include "audio/WGAudioController.h"
#include "economy/CurrencyController.h"
#include "engine/controls/Button.h"
#include "engine/sound/Sounds.h"
#include "tests/play/LevelFixture.h"

namespace {
// What a player hears in a level. Two sounds for one touch are easily made: the button's own and that of what it does.
class PlayedSoundsTest : public LevelFixture {
 protected:
  void Listen() {
    Sounds::begun.Add(WGAudioController::Instance(), [this](const SoundFile& sound) { heard += sound.name + " "; });
  }
  std::string Tap(const char* name) {
    heard.clear();
    SceneObject* button = Objects::Find(name);
    if (!button) return "there is no " + std::string(name);
    button->Get<Button>()->Click();
    FakeServer::Frames(60);
    return heard;
  }
  std::string Hear(const char* word) {
    heard.clear();
    Swipe(word);
    return heard;
  }

  std::string heard;
};

TEST_F(PlayedSoundsTest, EachActionIsHeardOnce) {
  BeginAt(44);
  CurrencyController::CreditBalance(1000, "Test");
  FakeServer::Frames(150);  // until the music has changed
  Listen();
  EXPECT_EQ(Tap("ShuffleButton"), "shuffle ");
  EXPECT_EQ(Hear("SEA"), "letter_1 letter_2 letter_3 word_found ");
  EXPECT_EQ(Hear("SEA"), "letter_1 letter_2 letter_3 word_exists ");
  EXPECT_EQ(Hear("LSE"), "letter_1 letter_2 letter_3 word_wrong ");
  EXPECT_EQ(Tap("HintPickerButton"), "button ");
  EXPECT_EQ(Tap("CellTile"), "button ");
  EXPECT_EQ(Tap("ConfirmPick"), "hint button ");

  for (auto& word : WordRegion::Instance()->GetHiddenWords()) {
    Swipe(word);
    if (Objects::Find("OkButton")) Tap("OkButton");  // the first streak is explained
  }
  heard.clear();
  FakeServer::Frames(400);
  EXPECT_EQ(heard, "level_end ");
  EXPECT_EQ(Tap("click_to_continue"), "button ");
}
}  // namespace
