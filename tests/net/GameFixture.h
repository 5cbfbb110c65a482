#pragma once

#include <gtest/gtest.h>

#include "device/Phone.h"
#include "engine/app/Options.h"
#include "engine/objects/Scene.h"
#include "engine/storage/Store.h"
#include "tests/engine/storage/TestFolder.h"
#include "tests/net/FakeServer.h"

// The real game, on a data folder of its own.
class GameFixture : public testing::Test {
 protected:
  // Goes on until the lobby stands.
  void Begin(const std::string& server, const std::string& device = "device") {
    End();
    Store::Open(folder.path / device);
    Options::current.server = server;
    Options::current.greetings = greetings;
    Options::current.greeting = greeting;
    Scenes::Load("Bootstrap");
    FakeServer::Frames(60);
  }
  void End() {
    Frame::End();
    Store::Close();
    Options::current.server.clear();
    Options::current.greetings = true;
    Options::current.greeting.clear();
  }
  void TearDown() override {
    // A sheet of the phone or an advert's strip would lie over the next test.
    while (const Phone::Sheet* sheet = Phone::Shown()) Phone::Choose(sheet->choices.back().name);
    Phone::ShowStrip({});
    End();
  }
  static void Pass(float seconds) { FakeServer::Frames(static_cast<int>(seconds * 60 + 0.5f)); }

  TestFolder folder;
  bool greetings = false;  // whether windows come by themselves: lessons, offers, reminders
  std::string greeting;    // or only one, by the name of its turn in DuePopup.h
};
