#pragma once

#include <condition_variable>
#include <cstdint>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/sound/SoundClip.h"

// One sounding of a clip, as it should be at this moment.
struct Sounding {
  uint64_t number = 0;  // tells it from others of the same clip
  SoundClip clip;
  float volume = 1, pitch = 1;
  bool loop = false, paused = false;

  bool operator==(const Sounding&) const = default;
};

// The speakers. A thread of its own opens the device, reads the clips and keeps the device at what was last asked for,
// so no frame waits for any of these. Without a device it asks for nothing and does nothing.
class SoundOutput {
 public:
  SoundOutput();
  ~SoundOutput();
  void Play(std::vector<Sounding> soundings);  // these and no others

 private:
  // Shared with the thread, which may outlive this object: some devices hang while they are opened.
  struct Wishes {
    std::mutex mutex;
    std::condition_variable changed;
    std::vector<Sounding> soundings;
    bool fresh = false, over = false, ended = false;
  };
  static void Run(const std::shared_ptr<Wishes>& wishes);

  std::shared_ptr<Wishes> wishes = std::make_shared<Wishes>();
  std::thread thread;
};
