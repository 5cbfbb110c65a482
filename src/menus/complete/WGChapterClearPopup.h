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
  // The event's view of the reward: the regular part and its bonus.
  struct EventGroup {
    Ref<SceneObject> group;
    Ref<Text> regularAmount, bonusAmount;
    Ref<SceneObject> regularCoin, bonusCoin;
    Ref<SceneObject> cover;  // over a bonus that the player does not get
    Ref<Button> infoButton;
    std::vector<Ref<SceneObject>> appearingOrder;

    static void Describe(Members<EventGroup>& m);
  };

  void Enabled() override;
  void Disabled() override;
  void SetupRewards();
  void TurnToNight();
  void OnPurchaseResult();
  void ShowEventInfo();
  void Fly(const Ref<SceneObject>& coin, const Decimal& from, const Decimal& to, void (WGChapterClearPopup::*then)());
  void OnRegularCollected();
  void Close();

  Ref<Text> title;
  Ref<GridCoinCollectAnimationInstantiator> coinsAnimControl;
  std::vector<Ref<Button>> collectButtons;
  Ref<Particles> chapClearSystem;
  Ref<CanvasGroup> collectButtonCanvasGroup, normalRewardCanvasGroup;
  Ref<Text> coinRewardAmount;
  Ref<SceneObject> normalRewardCoin;
  std::map<std::string, EventGroup> events;  // by the event's type

  // Coins come out of a chest in the dark, not on paper.
  Ref<CanvasGroup> night;
  Ref<Animator> chest;
  std::vector<Ref<Image>> paper;
  std::vector<Ref<Text>> onNight;  // what stood on the paper

  bool rewardsAvailable = false;
  std::optional<ChapterOffer> offer;  // of the event that is on
  EventGroup* event = nullptr;        // its view
  Decimal total, bonus;               // the bonus is part of the total
};
