#pragma once

#include "core/app/App.h"
#include "core/config/EconConfig.h"
#include "core/records/JsonDictionary.h"
#include "engine/objects/Maker.h"

// The economy's tuning values: they begin as the title's settings say, and the server may change them at any time, so
// features read them here whenever they need one. Prices and rewards are in coins unless their name says otherwise;
// a "level" is the player level from which something is there, and -1 switches it off.
// A title with values of its own derives from it and registers its class:
// static const GameEcon::ForTitle<QZAEcon> econ(WordGames::Askerlane);
class GameEcon {
  static const EconConfig& Config();

 public:
  template <class Econ>
  using ForTitle = Maker<GameEcon, WordGames::GameNames>::Of<Econ>;

  virtual ~GameEcon() = default;
  virtual void ReadFromKnobs();  // the server's values; what it leaves out stays

  static bool IsEnabledAndLevelMet(int playerLevel, int level) { return level != -1 && playerLevel >= level; }
  static bool IsEnabledAndLevelNotExceeded(int playerLevel, int last) { return last == -1 || playerLevel <= last; }

  // How amounts are written.
  std::string numberFormatInt = Config().numberFormat;
  std::string numberFormatDecimal = Config().numberFormatDecimal;
  const std::string& TitleFormat();  // what the title puts around headings, with the text as {0}

  // A new player's balances.
  Decimal initialPlayerCoins = Config().defaultPlayerCoins;
  int initialPlayerGems = 14;

  // Hints.
  Decimal hintCost = Config().hintCost;
  Decimal hintPickerCost = Config().hintPickerCost;
  Decimal hintMegaCost = Config().megaHintCost;
  int hintDiscountSizePercent = Config().discountSizePercent;
  int hintDiscountChapterMinutes = Config().discountChapterMinutes;
  int hintDiscountDailyBonusMinutes = Config().discountDailyBonusMinutes;
  int hintDiscountChapterFreq = Config().discountChapterFrequency;
  int difficultySettingHintDiscount = 10;
  Decimal dcGuessAgainCost = Config().dcGuessAgainPrice;
  Decimal Discounted(const Decimal& price) const { return price * hintDiscountSizePercent / 100; }

  // Rewards.
  Decimal initialChapterClearedReward = Config().chapterCompleteBonus;
  float chapterClearedRewardMultiplier = 1;  // raised while the event for extra chapters runs
  float extraChapterEventMultiplier = 2;
  Decimal categoryChapterReward = 30;
  Decimal wordCoinBonus = Config().wordCoinBonus;  // for a starred word
  Decimal extraWordsReward = Config().rewardCoins;
  int initialExtraWordsReq = Config().initialExtraWordsReq;
  int extraWordsIncrement = Config().extraWordsReqInc;
  int extraWordsMaxReq = Config().maxExtraWordsReq;
  Decimal ratingReward = Config().rateBonus;
  Decimal fbConnectBonus = Config().facebookConnectBonus;
  Decimal emailCollectReward = Config().incentivizedEmailPrompt;
  int mysteryGiftReward = 200;
  Decimal cafRewardCoins = 50;  // challenge a friend
  int fInviterCoinsReward = 240;
  Decimal ChapterClearedReward(bool inPack) const;  // of a category pack, or of the story
  int ExtraWordsTarget() const;

  // Videos that pay, and how many a day.
  Decimal videoAdReward = Config().videoAdRewardCoins;
  Decimal nonPurchaserVidReward = Config().nonPurchaserVideoAdRewardCoins;
  Decimal oneTimePurchaserVidReward = Config().oneTimePurchaserVideoAdRewardCoins;
  Decimal repeatPurchaserVidReward = Config().repeatPurchaserVideoAdRewardCoins;
  Decimal videoAdRewardBonusCollect = Config().videoAdRewardBonusCollectCoins;
  int nonPurchaserCap = 65;
  int lowPurchaserCap = 20;   // after one purchase below 4.99
  int highPurchaserCap = 20;  // after a dearer one
  int repeatPurchaserCap = 20;
  int freeHintPopupLevel = Config().videoAdPlayerLevel;

