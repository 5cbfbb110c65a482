/*
 * Builds a balance counter and its flying coins once, then plays a change of the balance on them.
 * Play hands the change to each counter already created: the one it was called on sends coins and
 * counts when the first lands, other active ones count at once, and inactive ones take the final
 * value. PlayHere keeps both values in fields because a count can begin later, in a callback of
 * the coins.
 */
#include "economy/counters/GridCoinCollectAnimationInstantiator.h"

#include "core/themes/UIThemes.h"
#include "economy/CurrencyController.h"
#include "economy/counters/CurrencyBalance.h"
#include "engine/controls/Button.h"

void GridCoinCollectAnimationInstantiator::Create() {
  // Created, Set, SetCoinStartPosition and Play all come here, so whichever runs first builds the
  // parts and the rest find them made.
  if (std::exchange(created, true)) return;
  if (anchorOverride != Anchor::none) {
    SetUIAnchor(transform(), anchorOverride);
    transform().SetAnchoredPosition({});
  }
  MakeCounter();
  MakeCoins();
}

void GridCoinCollectAnimationInstantiator::MakeCounter() {
  const SceneObject* counter = UITheme::StatViewPrefab();
  // A view that the template names is kept; otherwise the theme's prefab is instantiated. With
  // neither, text stays empty and the coins fly to this object.
  if (!statView && counter) statView = counter->Instantiate(statViewParent ? statViewParent.get() : object);
  if (!statView) return;
  // Live, it would show the new balance before the coins arrive.
  if (auto* live = statView->GetBelow<CurrencyBalance>(true)) SceneObject::Destroy(live);
  text = statView->GetBelow<TweenCoinsText>(true);
  if (text) text->Set(CurrencyController::GetBalance());
  statView->SetActive(statViewEnabledByDefault);

  Button* store = statView->GetBelow<Button>(true);
  if (!store) return;
  if (storeButtonStartBehavior == StoreButtonBehavior::Hide) store->object->SetActive(false);
  if (storeButtonStartBehavior == StoreButtonBehavior::Uninteractable) store->interactable = false;
}

void GridCoinCollectAnimationInstantiator::MakeCoins() {
  const SceneObject* grid = UITheme::GridCoinCollectAnimation();
  if (!coins && grid)
    coins = grid->Instantiate(animParent ? animParent.get() : object)->Get<GridCoinCollectAnimation>();
  if (!coins) return;
  coins->SetMaxCoins(maxCoins);
  coins->onCoinDeposited = Action(this, &GridCoinCollectAnimationInstantiator::OnCoinReachedBank);
  coins->playerCoinAddedBalance = playerCoinAddedBalance;
  coins->whenToCount = whenToCount;
  SceneObject* target = nullptr;
  // The lambda gives false at the match to end the walk; going on would set target back to null at
  // the next object.
  if (statView)
    statView->Walk(true,
                   [&](SceneObject& each) { return !(target = each.name == "coinFlyToPoint" ? &each : nullptr); });
  coins->collectTarget = target ? target : object;
}

void GridCoinCollectAnimationInstantiator::Enabled() {
  if (statView) statView->SetActive(statViewEnabledByDefault);
}

void GridCoinCollectAnimationInstantiator::Disabled() {
  if (coins) coins->Reset();
}

void GridCoinCollectAnimationInstantiator::Set(const Decimal& value) {
  Create();
  if (text) text->Set(value);
}

void GridCoinCollectAnimationInstantiator::SetCoinStartPosition(Vec3 position) {
  Create();
  if (coins) coins->transform().SetPosition(position);
}

void GridCoinCollectAnimationInstantiator::Play(const Decimal& from, const Decimal& to, float textTickTime,
                                                float delayBeforeComplete) {
  // Zero counts as a given time. New times stay in the fields for later runs and don't reach the
  // other counters, which use their own.
  if (textTickTime >= 0) textTweenTime = textTickTime;
  if (delayBeforeComplete >= 0) delayBeforeConclusion = delayBeforeComplete;
  Create();
  for (auto* counter : Objects::All<GridCoinCollectAnimationInstantiator>(true)) {
    if (!counter->created) continue;
    if (counter->IsActiveAndEnabled())
      counter->PlayHere(from, to, counter == this);
    else
      counter->Set(to);
  }
  // The caller relies on this, even if nothing could be shown.
  if (!IsActiveAndEnabled()) onComplete();
}

void GridCoinCollectAnimationInstantiator::PlayHere(const Decimal& from, const Decimal& to, bool flying) {
  startValue = from;
  finalValue = to;
  Set(from);
  if (statView) statView->SetActive(true);
  if (!flying) return void(Count(false));

  // One coin flies for each whole coin gained, up to maxCoins: with a limit of 10, 120 to 123
  // sends 3 and 100 to 600 sends 10. A balance that stays or falls sends the full 10. A gain of
  // 0.5 sends none and ends in the plain Set below.
  int count = static_cast<int>(std::min(Decimal(maxCoins), to > from ? to - from : Decimal(maxCoins)));
  firstCoinReached = false;
  if (count > 0 && coins && coins->object->IsActiveInHierarchy()) {
    coins->coinExpansionEnabled = coinExpansionEnabled;
    return coins->Play(count);
  }
  Set(to);
  onComplete();
}

void GridCoinCollectAnimationInstantiator::OnCoinReachedBank() {
  // Only the first deposit after PlayHere starts the count; later coins land while it runs.
  if (!std::exchange(firstCoinReached, true)) Count(true);
}

Routine GridCoinCollectAnimationInstantiator::Count(bool flying) {
  if (text) text->Tween(startValue, finalValue, textTweenTime);
  // With the default times this is 2 + 0.25 = 2.25 seconds, so the text has finished before the
  // view may be hidden and the end is reported.
  co_await Seconds{textTweenTime + delayBeforeConclusion};
  if (disableWhenComplete && statView) statView->SetActive(false);
  CurrencyController::HandleBalanceChanged();
  if (flying) onComplete();
}

void GridCoinCollectAnimationInstantiator::Describe(Members<GridCoinCollectAnimationInstantiator>& m) {
  using G = GridCoinCollectAnimationInstantiator;
  m.field("statViewParent", &G::statViewParent)
      .field("statViewEnabledByDefault", &G::statViewEnabledByDefault)
      .field("disableWhenComplete", &G::disableWhenComplete)
      .field("storeButtonStartBehavior", &G::storeButtonStartBehavior)
      .field("animParent", &G::animParent)
      .field("maxCoins", &G::maxCoins)
      .field("textTweenTime", &G::textTweenTime)
      .field("delayBeforeAnimationConclusion", &G::delayBeforeConclusion)
      .field("whenToCount", &G::whenToCount)
      .field("playerCoinAddedBalance", &G::playerCoinAddedBalance)
      .field("statView", &G::statView)
      .field("coins", &G::coins)
      .field("anchorOverride", &G::anchorOverride);
}
REGISTER(GridCoinCollectAnimationInstantiator, Component);
