/*
 * Shows or hides its object on two notifications about the game server, and asks for the server's
 * state when it is created, so that an earlier failure isn't missed.
 */
#include "core/NotificationCenter.h"
#include "net/ServerHandler.h"

// Visible while the game server does not answer. The game goes on without it.
class OfflineSign : public Component {
 public:
  void OnServerFailed() { object->SetActive(true); }
  void OnServerResponded() { object->SetActive(false); }

  static void Describe(Members<OfflineSign>& m) {
    m.handler("OnServerFailed", &OfflineSign::OnServerFailed)
        .handler("OnServerResponded", &OfflineSign::OnServerResponded);
  }

 private:
  void Created() override {
    NotificationCenter::AddObserver(this, "OnServerFailed");
    NotificationCenter::AddObserver(this, "OnServerResponded");
    ServerHandler* server = ServerHandler::Instance();
    // Without a ServerHandler the sign starts hidden.
    object->SetActive(server && server->HasFailed());
  }
};
REGISTER(OfflineSign, Component);