  // Daily bonus.
  int dailyBonusHours = Config().timerHours;
  Decimal dailyReward0 = Config().day1Reward;
  Decimal dailyReward1 = Config().day2Reward;
  Decimal dailyReward2 = Config().day3Reward;
  Decimal dailyReward3 = Config().day4Reward;
  Decimal dailyReward4 = Config().day5Reward;
  Decimal dailyBonusPerFriend = 1;
  std::map<int, DailyBonusTier> dailyBonusTiers = Config().dailyBonusTiers;
  std::vector<int> dailyBonusVideoRewards = Config().dailyBonusVideoRewards;
  int dbFtuxLevel = 6;
  int dbFtuxCr = 50;  // the reward at that level
  int subscriptionPromoPostDailyBonusLevel = -1;
  int freeHintPostDailyBonus = -1;

  // Fewer adverts, and what is offered after a level.
  int adsControlPopupLevel = Config().adsControlPopup;
  int adsControlButtonLevelMax = Config().adsControlButtonMaxLevel;  // the last one
  int noAdsStarterPackCoinAmount = Config().noAdsStartCoinAmount;
  int postLevelRewardedVideoLevel = 28;
  int postLevelRewardedVideoMinLevels = 2;  // between two offers
  int postLevelRewardedVideoMaxLevels = 4;
  float postLevelRewardedVideoFreq = 0.5f;  // the offers' weights
  float postLevelCollectionTileFreq = 0.4f;
  float postLevelAdsControlFreq = 0.1f;
  int postLevelAdsControlDuration = 3;  // levels without adverts
  int postLevelAdsControlMinLvl = 28;

  // Prompts, offers and friends.
  int emailCollectPopupLevel = Config().emailPromptUnlockLevel;
  int emailCollectTimeoutDays = Config().emailPromptFrequency;
  int notificationPromptUnlockLevel = 30;
  int notificationUnlockInterval = 7;
  int notificationUnlockAppearances = 4;
  int storyPopupLevel = -1;
  int mysteryGiftUnlockLevel = 25;
  int mysteryGiftFlyoutLevelInterval = 5;
  bool fInviterEnabled = true;
  int fInviterLevelComplete = 10;  // what the friend must have reached
  int fInviterFTUX = 42;
  int recLevel = 120;  // recommending the game
  int recInterval = 7;
  int recLimit = 3;
  int recDelay = 3;
  bool starterPackEnabled = true;
  int starterPackLevel = 24;  // only at this one
  TimeSpan starterPackTimeSpan = TimeSpan::FromHours(24);
  TimeSpan starterPackWaterfallDelay = TimeSpan::FromHours(24);
  int cafUnlockLevel = 5;
  int cafFrequencyShown = 5;
  int newUserTaskUnlock = 3;
  Json goalsHashes;
  bool offersEnabled = true;
  bool surveysEnabled = true;

  // Lessons.
  int hintTutorialLevel = Config().hintTutorialLevel;
  int hintPickerTutorialLevel = Config().pickerHintTutorialLevel;
  int hintMegaTutorialLevel = Config().megaHintTutorialLevel;
  int hintPickerUnlockLevel = 34;
  bool ftuxTutorialEnabled = true;
  int goldenPearFtuxLevel = 6;
  int definitionFtuxLevel = 3;
  int finalForcedLetterLayoutLevel = 12;
  int maxLevelEasyLetters = 15;
  int freeHintFinalLevel = -1;  // below it hints are free
  int freeHintInitialTooltip = 3;
  int freeHintEndingTooltip = 45;
  int spHintsPerLevel = 2;  // for players who struggle
  float spHintConstant = 2.2f;
  int spHintStartLevel = 50;
  int spHintEndLevel = 120;
  int hintMeterFreeHints = 1;
  int difficultySettingPromptLevel = 105;

