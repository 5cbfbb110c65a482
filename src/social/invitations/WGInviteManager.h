#pragma once

#include <string>

#include "engine/objects/Callback.h"

// Invites friends into the game.
class WGInviteManager {
 public:
  static void SafeSaveAndSend(const std::string& code);  // whose invitation has brought the player
  static void CheckInviteSuccessfull() {}                // asks the game server who has come
  static bool CanShowFTUX() { return false; }            // invitations were never explained
  static void ShowFTUX() {}
  static void ShowRecommendPopupWhenReady() {}
  static inline CallbackList<> onInviteSent;
};
