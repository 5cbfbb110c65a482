#pragma once

#include "core/titles/HackBehavior.h"
#include "engine/storage/Stored.h"

class QZAHackBehavior : public HackBehavior {
 public:
  void AppendGameLevelInfo(std::string& text) const override;

  static constexpr Stored<bool, EncryptedStore> highlightsAnswer{"hackAnswer"};  // to developers, in green
};