  // Features, and their buttons in the lobby.
  int leaguesUnlockLevel = 6;
  int eventsUnlockLevel = 6;
  int categoryUnlockLevel = 150;
  int abUnlockLevel = 100;
  int starUnlockLevel = 6;
  int storeButtonDisplayLevel = 0;
  int friendInvButtonDisplayLevel = 0;
  int alphButtonDisplayLevel = 0;
  int iqButtonDisplayLevel = 0;
  int dcButtonDisplayLevel = 0;
  int leaguesButtonDisplayLevel = 0;
  int libraryButtonDisplayLevel = 6;
  int categoriesButtonDisplayLevel = 110;
  int eventButtonDisplayLevel = 0;
  bool levelSkipEnabled = false;
  Json minigameUnlockLevels;  // by the minigame's name

  // Levels that require extra words.
  int extraReqBeginningChapter = 2;
  int extraReqDefaultLevelsPerChapter = 1;
  int extraReqIncrement = Config().extraReqIncrement;
  int extraReqMaxLevelsPerChapter = Config().maxExtraReqLevelsPerChapter;
  int extraReqHintsPerChBuyNone = Config().hintsPerChapterNonBuyer;
  int extraReqHintsPerChBuyFirst = Config().hintsPerChapterOneTimeBuyer;
  int extraReqHintsPerChBuyRepeat = Config().hintsPerChapterRepeatBuyer;
  int extraReqQuantityPerLevel = Config().extraRequiredQuantityPerLevel;
  int extraReqPostPurchaseLvl = Config().extraRequiredPostPurchaseLevel;
  int extraReqPostPurchaseMin = 2;  // levels since the last purchase
  int extraReqPostPurchaseMax = 6;

  // Levels that are built on the device. Lists have a value for each of twenty steps.
  int remLevelWordMax = 24;
  int remWordRemovalPercentage = 20;
  std::vector<int> qlrHardLevels;
  int levelGenStartLevel = 2000;
  float plvDesiredNumReqWordsBase = 6.75f;
  float plvDesiredNumReqWordsIncrement = 0.25f;
  float plvDesiredNumReqWordsMax = 14;
  int plvMaxExtraWords = 6;
  std::vector<float> plvReqWordDeviations = {-2,    -1.25f, -0.75f, -0.25f, -0.5f, -0.75f, -0.5f, -0.25f, 0.25f, 1.25f,
                                             0.75f, 1.25f,  0.5f,   2.5f,   1.75f, 1.5f,   0.75f, 1.5f,   2.25f, 3.5f};
  std::vector<int> plvExtraWordCounts = {6, 5, 4, 4, 4, 4, 3, 3, 3, 3, 2, 2, 2, 2, 1, 1, 1, 1, 0, 0};
  std::vector<int> plvNumWordLengths = {3, 3, 3, 2, 2, 2, 2, 2, 2, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1};
  float plvDesiredWordLengthBase = 5;
  float plvDesiredWordLengthIncrement = 0.1f;
  int plvLettersArrayIncrement = 2;
  float plvWordLengthMax = 7;
  int plvNumLettersMax = 18;
  float plvGivenLettersBase = 7;
  float plvGivenLettersDecrement = 0.4f;
  float plvGivenLettersMin = 1;
  std::vector<float> plvWordLengthDeviations = {-1,   -0.4f, -0.1f, 0.3f, 0.7f,  0.2f,  -0.3f, -0.8f, -0.5f, 0,
                                                0.4f, 0.6f,  1,     0.5f, -0.2f, -0.6f, 0.1f,  0.9f,  1.5f,  2};
  std::vector<int> plvLettersArray = {15, 14, 14, 13, 13, 13, 13, 12, 12, 12, 12, 12, 12, 11, 11, 11, 11, 10, 10, 10};
  int plvHintsPerChBuyNone = 2;
  int plvHintsPerChBuyFirst = 5;
  int plvHintsPerChBuyRepeat = 10;
  float wordSearchDefaultGridSize = 10;
  float wordSearchDefaultGridSizeIncrement = 0.25f;
  float wordSearchMaximumGridSize = 12;
  int wordSearchMysteryWordIncrement = 1;
  int wordSearchMaxMysteryWordQuantity = 10;
  int chapterHintThresholdNonBuyer = 2;
  int chapterHintThresholdFirstTimeBuyer = 5;
  int chapterHintThresholdRepeatBuyer = 10;

