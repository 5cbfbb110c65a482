/*
 * Keeps an OpenAL device playing what the game last asked for, on a thread of its own. Play leaves
 * the whole list of wished soundings under a mutex and wakes the thread. Run copies the list, lets
 * Speakers match its channels to it by number, then tends them and sleeps for as long as Tend
 * allows. Short clips play from shared buffers, long ones are streamed piece by piece through a
 * Reader. OpenAL is called from that thread alone.
 */
#include "engine/sound/SoundOutput.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <sndfile.h>

#include <algorithm>
#include <chrono>
#include <map>

#include "engine/log/Log.h"

namespace {
using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;

constexpr double longest = 10;  // seconds; a longer clip is read while it plays instead of being kept in memory
// Four pieces of 0.25 seconds make one second of sound at normal pitch, and Tend comes again after
// 100 ms while something is audible, so there is time to refill them.
constexpr int pieces = 4;       // of such a clip, that lie ready
constexpr double pieceSeconds = 0.25;
constexpr auto fade = 40ms;    // a wave that is cut off clicks, so it is silenced first
constexpr auto patience = 2s;  // before a device with nothing to play is put to sleep

// Reads a clip's samples, piece by piece, into buffers of the device.
class Reader {
 public:
  explicit Reader(const SoundClip& clip) : file(sf_open(clip->path.c_str(), SFM_READ, &info), sf_close) {
    if (!file) Log::Warning("A sound cannot be read any more: " + clip->path);
  }

  // False when nothing is left.
  bool Fill(ALuint buffer, double seconds, bool loop) {
    if (!file || info.channels > 2) return false;
    sf_count_t frames = 0, room = sf_count_t(std::ceil(seconds * info.samplerate));
    data.resize(size_t(room) * info.channels);
    bool rewound = false;
    while (frames < room) {
      sf_count_t got = sf_readf_short(file.get(), data.data() + frames * info.channels, room - frames);
      // A second empty read right after going back to the start ends it, so that a file without
      // samples does not loop for ever.
      if (got <= 0 && (!loop || rewound)) break;
      rewound = got <= 0;
      if (rewound)
        sf_seek(file.get(), 0, SEEK_SET);
      else
        frames += got;
    }
    if (frames == 0) return false;
    alBufferData(buffer, info.channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, data.data(),
                 ALsizei(frames * info.channels * sf_count_t(sizeof(short))), info.samplerate);
    return true;
  }

 private:
  // Stands before file, whose opening fills it: members are initialised in this order, and the
  // other way round it would be cleared again.
  SF_INFO info{};
  std::unique_ptr<SNDFILE, decltype(&sf_close)> file;
  std::vector<short> data;
};

// Short clips, read once and kept as long as the game knows them.
class Buffers {
 public:
  ALuint Of(const SoundClip& clip) {
    Entry& entry = entries[clip.get()];
    if (entry.buffer) return entry.buffer;
    entry.clip = clip;
    alGenBuffers(1, &entry.buffer);
    Reader(clip).Fill(entry.buffer, clip->seconds, false);
    return entry.buffer;
  }
  void Tidy() {
    std::erase_if(entries, [](auto& entry) {
      if (!entry.second.clip.expired()) return false;
      alDeleteBuffers(1, &entry.second.buffer);
      return true;
    });
  }

