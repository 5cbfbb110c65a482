#pragma once

#include "core/titles/HackBehavior.h"

namespace Cubrix {
// What developers can do to a game of Timbrelle.
class TMVHackBehavior : public HackBehavior {
 public:
  void Hack_CompleteLevelBehavior() override;
  void Hack_CompleteChapterBehavior() override;
  void Hack_RestartLevel() override;
  void AppendGameLevelInfo(std::string& text) const override;
};
}  // namespace Cubrix
