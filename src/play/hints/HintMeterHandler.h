#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/storage/Stored.h"
#include "play/hints/HintFeatureHandler.h"

// Every fourth letter hint, bought or free, is a super hint: more letters come by themselves.
class HintMeterHandler : public MonoSingleton<HintMeterHandler, HintFeatureHandler> {
 public:
  // Hints since the last one.
  static constexpr Stored<int, EncryptedStore> progressTowardsFreeHint{"hintMeterProgress"};
  CallbackList<int> hintMeterUpdate;

  void OnLevelStarted() override { DoFreeHints(); }
  void OnHintUsed(bool free) override;

  static void Describe(Members<HintMeterHandler>& m);

 private:
  void DoFreeHints();
};
