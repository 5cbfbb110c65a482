#pragma once

#include "core/titles/HackBehavior.h"

namespace Critterly {
// What developers can do to a level of Critterly.
class CRVHackBehavior : public HackBehavior {
 public:
  void Hack_CompleteLevelBehavior() override;
  void Hack_CompleteChapterBehavior() override;
  void Hack_RestartLevel() override;
  void AppendGameLevelInfo(std::string& text) const override;
};
}  // namespace Critterly
