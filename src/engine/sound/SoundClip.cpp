/*
 * Opens a recording just to learn its length, frames divided by sample rate: 88200 frames at 44100
 * make 2 seconds.
 */
#include "engine/sound/SoundClip.h"

#include <sndfile.h>

#include <filesystem>

SoundClip SoundFile::Open(const std::string& path) {
  SF_INFO info{};
  SNDFILE* file = sf_open(path.c_str(), SFM_READ, &info);
  if (!file) return nullptr;
  sf_close(file);
  if (info.frames <= 0 || info.samplerate <= 0) return nullptr;
  return std::make_shared<SoundFile>(
      SoundFile{std::filesystem::path(path).stem(), path, double(info.frames) / info.samplerate});
}
