#pragma once

#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "ui/windows/WGWindow.h"

// How a challenge between friends has ended. The reward is the player's already.
class ChallengeFriendResultPopup : public WGWindow {
 public:
  void Report(const Decimal& reward, const std::string& message, Action conclusion);

  static void Describe(Members<ChallengeFriendResultPopup>& m);

 private:
  void OnClick();

  Ref<Text> text_message, text_reward;
  Ref<Button> button_lose, button_collect;
  Ref<CurrencyCollectAnimationInstantiator> coinsAnim;
  Ref<SceneObject> host;  // brings the news where there are no coins
  Decimal playerReward;
};
