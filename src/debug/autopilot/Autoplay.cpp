/*
 * Runs the whole game without a player until enough levels are passed, then checks the sums. Run
 * prepares data, server and clock, lets the game start up, and plays frame after frame until
 * IsDone. Coins are booked as Player::creditsAdded tells of them, pears from the balance at each
 * frame, and Complaint compares both with the Store. The end has a fixed order: reports and the
 * picture still need frames, so they come before GameLoop::Close, and the Store is opened for
 * reading after it.
 */
#include "debug/autopilot/Autoplay.h"

#include <chrono>
#include <cstdio>
#include <optional>

#include "core/app/App.h"
#include "core/autopilot/AutopilotManager.h"
#include "debug/autopilot/AutopilotRequester.h"
#include "device/Device.h"
#include "device/LaunchLinks.h"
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
#include "net/LocalServer.h"
#include "player/Player.h"

namespace {
constexpr const char *coinsKey = "player_credits", *pearsKey = "player_stars";

Decimal Kept(const char* key) {
  Decimal amount;
  Decimal::Parse(Store::Show(key), amount);
  return amount;
}

void PlayFrame() {
  constexpr float seconds = 1 / 60.f;
  // Run has stopped the device clock, and it moves on here by the length of the frame. 60 calls
  // make one second of play, however long they really take.
  DeviceClock::Shift(TimeSpan::FromSeconds(seconds));
  HttpClient::Wait();
  Frame::Run(seconds);
  if (Options::current.window) Screen::WaitForFrame();
}

// Shows where the game got stuck.
std::string SavePicture() {
  std::filesystem::path folder = Options::current.pictures;
  if (folder.empty()) folder = std::filesystem::absolute("pictures");
  std::filesystem::create_directories(folder);
  // Without a window the run draws nothing, so drawing is switched on and one more frame played
  // before there is anything to save.
  Stage::drawing = true;
  Stage::changes++;
  PlayFrame();
  Screen::Save(folder / "autoplay.png");
  return folder / "autoplay.png";
}
}  // namespace

Autoplay::Autoplay(int levels) : levels(levels), errors(Log::ErrorCount()), since(Time::game) {
  coins.begin = App::Player().Credits();
  pears.begin = App::Player().Stars();
  Player::creditsAdded.Add(Callback<Decimal>(this, [this](Decimal amount) { coins.Add(amount); }));
  pilot = SceneObject::Create("AutopilotManager")->Add<AutopilotManager>();
  // At level 7 with 3 levels to play this is 9, so QLRAutopilotGameplay takes the test as over
  // from level 10 on.
  pilot->Gameplay()->LevelsToTest = App::Player().level + levels - 1;
  pilot->AddInstruction({"PlayButton"}, true);
  first = pilot->LevelsPlayed();
}

Autoplay::~Autoplay() {
  if (pilot) pilot->object->Destroy();
}

bool Autoplay::IsDone() {
  // A long level takes two minutes, and may be lost some times. Pressing buttons without getting on counts as stuck too.
  constexpr double patience = 1800, settling = 5;
  // Pears are booked by difference: from 10, a balance of 12 credits 2, and 11 in the next frame
  // debits 1. Gains and losses within one frame show up as their sum.
  pears.Add(App::Player().Stars() - pears.Expected());
  if (passed >= levels) return Time::game - since > settling;  // what the last level pays may take its time

  if (Application::IsQuitting())
    stuck = "the game was quit";
  else if (pilot->IsStopped() || Time::game - since > patience)
    stuck = "stuck in level " + std::to_string(first + passed);
  if (!stuck.empty()) return true;

  if (++frames % 10 != 0) return false;  // whoever knows the levels is looked for among all objects
  int now = pilot->LevelsPlayed() - first;
  // Each change starts the patience anew, so the limit of 1800 seconds holds for a single level
  // and not for the run.
  if (now != passed) since = Time::game;
  passed = now;
  if (passed >= levels) pilot->PauseAutomation(true);
  return false;
}

// The requests would end with the run.
void Autoplay::FinishReports() const {
  AutopilotRequester* reports = pilot ? pilot->object->Get<AutopilotRequester>() : nullptr;
  if (!reports) return;
  reports->Finish();
  // Answers and pictures need frames to get on. 600 of them are ten seconds of play, after which a
  // silent server no longer holds up the end.
  for (int frame = 0; frame < 600 && reports->IsBusy(); frame++) PlayFrame();
}

std::string Autoplay::Complaint() const {
  if (!stuck.empty()) return stuck;
  // Errors logged before the constructor ran are not counted.
  if (int count = Log::ErrorCount() - errors) return std::to_string(count) + " errors were logged";
  // Expected pears follow the balance in memory, so for them this tells whether the last balance
  // was stored.
  bool right = coins.Expected() == Kept(coinsKey) && pears.Expected() == Kept(pearsKey);
  return right ? "" : "the sums differ";
}

std::string Autoplay::Account::ToText(const char* name, const char* key) const {
  return std::string(name) + " " + begin.ToText() + " + " + credited.ToText() + " credited - " + debited.ToText() +
         " debited, stored " + Kept(key).ToText();
}

std::string Autoplay::Summary() const {
  return std::to_string(passed) + " levels passed; " + coins.ToText("coins", coinsKey) + "; " +
         pears.ToText("pears", pearsKey);
}

// Returns 0 when all went well, 1 with a complaint and 2 when no window could be opened.
int Autoplay::Run() {
  Options& options = Options::current;
  // Declared before the server, so it is destroyed after it, and the server keeps its folder to
  // the last.
  std::optional<TemporaryFolder> folder;
  if (options.data.empty()) options.data = folder.emplace().path;
  std::optional<LocalServer> server;
  if (options.server == Options::ownServer) {
    server.emplace(options.data / "server").Start({"--follow-clock", "yes"});
    options.server = server->Url();
  }
  if (!GameLoop::Open(options.window)) {
    std::fputs("There is no display for a window\n", stderr);
    return 2;
  }
  Culture::SetDevice(Device::Locale());
  DeviceClock::StopAt(DeviceClock::UtcNow());
  Stage::drawing = options.window;
  if (!options.link.empty()) LaunchLinks::Open(options.link);

  auto begin = std::chrono::steady_clock::now();
  GameLoop::Begin();
  for (int frame = 0; frame < 60; frame++) PlayFrame();
  Autoplay play(options.autoplay);
  while (!play.IsDone()) PlayFrame();
  play.FinishReports();
  std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - begin;
  std::string picture = play.stuck.empty() ? "" : ", see " + SavePicture();
  GameLoop::Close();

  Store::Open(options.data);  // as the next start will find it
  std::string complaint = play.Complaint();
  // Summary reads the stored sums, so it has to come before Store::Close.
  std::printf("%s; %.1f s%s%s\n", play.Summary().c_str(), seconds.count(),
              complaint.empty() ? "" : ("; " + complaint).c_str(), picture.c_str());
  Store::Close();
  return complaint.empty() ? 0 : 1;
}