 private:
  struct Entry {
    std::weak_ptr<const SoundFile> clip;
    ALuint buffer = 0;
  };
  std::map<const SoundFile*, Entry> entries;
};

// One sounding on the device.
class Channel {
 public:
  Channel(const Sounding& wish, Buffers& buffers) : wish(wish) {
    alGenSources(1, &source);
    // The channel then stays without a source, counts as stopped and is not tried again while its
    // sounding is wanted.
    if (alGetError() != AL_NO_ERROR) source = 0;  // more at once than the device can mix
    if (!source) return;
    alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
    if (wish.clip->seconds <= longest) {
      alSourcei(source, AL_BUFFER, ALint(buffers.Of(wish.clip)));
    } else {
      reader = std::make_unique<Reader>(wish.clip);
      alGenBuffers(pieces, queue);
      for (ALuint buffer : queue) Queue(buffer);
    }
    Follow(wish, false);
    alSourcePlay(source);
  }
  Channel(const Channel&) = delete;
  ~Channel() {
    if (!source) return;
    // OpenAL does not delete a buffer that is still on a source, so the source lets go of its
    // buffers first.
    alSourceStop(source);
    alSourcei(source, AL_BUFFER, 0);
    alDeleteSources(1, &source);
    if (reader) alDeleteBuffers(pieces, queue);
  }

  void Follow(const Sounding& newWish, bool dismissed) {
    wish = newWish;
    bool nowSilent = dismissed || wish.paused;
    // Only the turn to silence starts the clock, so a repeated call does not lengthen the fade.
    if (nowSilent && !silent) silentSince = Clock::now();
    if (!nowSilent && silent && State() == AL_PAUSED) alSourcePlay(source);
    silent = nowSilent;
    leaving = dismissed;
    if (!source) return;
    alSourcef(source, AL_GAIN, silent ? 0 : wish.volume);
    alSourcef(source, AL_PITCH, wish.pitch);
    // Looping a queue would repeat the pieces that lie in it, and none would count as processed;
    // for long clips the Reader goes back to the start instead.
    alSourcei(source, AL_LOOPING, wish.loop && !reader);
  }

  void Tend() {
    if (silent && Clock::now() - silentSince > fade && State() == AL_PLAYING) alSourcePause(source);
    if (!reader || silent) return;
    ALint done = 0;
    alGetSourcei(source, AL_BUFFERS_PROCESSED, &done);
    for (; done > 0; done--) {
      ALuint buffer;
      alSourceUnqueueBuffers(source, 1, &buffer);
      // At the end of a clip that does not loop the buffer is not queued again, so the queue
      // empties and the source stops.
      Queue(buffer);
    }
    ALint left = 0;
    alGetSourcei(source, AL_BUFFERS_QUEUED, &left);
    if (left > 0 && State() == AL_STOPPED) alSourcePlay(source);  // it had run dry
  }

  const Sounding& Wish() const { return wish; }
  bool Audible() const { return State() == AL_PLAYING; }
  bool Fading() const { return silent && Audible(); }
  bool Left() const { return leaving && !Audible(); }

 private:
  ALint State() const {
    ALint state = AL_STOPPED;
    if (source) alGetSourcei(source, AL_SOURCE_STATE, &state);
    return state;
  }
  void Queue(ALuint buffer) {
    if (reader->Fill(buffer, pieceSeconds, wish.loop)) alSourceQueueBuffers(source, 1, &buffer);
  }

  Sounding wish;
  ALuint source = 0;
  std::unique_ptr<Reader> reader;  // of a long clip
  ALuint queue[pieces] = {};
  bool silent = false, leaving = false;
  Clock::time_point silentSince;
};

// The opened device with all that sounds on it.
class Speakers {
 public:
  Speakers() : device(alcOpenDevice(nullptr)), context(device ? alcCreateContext(device, nullptr) : nullptr) {
    if (!context || !alcMakeContextCurrent(context)) return;
    ready = true;
    if (!alcIsExtensionPresent(device, "ALC_SOFT_pause_device")) return;
    sleep = reinterpret_cast<LPALCDEVICEPAUSESOFT>(alcGetProcAddress(device, "alcDevicePauseSOFT"));
    wake = reinterpret_cast<LPALCDEVICERESUMESOFT>(alcGetProcAddress(device, "alcDeviceResumeSOFT"));
  }
  ~Speakers() {
    if (asleep) wake(device);
    // The channels' OpenAL calls need the context, so they go before it.
    channels.clear();
    if (context) alcMakeContextCurrent(nullptr), alcDestroyContext(context);
    if (device) alcCloseDevice(device);
  }
  bool Ready() const { return ready; }

