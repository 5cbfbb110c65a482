#pragma once

#include <string>
#include <vector>

class JsonDictionary;

// Tells the player of a newer version that the game server has announced: once, or again and again where the game must
// not go on without it.
class UpdatePrompt {
 public:
  static void Init(const JsonDictionary& configuration);  // "android_version_code", "android_url"

  // What such an announcement says: "11.0", "12.0 force" or "12.0 skip".
  struct Announcement {
    explicit Announcement(const std::string& text, const std::string& client);
    bool isNewer = false;  // than the client, and meant for it
    bool mustUpdate = false;
  };
};
