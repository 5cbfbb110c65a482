#pragma once

#include "events/lightning/LightningHandler.h"
#include "play/board/LineWord.h"

// Sometimes a word that is found makes lightning strike another one. Whoever finds that before the time is up has one
// more of those that the prize takes.
class LightningWordsHandler : public LightningHandler {
 public:
  void OnDataUpdated() override;
  void OnEventEnded() override;
  std::string GetDescription() const override;
  std::string GetPrizeText() const override;
  std::string GetPrizeSource() const override { return "Lightning Words Event Reward"; }

  void OnWordRegionLoaded() override;
  void OnSubmitWordWithHints(const std::string& word) override { OnWordFound(word); }
  void OnLevelComplete(int levels) override;
  void AppendLevelCompleteData(Json& properties) const override;
  void AppendCoinsSpentData(Json& properties) const override;

  float SecondsInAll() const override;
  std::string GetTimeText() const override;
  void Hold(bool held) override;

 protected:
  int Completed() const override;
  int Goal() const override { return Value(Economy(), "r_n_lw", 25); }
  bool IsRewarded() const override;
  void SetRewarded() override;
  Json Report() const override;

 private:
  void OnWordFound(std::string word);
  bool IsLightningWordReady() const;
  void StrikeWord();
  void ReleaseCurrentLightningWord();
  float AppearingChance() const;
};
