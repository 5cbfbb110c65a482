/*
 * Opens the engine's parts, drives Frame::Run until the program quits, and takes everything down
 * again. The calls belong in the order Open, Begin, Run, Close. Real time is measured here with
 * SDL's performance counter, while Frame decides how much of it counts as game time.
 */
#include "engine/app/GameLoop.h"

#include <SDL.h>

#include <cstdio>
#include <cstdlib>

#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/app/Options.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Input.h"
#include "engine/objects/Scene.h"
#include "engine/sound/Sounds.h"
#include "engine/storage/Disk.h"
#include "engine/storage/Store.h"
#include "engine/values/Random.h"

// Two games at once would each overwrite what the other has earned.
static void KeepOthersOut(const std::filesystem::path& data) {
  // Static, so the folder is claimed once per process, however often Open is called.
  static const bool alone = Disk::Hold(data / "running");
  if (alone) return;
  std::fputs("The game is running already. Another player's data can be had with --data.\n", stderr);
  std::exit(1);
}

bool GameLoop::Open(bool window) {
  const Options& options = Options::current;
  KeepOthersOut(options.data);
  if (!Screen::Open({.width = options.width, .height = options.height, .grows = !options.sized, .window = window}))
    return false;
  if (window) Sounds::UseDevice();
  if (options.seed) Random::SetSeed(*options.seed);
  Store::Open(options.data);
  return true;
}

void GameLoop::Begin() { Scenes::Load("Bootstrap"); }

void GameLoop::Run() {
  uint64_t last = SDL_GetPerformanceCounter();
  while (!Application::IsQuitting()) {
    Input::SleepWhilePaused();
    uint64_t now = SDL_GetPerformanceCounter();
    Frame::Run(static_cast<float>(now - last) / static_cast<float>(SDL_GetPerformanceFrequency()));
    last = now;
    Screen::WaitForFrame();
    Input::SleepWhilePaused();
  }
}

void GameLoop::Close() {
  Application::Quit();
  // The scenes go first, while store and screen are still open to whatever their objects do on
  // leaving.
  Frame::End();
  Store::Settle();
  Store::Close();
  Screen::Close();
}
