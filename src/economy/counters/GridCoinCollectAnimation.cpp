/*
 * Plays a pile of coins that fades in, spreads into rows, hops and flies to a target. Play runs
 * the first half and ends by calling HopAndFly, which builds the second half from the positions
 * that Spread has reached. Each coin reports back through OnSparkle and OnCoinDeposited, where the
 * balance counts and the sounds play. Whichever half is under way is held in run, so that Reset
 * and Disabled can stop it.
 */
#include "economy/counters/GridCoinCollectAnimation.h"

#include "audio/WGSoundController.h"
#include "core/themes/UIThemes.h"
#include "economy/counters/AnimatedCoin.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/time/Time.h"

void GridCoinCollectAnimation::SetMaxCoins(int count) {
  // The coins are made just once, so a different number is refused after that.
  if (!coins.empty() && count != maxCoins)
    return Log::Warning("Cannot modify number of max coins after initalization...yet");
  maxCoins = count;
}

void GridCoinCollectAnimation::MakeCoins() {
  const SceneObject* coin = UITheme::AnimatedCoin();
  // Without a template there are no coins, and Play ends up showing none.
  if (!coin || !coins.empty()) return;
  coinSize = coin->transform.SizeDelta();
  // The last one lies lowest, so that those that leave first lie on top.
  for (int i = 0; i < maxCoins; i++) {
    SceneObject* made = coin->Instantiate(object);
    made->SetSiblingIndex(0);
    coins.push_back(made->Get<AnimatedCoin>());
  }
}

void GridCoinCollectAnimation::Reset() {
  // The old run is stopped first, or it would go on moving coins that are being put back.
  run.Kill();
  if (canvasGroup) canvasGroup->alpha = 0;
  for (size_t i = 0; i < coins.size(); i++) {
    coins[i]->object->SetActive(static_cast<int>(i) < shown);
    coins[i]->Reset(this);
  }
}

// From one pile to rows around the middle.
void GridCoinCollectAnimation::Spread(float part) {
  // The spacing is an overlap, not a gap: a coin 100 wide with a spacing of 52 lies 48 from its
  // neighbour.
  Vec2 step{coinSize.x - horizontalSpacing, coinSize.y - verticalSpacing};
  // Rounds up, so 12 coins at 10 per row make 2 rows. Each row is centred by itself: the 2 coins
  // of the second stand at -0.5 and 0.5 steps. coinsPerRow must be above 0.
  int rows = (shown + coinsPerRow - 1) / coinsPerRow;
  for (int i = 0; i < shown; i++) {
    int row = i / coinsPerRow, inRow = std::min(coinsPerRow, shown - row * coinsPerRow);
    float across = static_cast<float>(i % coinsPerRow) - static_cast<float>(inRow - 1) / 2;
    float down = static_cast<float>(row) - static_cast<float>(rows - 1) / 2;
    // At part 0 all coins lie in the middle, at 1 they are fully spread. The minus puts the first
    // row on top.
    coins[static_cast<size_t>(i)]->transform().SetLocalPosition({across * step.x * part, -down * step.y * part, 0});
  }
}

void GridCoinCollectAnimation::Play(int count) {
  MakeCoins();
  // Asking for more coins than were made shows them all; 0 or less leaves everything hidden.
  shown = std::clamp(count, 0, static_cast<int>(coins.size()));
  Reset();
  if (shown == 0) return;
  constexpr float fade = 0.2f;
  float spread = coinExpansionEnabled ? 0.33f : 0.1f;
  Sequence steps(this);
  steps.Append(FadeTo(canvasGroup, 1, fade));
  steps.Append(Tween::To(
      this, 0.f, [this](float part) { Spread(part); }, 1.f, spread));
  // Called as a step and not built beforehand, because it reads where the coins lie after
  // spreading.
  steps.Call([this] { HopAndFly(); });
  run = steps;
}

void GridCoinCollectAnimation::HopAndFly() {
  if (!collectTarget) collectTarget = object;
  // The time until the last hop ends: 10 coins take 9 * 0.1 + 0.33 = 1.23 seconds. If the interval
  // or the duration is 0, the coins fly at once, without hops, sparkles or OnJump counting.
  float hops = jumpDuration > 0 && jumpInterval > 0 ? static_cast<float>(shown - 1) * jumpInterval + jumpDuration : 0;
  Vec3 target = collectTarget->transform.Position();
  Sequence steps(this);
  for (int i = 0; i < shown; i++) {
    AnimatedCoin* coin = coins[static_cast<size_t>(i)].get();
    if (hops > 0) {
      float at = static_cast<float>(i) * jumpInterval, sparkle = at + 0.36f * jumpDuration;
      Vec3 place = coin->transform().LocalPosition();
      // A coin hops on the spot, since it lands where it stood. The third starts at 0.2 and
      // sparkles at about 0.32 seconds.
      steps.Insert(at, JumpTo(coin, jumpDuration, {.to = place, .power = jumpHeight}));
      coin->PlaySparkle(sparkle);
      if (playerCoinAddedBalance && whenToCount == BalanceCountOptions::OnJump) playerCoinAddedBalance->Add(1, sparkle);
    }
    // Rows fly side by side.
    float leave = hops + 0.06f * static_cast<float>(i % coinsPerRow);
    // The delay depends on the column alone, so the 2nd and the 12th coin both leave 0.06 seconds
    // after the hops.
    steps.Insert(leave, MoveTo(coin, target, flyToBalanceDuration).Ease(Ease::QuadIn));
    // HideCoin calls back to OnCoinDeposited, so each coin is counted as it lands.
    steps.Insert(leave + flyToBalanceDuration, Action(coin, &AnimatedCoin::HideCoin));
  }
  run = steps;
}

void GridCoinCollectAnimation::OnCoinDeposited() {
  if (playerCoinAddedBalance && whenToCount == BalanceCountOptions::OnDeposit) playerCoinAddedBalance->Add(1);
  onCoinDeposited();
  if (MaySound()) WGSoundController::Play(GeneralClip::CoinDeposit);
}

void GridCoinCollectAnimation::OnSparkle() {
  if (MaySound()) WGSoundController::Play(GeneralClip::CoinCollect);
}

// Many coins at once sound like noise.
bool GridCoinCollectAnimation::MaySound() {
  // Being static, this is shared by every grid and by both sounds. After a sound at 1.00 one at
  // 1.04 is dropped, while one at 1.06 is heard.
  static double next = 0;
  double now = Time::running;
  if (now <= next) return false;
  next = now + 0.05;
  return true;
}

void GridCoinCollectAnimation::Enabled() {
  if (playOnEnable) Play(maxCoins);
}

void GridCoinCollectAnimation::Describe(Members<GridCoinCollectAnimation>& m) {
  using G = GridCoinCollectAnimation;
  m.field("playOnEnable", &G::playOnEnable)
      .field("maxCoins", &G::maxCoins)
      .field("coinsPerRow", &G::coinsPerRow)
      .field("horizontalSpacing", &G::horizontalSpacing)
      .field("verticalSpacing", &G::verticalSpacing)
      .field("jumpInterval", &G::jumpInterval)
      .field("jumpDuration", &G::jumpDuration)
      .field("jumpHeight", &G::jumpHeight)
      .field("flyToBalanceDuration", &G::flyToBalanceDuration)
      .field("canvasGroup", &G::canvasGroup);
}
REGISTER(GridCoinCollectAnimation, Component);
