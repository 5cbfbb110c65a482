/*
 * Plays the game for a script: reads a line from the command socket, carries it out by running
 * frames, and answers with the clock and any complaint. Time moves only in Step, so a command that
 * runs no frame leaves the clock alone unless it shifts it itself. The loop ends when the game
 * quits or the other end of the socket is gone.
 */
#include "script/Player.h"

#include <sys/socket.h>
#include <unistd.h>

#include "core/Command.h"
#include "device/Phone.h"
#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/app/GameLoop.h"
#include "engine/app/Options.h"
#include "engine/interface/Stage.h"
#include "engine/net/HttpClient.h"
#include "engine/time/DeviceClock.h"

namespace {
// Reads byte by byte, so nothing beyond the newline is taken from the socket. At the end or on an
// error it gives false, and an unfinished line is not carried out.
bool ReadLine(int from, std::string& line) {
  line.clear();
  for (char c; read(from, &c, 1) == 1;) {
    if (c == '\n') return true;
    line += c;
  }
  return false;
}

void Step() {
  constexpr float seconds = 1 / 60.f;
  // The clock moves before the frame, by the same 1/60 second that the frame is told, so sixty
  // steps make one second.
  DeviceClock::Shift(TimeSpan::FromSeconds(seconds));
  HttpClient::Wait();
  Frame::Run(seconds);
}

// The answer to one line: nothing when all went well.
std::string Carry(const std::string& line) {
  try {
    Script::Words words = Script::Parse(line);
    if (words.empty()) return {};
    Script::Work work = Script::Begin(words);
    while (work && !work() && !Application::IsQuitting()) {
      if (Application::IsPaused())
        throw Script::Failure(Phone::Shown()
                                  ? "the phone lies over the game, so no frame runs until something is chosen there"
                                  : "the game is paused, so no frame runs until resume");
      Step();
    }
  } catch (const std::exception& failure) {
    // An empty complaint would read as success, so a failure without a text becomes "failed".
    return *failure.what() ? failure.what() : "failed";
  }
  return {};
}
}  // namespace

int Script::Play() {
  const Options& options = Options::current;
  DeviceClock::StopAt(options.clock ? DateTime::FromCode(options.clock) : DeviceClock::UtcNow());
  Stage::drawing = false;  // only a picture command wants to see it
  std::string line;
  while (!Application::IsQuitting() && ReadLine(options.commands, line)) {
    std::string complaint = Carry(line);  // which may have moved the clock
    // A success is the clock's code and a blank, "123 "; a failure is "123 coins wants an amount".
    // The blank is there either way, because the runner splits at the first one.
    std::string answer = std::to_string(DeviceClock::UtcNow().ToCode()) + " " + complaint + "\n";
    if (send(options.commands, answer.data(), answer.size(), MSG_NOSIGNAL) < 0) break;
  }
  Application::Quit();
  return Application::ExitCode();
}

namespace {
const Script::Command begin("begin", [](const Script::Words&) {
  GameLoop::Begin();
  return Script::Frames(1);
});
}  // namespace
