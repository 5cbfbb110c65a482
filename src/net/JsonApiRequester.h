#pragma once

#include <string>

// Talks to the game server.
class JsonApiRequester {
 public:
  JsonApiRequester(std::string serverURL, std::string adminServerURL)
      : serverURL(std::move(serverURL)), adminServerURL(std::move(adminServerURL)) {}

 private:
  std::string serverURL, adminServerURL;
};
