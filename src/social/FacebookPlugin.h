#pragma once

// The social network's account, which nobody can log in to yet.
class FacebookPlugin {
 public:
  static bool IsLoggedIn() { return false; }
};
