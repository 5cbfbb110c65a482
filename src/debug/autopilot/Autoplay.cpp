#include "debug/autopilot/Autoplay.h"

#include <chrono>
#include <cstdio>
#include <optional>

#include "core/app/App.h"
#include "debug/autopilot/AutopilotManager.h"
#include "device/Device.h"
#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/app/GameLoop.h"
#include "engine/app/Options.h"
#include "engine/drawing/Screen.h"
#include "engine/net/HttpClient.h"
#include "engine/storage/Store.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/time/DeviceClock.h"
#include "engine/time/Time.h"
#include "engine/values/Culture.h"
#include "player/Player.h"

namespace {
// A long level takes two minutes of game time. Who presses buttons without getting on is stuck as well.
constexpr double patience = 600;

// What came and went of one currency, against what is stored in the end.
struct Account {
  Decimal begin, credited, debited, stored;

  void Add(const Decimal& amount) {
    if (amount < 0)
      debited += -amount;
    else
      credited += amount;
  }
  bool Balances() const { return begin + credited - debited == stored; }
  std::string ToText(const std::string& name) const {
    return name + " " + begin.ToText() + " + " + credited.ToText() + " credited - " + debited.ToText() +
           " debited, stored " + stored.ToText();
  }
};

struct Record {
  int levels = 0;
  Account coins, pears;
  std::string complaint;
};

void Frames(int count, Account& pears) {
  constexpr float seconds = 1 / 60.f;
  while (count-- > 0 && !Application::IsQuitting()) {
    DeviceClock::Shift(TimeSpan::FromSeconds(seconds));
    HttpClient::Wait();
    int before = App::Player().Stars();
    Frame::Run(seconds);
    pears.Add(App::Player().Stars() - before);
    if (Options::current.window) Screen::WaitForFrame();
  }
}

// What it looked like when nothing went on any more.
void SavePicture(Record& record) {
  std::filesystem::path folder = Options::current.pictures;
  if (folder.empty()) folder = std::filesystem::absolute("pictures");
  std::filesystem::create_directories(folder);
  Stage::drawing = true;
  Stage::changes++;
  Frames(2, record.pears);
  Screen::Save(folder / "autoplay.png");
  record.complaint += ", see " + (folder / "autoplay.png").string();
}

void Play(int levels, Record& record) {
  GameLoop::Begin();
  Frames(60, record.pears);
  const Player& player = App::Player();
  const int first = player.level;
  record.coins.begin = player.Credits();
  record.pears = {.begin = player.Stars()};
  Player::creditsAdded.Add(Callback<Decimal>([&](Decimal amount) { record.coins.Add(amount); }));

  auto* pilot = SceneObject::Create("AutopilotManager")->Add<AutopilotManager>();
  pilot->Gameplay()->LevelsToTest = first + levels - 1;
  pilot->AddInstruction({"PlayButton"}, true);
  for (double since = Time::game; record.levels < levels; Frames(1, record.pears)) {
    if (Application::IsQuitting()) return void(record.complaint = "the game was quit");
    if (pilot->IsStopped() || Time::game - since > patience) {
      record.complaint = "stuck in level " + std::to_string(player.level);
      return SavePicture(record);
    }
    if (player.level - first == record.levels) continue;
    record.levels = player.level - first;
    since = Time::game;
  }
  pilot->PauseAutomation(true);
  Frames(300, record.pears);  // what the last level pays may take its time
}
}  // namespace

int Autoplay::Run() {
  Options& options = Options::current;
  std::optional<TemporaryFolder> folder;
  if (options.data.empty()) options.data = folder.emplace().path;
  if (options.server == Options::ownServer) options.server.clear();
  if (!GameLoop::Open(options.window)) {
    std::fputs("There is no display for a window\n", stderr);
    return 2;
  }
  Culture::SetDevice(Device::Locale());
  DeviceClock::StopAt(DeviceClock::UtcNow());
  Stage::drawing = options.window;

  Record record;
  auto begin = std::chrono::steady_clock::now();
  Play(options.autoplay, record);
  std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - begin;
  GameLoop::Close();

  Store::Open(options.data);
  Decimal::Parse(Store::Show("player_credits"), record.coins.stored);
  record.pears.stored = Store::GetInt("player_stars");
  Store::Close();
  int errors = Log::ErrorCount();
  if (record.complaint.empty() && errors) record.complaint = std::to_string(errors) + " errors were logged";
  if (record.complaint.empty() && !(record.coins.Balances() && record.pears.Balances()))
    record.complaint = "the sums differ";
  std::printf("%d levels passed in %.1f s; %s; %s%s\n", record.levels, seconds.count(),
              record.coins.ToText("coins").c_str(), record.pears.ToText("pears").c_str(),
              record.complaint.empty() ? "" : ("; " + record.complaint).c_str());
  return record.complaint.empty() ? 0 : 1;
}