  void Match(const std::vector<Sounding>& wanted) {
    for (auto& [number, channel] : channels) {
      auto same = std::ranges::find(wanted, number, &Sounding::number);
      // A channel that is no longer wanted keeps its last wish and fades; Tend erases it once it
      // has stopped or been paused.
      bool dismissed = same == wanted.end();
      channel.Follow(dismissed ? channel.Wish() : *same, dismissed);
    }
    for (const Sounding& sounding : wanted) {
      // A clip that has ended keeps its channel while it is wanted, so it does not start over.
      if (channels.contains(sounding.number) || sounding.paused) continue;
      channels.try_emplace(sounding.number, sounding, buffers);
    }
  }

  // Returns how long it can be left alone.
  std::chrono::milliseconds Tend() {
    bool fading = false, audible = false;
    for (auto& [number, channel] : channels) {
      channel.Tend();
      fading |= channel.Fading();
      audible |= channel.Audible();
    }
    std::erase_if(channels, [](auto& entry) { return entry.second.Left(); });
    // Comes after the channels are erased, which takes their buffers off the sources; one still in
    // use could not be deleted.
    buffers.Tidy();
    if (audible && std::exchange(asleep, false)) wake(device);
    if (audible) lastAudible = Clock::now();
    // Looks again soon enough to end a fade of 40 ms, and below to refill long clips. With nothing
    // to hear an hour will do, since Play wakes the thread.
    if (fading) return 10ms;
    if (audible) return 100ms;
    if (asleep || !sleep) return 1h;
    if (Clock::now() - lastAudible < patience) return patience;
    sleep(device);
    asleep = true;
    return 1h;
  }

 private:
  ALCdevice* device;
  ALCcontext* context;
  bool ready = false, asleep = false;
  LPALCDEVICEPAUSESOFT sleep = nullptr;
  LPALCDEVICERESUMESOFT wake = nullptr;
  Clock::time_point lastAudible = Clock::now();
  Buffers buffers;
  std::map<uint64_t, Channel> channels;
};
}  // namespace

// The thread holds its own share of wishes, because the destructor may detach it and it then
// outlives this object.
SoundOutput::SoundOutput()
    : thread([wishes = wishes] {
        Run(wishes);
        std::lock_guard lock(wishes->mutex);
        wishes->ended = true;
        wishes->changed.notify_all();
      }) {}

SoundOutput::~SoundOutput() {
  std::unique_lock lock(wishes->mutex);
  wishes->over = true;
  wishes->changed.notify_all();
  // The thread is joined only when Run is over; otherwise it is let go after half a second, so
  // that a hanging device does not hold up the end.
  bool ended = wishes->changed.wait_for(lock, 500ms, [this] { return wishes->ended; });
  lock.unlock();
  ended ? thread.join() : thread.detach();
}

void SoundOutput::Play(std::vector<Sounding> soundings) {
  {
    std::lock_guard lock(wishes->mutex);
    if (soundings == wishes->soundings) return;
    wishes->soundings = std::move(soundings);
    wishes->fresh = true;
  }
  wishes->changed.notify_all();
}

void SoundOutput::Run(const std::shared_ptr<Wishes>& wishes) {
  Speakers speakers;
  if (!speakers.Ready()) return Log::Info("No sound device: the game stays silent");
  std::unique_lock lock(wishes->mutex);
  std::chrono::milliseconds pause = 1h;
  while (!wishes->over) {
    wishes->changed.wait_for(lock, pause, [&] { return wishes->fresh || wishes->over; });
    // Copied so that the lock is free while files are read and OpenAL is called, and Play need not
    // wait for that.
    std::vector<Sounding> soundings = wishes->soundings;
    bool match = std::exchange(wishes->fresh, false);
    lock.unlock();
    if (match) speakers.Match(soundings);
    pause = speakers.Tend();
    lock.lock();
  }
}
