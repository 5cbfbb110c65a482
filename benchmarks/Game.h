#pragma once

#include "engine/app/Frame.h"
#include "engine/interface/Stage.h"
#include "engine/objects/Scene.h"
#include "engine/storage/Store.h"
#include "engine/storage/TemporaryFolder.h"

// The game of a new player, standing in its lobby. Nothing is drawn.
struct Game {
  Game() {
    Stage::drawing = false;
    Store::Open(folder.path);
    Scenes::Load("Bootstrap");
    RunFrames(120);
  }
  ~Game() {
    Frame::End();
    Store::Close();
    Stage::drawing = true;
  }
  static void RunFrames(int count) {
    for (int i = 0; i < count; i++) Frame::Run(1 / 60.f);
  }

 private:
  TemporaryFolder folder;
};
