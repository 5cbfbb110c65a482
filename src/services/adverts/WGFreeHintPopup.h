#pragma once

#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "events/ui/EventBonusOffer.h"
#include "services/adverts/AdsUIController.h"
#include "ui/buttons/PaneNetworkedButton.h"

// Offers coins for a video, and then for another one. It opens as a window and, above others, as a flyout.
class WGFreeHintPopup : public Component {
 public:
  // Who opens it says where, for analytics; eventName is also the source of the coins.
  void InitWithTag(HeyZapAdTag tag, const std::string& eventName, CurrencyRewardType type);

  // The daily bonus was: the next offer that greets the player is a larger one.
  static inline bool dailyCollected = false;

  static void Describe(Members<WGFreeHintPopup>& m);

 protected:
  void Disabled() override;
  virtual void SetUp();
  virtual void UpdateLogic();  // once a second
  virtual void Earn();         // when the video was watched, so that nothing can take the reward away
  virtual void OnCollectClicked();

  CurrencyRewardType rewardType = CurrencyRewardType::Coins;
  Ref<SceneObject> startGroup;
  Ref<Text> descText, amountText, coinAmount, buttonText;
  Ref<PaneNetworkedButton> freeHintButton;
  Ref<Button> collectButton;
  Ref<CurrencyCollectAnimationInstantiator> coinsAnim;

 private:
  void Created() override;
  void OnFreeHintClick(bool connected);
  void OnVideoWatched();
  void OnBonusGained();
  void Close();
  std::string Source() const;
  Decimal PetsReward() const;  // what a pet adds
  Decimal WithExtras() const;  // the reward, with that and what a live event adds

  Ref<SceneObject> successGroup, petIcon;
  Ref<Text> regularAmountText;
  Ref<EventBonusOffer> bonusOffer;

  HeyZapAdTag initTag = HeyZapAdTag::unknown, currTag = HeyZapAdTag::unknown;
  std::string initFreeCoinEvent = "un-initialized", currFreeCoinEvent;
  Decimal reward;  // without extras
  std::string owedSource;
};
