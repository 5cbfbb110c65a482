/*
 * Drives the music and sound controllers through simulated time and reads the result off the
 * music's SoundSource. Play only asks for music, so the tests let time pass before they look at
 * what is heard. Switching off and muting are checked apart from playing, the latter across a
 * restart.
 */
#include "audio/WGAudioController.h"
#include "tests/net/GameFixture.h"

namespace {
// The real game's sounds, without a device.
class AudioTest : public GameFixture {
 protected:
  void SetUp() override { Begin(""); }
  static WGAudioController& Audio() { return *WGAudioController::Instance(); }
  // An empty string stands for silence; the clip is read only while the source plays.
  static std::string Playing() {
    auto* source = Audio().music->object->Get<SoundSource>();
    return source->IsPlaying() ? source->clip->name : "";
  }
};

TEST_F(AudioTest, EverySoundOfTheTitleIsThere) {
  const WGAudioDefinition& clips = *Audio().GetDefinition();
  auto whole = [](const std::vector<SoundClip>& list) {
    return std::ranges::all_of(list, [](auto& clip) { return !!clip; });
  };
  EXPECT_EQ(clips.generalClips.size(), static_cast<size_t>(GeneralClip::ShowChapters) + 1);
  EXPECT_TRUE(whole(clips.generalClips) && whole(clips.buttonClips));
  EXPECT_TRUE(whole(clips.menuMusic) && whole(clips.gameplayMusic));
  for (auto& [name, set] : clips.gameSpecificClips) EXPECT_TRUE(whole(set)) << name;
}

TEST_F(AudioTest, ALevelEnteredWhileTheLobbysMusicBeginsGetsItsOwn) {
  WGMusicController::Play(MusicType::Menu);
  Pass(2);
  WGMusicController::Play(MusicType::Gameplay, 0);
  // Too short for the change to finish, so the next two requests come in the middle of it.
  Pass(0.2f);
  WGMusicController::Play(MusicType::Menu);  // back to the lobby, and on at once
  EXPECT_EQ(WGMusicController::CurrentType(), MusicType::Menu);
  WGMusicController::Play(MusicType::Gameplay, 7);
  Pass(2.5f);
  // Number 7 gives level_2, while 2 gives level_3 in the next test: the number passed is not the
  // one in the clip's name.
  EXPECT_EQ(Playing(), "level_2");
  EXPECT_EQ(Audio().music->object->Get<SoundSource>()->volume, 1);
}

TEST_F(AudioTest, MusicThatIsOffWaitsForTheSwitch) {
  Pass(2);
  Audio().music->SetEnabled(false, true);
  EXPECT_EQ(Playing(), "");
  WGMusicController::Play(MusicType::Gameplay, 2);
  Pass(2.5f);
  Audio().ToggleMusic(false);  // an advert has ended
  EXPECT_EQ(Playing(), "");
  Audio().music->SetEnabled(true, true);
  Pass(0.1f);
  EXPECT_EQ(Playing(), "level_3");
}

TEST_F(AudioTest, SoundsAreFoundInAnyLetterCaseAndCanBeMuted) {
  int errors = Log::ErrorCount();
  WGSoundController::Play("letterselect", 3);
  EXPECT_TRUE(Audio().sound->IsSoundPlaying());
  // A number far beyond the variants is no error; only an unknown name is logged.
  WGSoundController::Play("LetterSelect", 99);
  EXPECT_EQ(Log::ErrorCount(), errors);
  WGSoundController::Play("NoSuchSound");
  EXPECT_EQ(Log::ErrorCount(), errors + 1);

  Audio().sound->SetEnabled(false, false);
  EXPECT_TRUE(Audio().sound->object->Get<SoundSource>()->mute);
  End();
  Begin("");
  EXPECT_FALSE(Audio().IsSoundEnabled());
}
}  // namespace
