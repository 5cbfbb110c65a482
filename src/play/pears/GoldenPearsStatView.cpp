/*
 * Supplies the counters for golden pears: the balance, the pears of the current streaks and the
 * multiplier. The first two tell their base class where to read the amount and count up on their
 * notification. The multiplier's counter reads its text from GoldenMultiplierManager at the start
 * and again on each "OnGoldenMultiplierUpdate".
 */
#include "play/pears/GoldenPearsStatView.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/themes/UIThemes.h"
#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "play/pears/GoldenMultiplierManager.h"
#include "play/pears/WordStreak.h"
#include "player/Player.h"

Decimal GoldenPearsStatView::Balance() const { return App::Player().Stars(); }
void GoldenPearsStatView::OnTouchAreaClicked() { App::Title().ShowPaneMonolith("WGGoldenPearsInfoPopup", false); }
void GoldenPearsStatView::Describe(Members<GoldenPearsStatView>& m) {
  // The handler's name must match the one that BalanceUpdateNotification returns. Buying a
  // multiplier step posts it as well.
  m.handler("OnStarsUpdated", &GoldenPearsStatView::CountUp);
}

// Read from the running streaks, not from the player's balance, which does not hold these pears
// yet.
Decimal GoldenWordStreakStatView::Balance() const { return WordStreak::PearsFromStreak(); }
void GoldenWordStreakStatView::Describe(Members<GoldenWordStreakStatView>& m) {
  m.handler("OnWordStreakUpdated", &GoldenWordStreakStatView::CountUp);
}

SceneObject* GoldenCurrencyCollectAnimationInstantiator::StatViewTemplate() const {
  // Counter and particles come from the theme.
  return UITheme::GoldenCurrencyStatViewPrefab();
}
SceneObject* GoldenCurrencyCollectAnimationInstantiator::ParticlesTemplate() const {
  return UITheme::GoldCurrencyParticleSystem();
}

void GoldenPearsMultiplierStatView::Created() {
  multiplierButton->clicked.Add(this, &GoldenPearsMultiplierStatView::OpenWindow);
  NotificationCenter::AddObserver(this, "OnGoldenMultiplierUpdate");
}

std::string GoldenPearsMultiplierStatView::Format(float multiplier) { return FormatNumber(multiplier, "##.#") + "X"; }

void GoldenPearsMultiplierStatView::Show() {
  // Shows the total with its bonuses, so it can change without a purchase, for instance when a
  // level of another difficulty loads.
  multiplierText->text = Format(GoldenMultiplierManager::GetCurrentGoldenMultiplier());
}

void GoldenPearsMultiplierStatView::OpenWindow() { App::Title().ShowPaneMonolith("WGGoldenMultiplierPopup", true); }

void GoldenPearsMultiplierStatView::Describe(Members<GoldenPearsMultiplierStatView>& m) {
  m.field("multiplierButton", &GoldenPearsMultiplierStatView::multiplierButton)
      .field("multiplierText", &GoldenPearsMultiplierStatView::multiplierText)
      .handler("OnGoldenMultiplierUpdate", &GoldenPearsMultiplierStatView::Show);
}

REGISTER(GoldenPearsStatView, CurrencyStatView);
REGISTER(GoldenWordStreakStatView, GoldenPearsStatView);
REGISTER(GoldenCurrencyCollectAnimationInstantiator, CurrencyCollectAnimationInstantiator);
REGISTER(GoldenPearsMultiplierStatView, Component);
