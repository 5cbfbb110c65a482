#include "engine/app/GameLoop.h"

#include <SDL.h>

#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/app/Options.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Input.h"
#include "engine/objects/Scene.h"
#include "engine/sound/Sounds.h"
#include "engine/storage/Store.h"
#include "engine/values/Random.h"

bool GameLoop::Open(bool window) {
  const Options& options = Options::current;
  if (!Screen::Open({.width = options.width, .height = options.height, .window = window})) return false;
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
  Frame::End();
  Store::Settle();
  Store::Close();
  Screen::Close();
}
