#pragma once

#include <memory>
#include <string>
#include <string_view>

// A recording as the game knows it. Its samples are read by the output alone, and only when they are to be heard.
struct SoundFile {
  std::string name;
  std::string path;  // on the disk
  double seconds = 0;

  // None for a file that is missing or no sound.
  static std::shared_ptr<const SoundFile> Open(const std::string& path);
};

// Empty where there is no such clip; playing that plays nothing.
using SoundClip = std::shared_ptr<const SoundFile>;
