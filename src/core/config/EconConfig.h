#pragma once

#include "core/config/DailyBonusTier.h"
#include "engine/objects/ClassInfo.h"

// Where the economy starts from, before the server tunes it. Set in the title's template; amounts are in coins.
struct EconConfig {
  std::string numberFormat = "#,##0";
  std::string numberFormatDecimal = "#,##0.00";

  int defaultPlayerCoins = 500;
  int dcGuessAgainPrice = 100;  // of another guess in a daily challenge
  int hintCost = 120;
  int hintPickerCost = 240;
  int megaHintCost = 650;
  int discountSizePercent = 50;  // of the price, while hints are cheaper
  int discountChapterMinutes = 30;
  int discountChapterFrequency = 5;
  int discountDailyBonusMinutes = 60;

  int emailPromptUnlockLevel = 51;
  int emailPromptFrequency = 14;
  int reviewPromptUnlockLevel = 33;
  int hintTutorialLevel = 20;
  int pickerHintTutorialLevel = 34;
  int megaHintTutorialLevel = 42;

  int extraReqIncrement = 1;
  int maxExtraReqLevelsPerChapter = 10;
  int hintsPerChapterNonBuyer = 1;
  int hintsPerChapterOneTimeBuyer = 5;
  int hintsPerChapterRepeatBuyer = 10;
  int extraRequiredQuantityPerLevel = 2;
  int extraRequiredPostPurchaseLevel = 121;

  int timerHours = 24;
  int day1Reward = 30;
  int day2Reward = 40;
  int day3Reward = 50;
  int day4Reward = 75;
  int day5Reward = 100;
  std::map<int, DailyBonusTier> dailyBonusTiers;
  std::vector<int> dailyBonusVideoRewards;

  int wordCoinBonus = 5;
  int chapterCompleteBonus = 16;
  int rateBonus = 250;
  int facebookConnectBonus = 500;
  int videoAdRewardCoins = 25;
  int nonPurchaserVideoAdRewardCoins = 25;
  int oneTimePurchaserVideoAdRewardCoins = 25;
  int repeatPurchaserVideoAdRewardCoins = 25;
  int videoAdRewardBonusCollectCoins = 50;
  int emailWelcome = 240;
  int emailThankYou = 450;
  int rpnMonthly = 150;
  int rpnHoliday = 120;
  int incentivizedEmailPrompt = 150;

  int initialExtraWordsReq = 10;
  int extraWordsReqInc = 2;
  int maxExtraWordsReq = 100;
  int rewardCoins = 30;  // for as many extra words

  int videoAdPlayerLevel = 22;
  int adsControlPopup = 27;
  int adsControlButtonMaxLevel = 70;
  int adsControlUnlockLevel = 26;
  int noAdsStartCoinAmount = 400;

  bool wgWaterfall = true;  // the sale that comes again and again
  int wgWaterfallIntervalDays = 7;
  int waterfallDisplayMinutes = 10;
  int waterfallLevel = 21;

  bool advancedPlayerEnabled = true;  // who is quick may skip levels
  int advancedPlayerPopupDisplay = 3;
  int advancedPlayerLevelToSkip = 56;

  static void Describe(Members<EconConfig>& m);
};
