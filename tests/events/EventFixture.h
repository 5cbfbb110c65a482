#pragma once

#include "engine/time/Time.h"
#include "events/GameEventsManager.h"
#include "events/WordGameEventsController.h"
#include "tests/net/GameFixture.h"

// The real game with a server of the test's own, which tells of live events.
class EventFixture : public GameFixture {
 protected:
  // A player of that level, for whom events are nothing new.
  void PrepareAt(int level) {
    Store::Open(folder.path / "device");
    Store::SetInt("player_client_created", 1);
    Store::SetInt("player_level", level);
    Store::Flush();
    Store::Close();
    Time::running += 21;  // no sooner does the game ask, whatever test came before
  }
  static void AskAgain() {
    Pass(21);
    GameEventsManager::Instance()->CheckAndRequestServerEvents();
    Pass(0.2f);
  }
};
