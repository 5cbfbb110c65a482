#include <time.h>

#include <filesystem>

#include "core/Command.h"
#include "device/Phone.h"
#include "engine/app/Application.h"
#include "engine/app/Options.h"
#include "engine/drawing/Screen.h"
#include "engine/interface/Stage.h"
#include "engine/net/HttpClient.h"
#include "engine/storage/Store.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Strings.h"

using namespace Script;

std::string Script::StoredText(const std::string& key) {
  if (key.starts_with("phone/")) {
    Json known = Phone::Recall(key.substr(6));
    return known.IsNull() ? "(none)" : known.IsArray() ? std::to_string(known.Count()) : known.ToText();
  }
  if (Store::Has(key)) return Store::Show(key);
  return EncryptedStore::Has(key) ? EncryptedStore::Show(key) : "(none)";
}

TimeSpan Script::Length(const Words& words, size_t index) {
  static const std::map<char, double> lengths = {{'s', 1}, {'m', 60}, {'h', 3600}, {'d', 86400}};
  const std::string& text = Word(words, index, "a length of time such as +1d");
  auto length = lengths.find(text.empty() ? ' ' : text.back());
  double count = 0;
  if (length == lengths.end() || !Strings::Parse(std::string_view(text).substr(0, text.size() - 1), count))
    throw Failure(words[0] + " wants a length of time such as +1d, +2h, +30m or -10s");
  return TimeSpan::FromSeconds(count * length->second);
}

namespace {
const Command wait("wait", [](const Words& words) { return Wait(Number(words, 1, "a number of seconds")); });

const Command frames("frames", [](const Words& words) {
  return Frames(static_cast<int>(Number(words, 1, "a number of frames")));
});

const Command pause("pause", [](const Words&) {
  Application::SetPaused(true);
  HttpClient::Wait();  // a phone leaves the game some seconds
  return Work();
});

const Command resume("resume", [](const Words&) {
  if (Phone::Shown()) throw Failure("the phone lies over the game until something is chosen there");
  Application::SetPaused(false);
  return Frames(1);
});

// "clock +1d", "clock +90m", "clock 2026-08-14 11:58": the device's clock, not the game's time.
const EarlyCommand clock("clock", [](const Words& words) {
  DateTime moment;
  if (words.size() > 2 && DateTime::Parse(words[1] + " " + words[2], moment))
    DeviceClock::StopAt(moment.ToUtc());  // the script's steps move it on
  else
    DeviceClock::Shift(Length(words, 1));
  return Work();
});

const Command print("print", [](const Words& words) {
  const std::string& key = Word(words, 1, "the key of a stored value");
  std::printf("%s = %s\n", key.c_str(), StoredText(key).c_str());
  std::fflush(stdout);
  return Work();
});

const Command picture("picture", [](const Words& words) -> Work {
  std::filesystem::path folder = Options::current.pictures.empty() ? "pictures" : Options::current.pictures;
  std::error_code failed;  // which the picture itself then tells
  std::filesystem::create_directories(folder, failed);
  std::string file = folder / (Word(words, 1, "a name") + ".png");
  Stage::drawing = true;
  return [file, frame = 0]() mutable {
    bool paused = Application::IsPaused();  // no frame runs, but what lies over the game can be seen
    if (paused)
      for (int i = 0; i < 2; i++) Stage::Show();
    else if (frame++ < 2)
      return false;  // sizes that have changed since the last drawn frame settle in the second one
    Stage::drawing = false;
    if (!Screen::Save(file)) throw Failure(file + " could not be written");
    return true;
  };
});

double WorkedMilliseconds() {
  timespec worked{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &worked);
  return double(worked.tv_sec) * 1e3 + double(worked.tv_nsec) * 1e-6;
}

// "measure 0.7 menu": draws every frame of these seconds, as a player sees them, and tells what the slowest took.
const Command measure("measure", [](const Words& words) -> Work {
  Stage::drawing = true;
  std::string name = Word(words, 2, "a name for what happens meanwhile");
  return [name, lasts = Wait(Number(words, 1, "a number of seconds")), last = 0.0, slowest = 0.0]() mutable {
    double now = WorkedMilliseconds();
    if (last > 0) slowest = std::max(slowest, now - last);
    last = now;
    if (!lasts()) return false;
    Stage::drawing = false;
    std::printf("%s: %.1f ms\n", name.c_str(), slowest);
    std::fflush(stdout);
    return true;
  };
});
}  // namespace
