#pragma once

#include "engine/objects/ClassInfo.h"

// What the player record knows besides balances and level: profile, consent, lifetime counters, and how far the player
// is with the features that keep little. Features read and write it freely and then call Save.
class PlayerProperties {
 public:
  PlayerProperties();  // of a new player
  void LoadFromLocal();
  void Save();

  void UpdateData(const Json& serverData);       // what every answer of the server may change
  void TrustServerData(const Json& serverData);  // what it may change where it wins over this device

  // What all devices of an account count together: letters, the weekend's levels, packs for the next prize.
  Json Shared();
  void TakeShared(const Json& serverData);

  bool ShouldShowGdprConsent() const;
  bool NonClicker() const;  // leaves adverts alone

  // Profile and accounts.
  std::string profileName = "Player";
  int profileAvatarId = -1;
  std::string profileLocation;
  int lifetimeProfileAvatarChanges = 0;
  int lifetimeProfileNameChanges = 0;
  std::string offlineFbId, onlineFbId;
  std::string fbAccessToken;
  std::string appleUserId;
  bool verifiedEmail = false;
  bool imported = false;
  std::string oldSupportId;
  bool gdprConsent = false;
  std::string playerVarsTokenized;
  std::string adsSegment = "mediumval";
  std::string storyModeVote = "None";
  std::string lastSeenDateString = "unknown";

  // Minigames.
  bool installedFromMGDeeplink = false;  // the first way led to a minigame
  int mgPlaysCount = 0;
  Decimal mgCoinsRewarded;
  int mgAdsCount = 0;
  int mgHintsCount = 0;

  // Hints and levels.
  int lifetimeHints = 0;
  int lifetimeFreeHints = 0;
  int lifetimeStruggleHints = 0;
  int lifetimeDCHints = 0;
  int lifetimeHintPickers = 0;
  int lifetimeMegaHints = 0;
  int lifetimeCheckHints = 0;
  int chaptersPlayedWithoutHints = 0;
  int hintsUsedOnCurrentChapter = 0;
  bool skippedTutorial = false;
  int advancedSkipLevel = 0;  // reached by skipping; below 1 for none
  bool ftuxWasBlockedByKnob = false;
  int lifetimeDefinitionsViewed = 0;
  int lifetimeLargestStreak = 0;
  float gridSize = 10;
  float playerIQ = 0;

  // Adverts and purchases.
  int incentivisedVideosWatched = 0;
  int adsNotClicked = 0;
  DateTime adsLastClickedTime;
  DateTime noAdsEndTime;
  int levelsPlayedPostPurchase = -1;  // negative: not counting
  Decimal creditsPurchased;           // and not spent yet
  DateTime lastCoinSpent;
  int lifetimeVipPartyPurchases = 0;
  bool hasActiveSubscription = false;
  int numSubscriptionsPurchased = 0;
  int numTrialSubs = 0;
  bool hasActiveSubscriptionSilver = false;
  int numSubscriptionsPurchasedSilver = 0;
  int numTrialSubsSilver = 0;

  // The game of the day.
  DateTime gotdLastShownTime;
  int gotdDaysSeenWoInstallation = 0;
  DateTime gotdDontShowUntil;

  // Goals and events.
  int goalExtraWords = 0;
  int goalUseHints = 0;
  int goalGoldenCurrency = 0;
  int goalDailyChallenge = 0;
  int goalTwitterPosts = 0;
  int goalFriendInvites = 0;
  int wwwServerTimestamp = -1;
  int wwwEventProgress = -1;
  int wwwEventCollected = 0;  // 1 once it was
  bool mysteryGiftReceived = false;
  int lifetimePearsEarnedFromExtraWords = 0;
  float goldenMultiplier = -1;

  // The alphabet collection.
  int abCurrentCollectionIndex = 0;
  int abTotalCollectionsComplete = 0;
  Decimal abCurrentCollectionBonus;
  std::vector<std::string> abCurrentCollectionBox;
  std::vector<std::string> abCurrentCollectionProgress;
  int abNextLevel = 0;
  std::string abCurrentLanguage;
  int abLifetimeRedraws = 0;

  // Category packs.
  std::map<int, int> categoryPacksProgress;  // levels played, by the pack's id
  static std::map<int, int> PacksOf(const Json& serverData);
  void AddPacks(const std::map<int, int>& packs);  // and what was played of those that are here already
  int categoryRewardCurrentPacks = 0;
  int CategoryRewardTargetPacks() const;  // completed packs that the next reward needs, within the economy's bounds
  void SetCategoryRewardTargetPacks(int count) { categoryRewardTargetPacks = count; }

  static void Describe(Members<PlayerProperties>& m);

 private:
  std::string CategoriesJson() const;
  void SetCategoriesJson(std::string text);
  int64_t NoAdsEndTimestamp() const;
  int64_t AdsWatchedCooldown() const;

  int categoryRewardTargetPacks;
};
