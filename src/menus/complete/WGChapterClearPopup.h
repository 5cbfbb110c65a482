#pragma once

#include "economy/counters/GridCoinCollectAnimationInstantiator.h"
#include "engine/controls/Button.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Particles.h"
#include "events/WGEventHandler.h"

// The panel after the last level of a chapter. Its coins are the player's already; collecting lets them fly to the
// balance and leads on.
class WGChapterClearPopup : public Component {
 public:
  void Setup(bool shouldBeShowing, bool showRewards);
  void PlayStartAnims();
  void OnCollectClicked();

  static void Describe(Members<WGChapterClearPopup>& m);

 private:
  // What an event adds to the reward.
  struct Bonus {
    Ref<Button> card;  // tells more
    Ref<Text> amount;
    Ref<SceneObject> coin;
    Ref<SceneObject> cover;  // over a bonus that the player does not get

    static void Describe(Members<Bonus>& m);
  };

  void Enabled() override;
  void Disabled() override;
  void SetupRewards();
  void ShowBonus(Bonus& bonus, const ChapterOffer& offer);
  void TurnToNight();
  void OnPurchaseResult();
  void ShowEventInfo(const std::string& window);
  void FlyNext();
  void Close();

  Ref<Text> title;
  Ref<GridCoinCollectAnimationInstantiator> coinsAnimControl;
  std::vector<Ref<Button>> collectButtons;
  Ref<Particles> chapClearSystem;
  Ref<CanvasGroup> collectButtonCanvasGroup, normalRewardCanvasGroup;
  Ref<Text> coinRewardAmount;
  Ref<SceneObject> normalRewardCoin;
  Ref<CanvasGroup> bonusGroup;
  std::map<std::string, Bonus> bonuses;  // by the event's type

  // Coins come out of a chest in the dark, not on paper.
  Ref<CanvasGroup> night;
  Ref<Animator> chest;
  std::vector<Ref<Image>> paper;
  std::vector<Ref<Text>> onNight;  // what stood on the paper

  bool rewardsAvailable = false;
  std::vector<ChapterOffer> offers;                           // of the events that are on
  std::vector<std::pair<Ref<SceneObject>, Decimal>> flights;  // from where, and how many coins
};
