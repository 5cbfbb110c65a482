/*
 * Plays silent clips and checks from frame to frame whether the source still counts as playing.
 * Make writes a WAV file and opens it as a clip, and Run lets frames of 1/60 second pass. The
 * destructor ends the frames, sets the shared time scale back to 1 and removes the file.
 */
#include <gtest/gtest.h>
#include <sndfile.h>

#include <filesystem>

#include "engine/app/Frame.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/SoundSource.h"
#include "engine/time/Time.h"

namespace {
class SoundTest : public testing::Test {
 protected:
  ~SoundTest() override {
    Frame::End();
    Time::scale = 1;
    std::filesystem::remove(path);
  }
  SoundClip Make(double seconds) {
    SF_INFO info{.frames = 0,
                 .samplerate = 8000,
                 .channels = 1,
                 .format = SF_FORMAT_WAV | SF_FORMAT_PCM_16,
                 .sections = 0,
                 .seekable = 0};
    // One channel at 8000 samples a second: Make(1) writes 8000 zeros.
    std::vector<short> silence(size_t(seconds * info.samplerate));
    SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
    sf_write_short(file, silence.data(), sf_count_t(silence.size()));
    sf_close(file);
    return SoundFile::Open(path);
  }
  static void Run(float seconds) {
    for (int i = 0; i < int(std::lround(seconds * 60)); i++) Frame::Run(1 / 60.f);
  }

  // The process id keeps test processes that run side by side from writing the same file.
  std::string path = std::filesystem::temp_directory_path() / ("sound" + std::to_string(getpid()) + ".wav");
  SoundSource* source = SceneObject::Create("source")->Add<SoundSource>();
};

TEST_F(SoundTest, PlaysForAsLongAsTheClipWithoutADevice) {
  source->clip = Make(1);
  source->Play();
  EXPECT_TRUE(source->IsPlaying());
  source->mute = true;
  Time::scale = 0;  // sounds go on while the game is stopped
  Run(.9f);
  EXPECT_TRUE(source->IsPlaying());
  Run(.2f);
  EXPECT_FALSE(source->IsPlaying());

  source->pitch = 2;
  source->Play();
  // Double pitch shortens the clip of one second to half a second, so it is over after 0.55.
  Run(.55f);
  EXPECT_FALSE(source->IsPlaying());

  source->loop = true;
  source->Play();
  Run(5);
  EXPECT_TRUE(source->IsPlaying());
  source->Stop();
  EXPECT_FALSE(source->IsPlaying());
}

TEST_F(SoundTest, PausesAndOverlaps) {
  source->clip = Make(1);
  source->Play();
  Run(.5f);
  source->Pause();
  EXPECT_FALSE(source->IsPlaying());
  Run(2);
  source->Play();
  // With the 0.5 seconds from before the pause this makes 0.9 of the clip; the two seconds in
  // between do not count.
  Run(.4f);
  EXPECT_TRUE(source->IsPlaying());
  source->PlayOnce(source->clip);
  // The source's own sound has 0.1 seconds left and ends here, while the one from PlayOnce is at
  // 0.8 and ends within the next 0.3.
  Run(.8f);
  EXPECT_TRUE(source->IsPlaying());  // the second one
  Run(.3f);
  EXPECT_FALSE(source->IsPlaying());

  source->Play();
  source->object->SetActive(false);
  source->object->SetActive(true);
  // Switching the object off stops the sound, and switching it on again does not resume it.
  EXPECT_FALSE(source->IsPlaying());
}

TEST_F(SoundTest, PlaysNothingWithoutAClip) {
  EXPECT_EQ(SoundFile::Open("/no/such/file.ogg"), nullptr);
  EXPECT_EQ(Sounds::Find("no/such/clip"), nullptr);
  source->Play();
  source->PlayOnce(nullptr);
  EXPECT_FALSE(source->IsPlaying());
  Run(.1f);
}
}  // namespace
