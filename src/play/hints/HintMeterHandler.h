#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/storage/Stored.h"
#include "play/hints/HintFeatureHandler.h"

// Every fourth letter hint, bought or free, is a super hint: more letters come by themselves.
class HintMeterHandler : public MonoSingleton<HintMeterHandler, HintFeatureHandler> {
 public:
  static constexpr Stored<int, EncryptedStore> progressTowardsFreeHint{
      "hintMeterProgress"};           // hints since the last one
  CallbackList<int> hintMeterUpdate;  // the new progress

  void OnLevelStarted() override { DoFreeHints(); }
  void OnHintUsed(bool free) override;

  static void Describe(Members<HintMeterHandler>& m);

 private:
  void DoFreeHints();
};
