#pragma once

#include "events/EventRecord.h"
#include "events/lightning/LightningHandler.h"

// Every few levels lightning runs round the board. Whoever finds all words before the time is up has one more of the
// levels that the prize takes.
class LightningLevelsEventHandler : public LightningHandler {
 public:
  void OnDataUpdated() override;
  void OnEventEnded() override { record.Forget(); }
  std::string GetDescription() const override;
  std::string GetPrizeText() const override;
  std::string GetPrizeSource() const override { return "Lightning Levels Event Reward"; }

  void OnWordRegionLoaded() override;
  void OnLevelComplete(int levels) override;
  void AppendLevelCompleteData(Json& properties) const override;
  void AppendCoinsSpentData(Json& properties) const override { properties.Set("Lightning Levels", true); }

  float SecondsInAll() const override;
  std::string GetTimeText() const override;
  void Hold(bool held) override;

 protected:
  int Completed() const override { return record.GetInt("completed_levels"); }
  int Goal() const override { return Value(Economy(), "req_lvl", 10); }
  bool IsRewarded() const override { return record.GetBool("rewarded"); }
  void SetRewarded() override { record.Set("rewarded", true); }
  Json Report() const override { return Json::Object({{"rewarded", true}}); }

 private:
  int DrawInterval() const;

  EventRecord record{"ll_evt_prg"};
};