  // The alphabet collection, and starred words.
  Decimal abCompleteCollectionReward = 1000;
  int abMinLevelsPerTile = 3;
  int abMaxLevelsPerTile = 6;
  int abPostLevelTileFreqModulo = 4;
  Decimal abRedrawCoinCost = 60;
  int alphabetOneMoreCost = 100;
  Json alphabetRewards = Json::Array();
  int starRowDif = 2;
  int starStreakDif = 0;
  int maxStreak = 20;

  // The bonus wheel's awards, the largest last.
  std::vector<int> bonusGameWheelAwardCoinsNoPets = {25, 50, 75, 100};
  std::vector<int> bonusGameWheelAwardGoldenCurrencyNoPets = {100, 250, 500, 1000};
  std::vector<int> bonusGameWheelAwardCoins = {25, 50};
  std::vector<int> bonusGameWheelAwardGoldenCurrency = {100, 250, 500};
  std::vector<int> bonusGameWheelAwardPetPotions = {500, 1000};
  std::vector<int> bonusGameWheelAwardPetFood = {1};
  int MaxBonusGameWheelAwardCoins() const;
  int MaxBonusGameWheelAwardGoldenCurrency() const;
  int MaxBonusGameWheelAwardPetPotions() const { return Last(bonusGameWheelAwardPetPotions); }
  int MaxBonusGameWheelAwardPetFood() const { return Last(bonusGameWheelAwardPetFood); }

  // The Word IQ score.
  float wiqBaseIQ = 100;
  float wiqMaxNewWordIQCompensation = 33.12f;
  float wiqLevelClearIQCompensationA = 0.034f;
  float wiqLevelClearIQCompensationB = -1.37f;
  float wiqBaseNewWordPoint = 1;
  float wiqLetterPoint = 0.05f;
  float wiqNewWordMultiplier = 0.005f;
  float wiqBaseClearPointsMin = 0.02f;
  float wiqBaseClearPointsMax = 0.04f;
  float wiqHighestComplexity = 0.87f;
  float wiqMaxAdditionalClearPoints = 0.025f;
  std::vector<float> wiqMilestones = {0, 101, 105, 110, 130, 160, 200, 250, 350, 500};

  // Category packs.
  std::string categoryShowLevelsDisplay = "100";
  int categoryCompletionGoal = 2;  // packs for the first reward; each later one needs more
  int categoryCompletionCountIncrease = 1;
  int categoryCompletionGoalMax = 10;
  int categoryMaxRequiredWords = 15;

  // The golden multiplier.
  bool gmEnabled = false;
  float gmDefaultMultiplier = 1;
  float gmDefaultMultiplierCost = 100;
  float gmMultiplierIncrement = 0.1f;
  float gmCostIncrementCoefficient = 1.15f;
  float gmMaxGoldenMultiplier = 100;

  // The store.
  bool coinStorePack1Override = false;
  float lifetime099SpendLimit = 19.99f;  // dollars, from which on the smallest pack is not offered any more
  // The coins of the cheapest packs at 0.99, 2.99, 4.99, 9.99, 19.99 and 49.99 dollars.
  Decimal BaseCreditPackSize(float price);

  // The scratch-card title.
  int frxStandardEntryCost = 0;
  int frxVideosPerShimmerbucks = 0;
  int frxMinimumCashOutBankBalance = 0;

  // The knob sections last read, for what has no value above.
  JsonDictionary knobsConfig, otherKnobsConfig;
  Json GetGameplayKnobs() const { return knobsConfig.GetData(); }

 private:
  static int Last(const std::vector<int>& awards) { return awards.empty() ? 0 : awards.back(); }

  std::optional<std::string> titleFormat;
  std::map<float, Decimal> baseCreditPackSizes;
};

// The tuning values as the title's own class. Values of another class are replaced by new ones.
template <class Econ>
Econ& App::GetGameSpecificEcon() {
  if (auto* present = dynamic_cast<Econ*>(&GetGameEcon())) return *present;
  return static_cast<Econ&>(SetGameEcon(std::make_unique<Econ>()));
}
