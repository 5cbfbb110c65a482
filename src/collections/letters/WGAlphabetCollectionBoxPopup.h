#pragma once

#include <deque>

#include "collections/letters/Alphabet2Manager.h"
#include "collections/letters/AlphabetBoxItem.h"
#include "collections/letters/AlphabetWordRegion.h"
#include "economy/counters/GridCoinCollectAnimationInstantiator.h"
#include "engine/motion/Particles.h"
#include "ui/windows/WGWindow.h"

// Opens a full box, or one that was bought: one letter after another trembles, turns up and drops into its place in the
// words of the collection. They count from Continue on, which also pays for words that are all full; until then others
// may be drawn for coins.
class WGAlphabetCollectionBoxPopup : public WGWindow {
 public:
  bool AsksPlayer() const override { return ftuxTooltip->IsActive() || continueButton->IsActive(); }

  static void Describe(Members<WGAlphabetCollectionBoxPopup>& m);

 private:
  using Drop = Alphabet2Manager::Drop;

  void Start() override { Open(); }
  Routine Open();
  void FillBox();
  Routine DropAll();
  Routine DropOne(Drop drop);
  void Skip() { skip = true; }
  void Replace(const Alphabet2Manager::Letters& others);  // what another device has found meanwhile stays
  void Redraw();
  void Continue();
  Seconds Wait(float seconds) const { return {skip ? 0 : seconds}; }

  std::vector<Ref<SceneObject>> boxItemsParentRows;
  int boxItemsPerRow = 5;
  std::string boxItem;  // the template of a letter
  Ref<AlphabetWordRegion> wordRegion;
  Ref<SceneObject> coinRewardGroup, petRewardGroup;
  Ref<TweenCoinsText> rewardAmount;
  Ref<Text> redrawCost;
  Ref<SceneObject> continueButton, redrawButton, skipButton, ftuxTooltip;
  Ref<SceneObject> glow;  // to copy, behind a letter that has arrived
  Ref<Particles> coinExplosion;
  Ref<GridCoinCollectAnimationInstantiator> coinsAnimControl;

  bool isPurchase = false;
  bool hasDrawn = false;
  bool skip = false;
  Alphabet2Manager::Letters letters;  // of the box when it was opened
  std::vector<Drop> drops;
  std::deque<Ref<AlphabetBoxItem>> alphabetBoxItems;  // those that wait
  Decimal currentCollectionRewardAmount;
};
