#pragma once  // answered by titles/GameplayBehavior.cpp, as that asks features

#include <string>

#include "engine/values/Decimal.h"

// How a level is played: which hints there are, how large the wheel is, where the level in play is kept.
class GameplayBehavior {
 public:
  virtual ~GameplayBehavior() = default;

  virtual void OnClick_UseHint();
  virtual void OnClick_UseMegaHint();
  virtual void OnClick_UsePickerHint();

  virtual bool SupportsHintTutorials() const { return false; }
  virtual bool SupportsHintPopup() const { return true; }
  virtual bool SupportsPickerHint() const { return false; }
  virtual bool SupportsMegaHint() const { return false; }
  virtual bool SupportsCheckHint() const { return false; }
  virtual bool IsPickerHintActivated() const { return false; }
  virtual bool DemoPopupEnabled() const { return false; }
  virtual bool SupportAdvancedPlayerPopup() const { return true; }
  virtual bool SupportSkipTutorial() const { return true; }
  virtual bool SupportExtraWords() const { return true; }
  virtual bool WaitForGenerationBeforeGamePopups() const { return false; }
  virtual bool ShowCoinCollectOnServerCoinAwardPopup() const { return true; }
  virtual bool ShowAdsControlPopupAutomatically() const { return true; }

  virtual bool IsCrossword() const { return false; }      // the rows cross each other on the board
  virtual bool RewardsWithPears() const { return true; }  // also extra words, and explains the first ones
  virtual const char* AutopilotPlayer() const { return "AutopilotGameplay"; }  // the class that plays the levels

  virtual int GetWordPanRadius(int /*tileCount*/) const { return 250; }
  virtual float GetPanElipseAdjustment() const { return 1; }
  virtual float SetWordTileScale(int tileCount) const { return tileCount == 7 ? 0.75f : tileCount == 8 ? 0.7f : 1; }
  virtual float GetLetterTileContainerScale() const { return 811; }
  virtual float LineWordCellGap() const { return 0.08f; }

  virtual std::string GetDifficultyForTracking() const { return {}; }
  virtual std::string GetProgressForTracking() const { return {}; }
  virtual std::string GetProgressTypeForTracking() const { return {}; }
  virtual std::string StoreBonusAmountText(const Decimal& share) const;  // 0.25: "25% EXTRA"
  virtual std::string InfinityText() const;                              // the level's name in endless play
  virtual std::string GetExtraReqWordsInfo() const { return "Not Applicable to This Game."; }

  // Keys of the device store.
  virtual std::string GetCurrentLevelPlayerPrefKey() const { return "PP_currPL"; }
  virtual std::string GetExtraRequiredWordsPrefKey_NormalGameplay() const { return "xtra_req_words"; }
};
