#pragma once

#include "core/titles/GameplayBehavior.h"

// Levels of Quillora, and of every title that does not say otherwise.
class QLRGameplayBehavior : public GameplayBehavior {
 public:
  bool SupportsHintTutorials() const override { return true; }
  bool DemoPopupEnabled() const override { return true; }
  bool SupportsPickerHint() const override { return true; }
  bool IsPickerHintActivated() const override;

  const char* AutopilotPlayer() const override { return "QLRAutopilotGameplay"; }

  void OnClick_UseHint() override;
  void OnClick_UsePickerHint() override;
  void OnClick_UseMegaHint() override;  // only its lesson asks here, and gives it for nothing

  std::string StoreBonusAmountText(const Decimal& share) const override;
  std::string GetExtraReqWordsInfo() const override;
};
