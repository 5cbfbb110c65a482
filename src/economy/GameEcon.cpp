/*
 * Works out the economy's values that need a lookup or a calculation. The title format and the
 * pack sizes are kept after they are first found, so later changes to the title or the packages do
 * not reach them; rewards and wheel maximums are taken afresh from the tuning fields.
 */
#include "economy/GameEcon.h"

#include "core/app/AppConfigs.h"
#include "core/titles/GameBehavior.h"
#include "economy/purchases/PackagesManager.h"
#include "player/Prefs.h"

const EconConfig& GameEcon::Config() { return App::Configuration().econConfig; }

const std::string& GameEcon::TitleFormat() {
  if (!titleFormat) titleFormat = App::Title().GetTitleFormat();
  return *titleFormat;
}

Decimal GameEcon::ChapterClearedReward(bool inPack) const {
  // With a reward of 30 and a multiplier of 2 this gives 60.
  const Decimal& coins = inPack ? categoryChapterReward : initialChapterClearedReward;
  return Decimal(static_cast<float>(coins) * chapterClearedRewardMultiplier);
}

int GameEcon::ExtraWordsTarget() const {
  // 0 stands for not set yet. The first call stores the starting target, so tuning it later does
  // not move a target already stored.
  if (Prefs::extraTarget == 0) Prefs::extraTarget = initialExtraWordsReq;
  return Prefs::extraTarget;
}

int GameEcon::MaxBonusGameWheelAwardCoins() const {
  return Last(App::Title().QLRPetsUnlocked() ? bonusGameWheelAwardCoins : bonusGameWheelAwardCoinsNoPets);
}

int GameEcon::MaxBonusGameWheelAwardGoldenCurrency() const {
  return Last(App::Title().QLRPetsUnlocked() ? bonusGameWheelAwardGoldenCurrency
                                             : bonusGameWheelAwardGoldenCurrencyNoPets);
}

// The smallest pack is known by its price; of the others it is the last one before a dearer pack.
Decimal GameEcon::BaseCreditPackSize(float price) {
  // A size of 0 is not taken as an answer, so the search runs again next time.
  Decimal& size = baseCreditPackSizes[price];
  if (size > 0) return size;
  size_t count = PackagesManager::GetPackages("credits").size(), pack = 0;
  auto priceOf = [](size_t index) { return PackagesManager::GetPriceByIndex("credits", index); };
  // The second search relies on rising prices: for 4.99 among 0.99, 2.99, 4.99 and 9.99 it stops
  // at index 2.
  if (price == 0.99f)
    while (pack < count && priceOf(pack) != price) pack++;
  else
    while (pack + 1 < count && priceOf(pack + 1) <= price) pack++;
  return size = pack < count ? PackagesManager::GetCreditsAmountByIndex("credits", pack) : 0;
}
