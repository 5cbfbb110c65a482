#pragma once

#include <condition_variable>
#include <cstdint>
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
  void Run();

  std::mutex mutex;
  std::condition_variable changed;
  std::vector<Sounding> wanted;
  bool fresh = false, over = false;
  std::thread thread;  // last: it uses all of the above
};
