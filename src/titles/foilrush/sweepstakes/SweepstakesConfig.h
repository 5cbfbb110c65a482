#pragma once

#include <string>

// Where the service answers, and what it knows the title by. Key and secret are no part of the project: each build
// makes its own, which the local server reads from the same place.
struct SweepstakesConfig {
  std::string serverUrl;  // empty: the game server answers for it
  std::string apiKey;     // 32 characters, as the secret
  std::string apiSecret;  // never sent
  int campaignId = 1;

  static SweepstakesConfig Read();
};
