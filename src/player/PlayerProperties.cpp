#include "player/PlayerProperties.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/records/EasySaver.h"
#include "core/time/MRFDateTime.h"
#include "core/titles/GameBehavior.h"
#include "device/DeviceIdPlugin.h"
#include "engine/storage/Store.h"
#include "engine/values/Strings.h"
#include "player/PrefsSerializationManager.h"

namespace {
// Where the player has to be asked for consent.
constexpr std::string_view gdprCountries =
    "AT BE BG HR CY CZ DK EE FI FR DE GR HU IE IT LV LT LU MT NL PL PT RO SK SI ES SE GF GP MQ ME YT RE MF GI AX PM GL "
    "BL SX AW CW WF PF NC TF AI BM IO VG KY FK MS PN SH GS TC AD LI MC SM VA JE GG";

// Gives access to the player's account, so the plain store must not hold it.
constexpr std::string_view tokenKey = "fb_access_token";

bool IsDamagedList(std::string_view key) {
  Json list;
  return !Json::Parse(Store::GetText(key, "[]"), list) || !list.IsArray();
}

// The server's counters where one that makes no sense counts as none.
template <class Number>
void TakeOrClear(const Json& serverData, std::string_view key, Number& counter) {
  if (!serverData.Has(key)) return;
  counter = 0;
  Strings::Parse(serverData[key].ToText(), counter);
}
}  // namespace

PlayerProperties::PlayerProperties() : categoryRewardTargetPacks(App::Title().PacksForReward()) {}

void PlayerProperties::LoadFromLocal() {
  // What players have whose records are older than these.
  gridSize = 6;
  wwwServerTimestamp = wwwEventProgress = 0;
  goldenMultiplier = 1;
  EasySaver(*this).Load();

  // Of these a damaged one counts as just now.
  const std::pair<const char*, DateTime*> dates[] = {{"ads_last_clicked_time", &adsLastClickedTime},
                                                     {"gotd_last_shown_time", &gotdLastShownTime},
                                                     {"gotd_dont_show_until", &gotdDontShowUntil},
                                                     {"no_ads_end", &noAdsEndTime}};
  for (auto& [key, date] : dates) *date = MRFDateTime::Parse(Store::GetText(key, DateTime().ToText()));

  ftuxWasBlockedByKnob = false;                                                  // counts for one run
  if (IsDamagedList("ab_curr_coll_box") || IsDamagedList("ab_curr_coll_prg")) {  // one means nothing without the other
    abCurrentCollectionBox.clear();
    abCurrentCollectionProgress.clear();
  }
  if (Store::Has(tokenKey)) {
    EncryptedStore::SetText(tokenKey, Store::GetText(tokenKey));
    Store::Delete(tokenKey);
  }
  fbAccessToken = EncryptedStore::GetText(tokenKey);
}

void PlayerProperties::Save() {
  EasySaver(*this).SoftSaveFull();
  EncryptedStore::SetText(tokenKey, fbAccessToken);
  PrefsSerializationManager::SavePrefs();
}

void PlayerProperties::UpdateData(const Json& serverData) {
  // An answer may be older than what the player has done and bought meanwhile.
  JsonDictionary server(serverData);
  onlineFbId = server.GetSafeString("word_fbid", onlineFbId);
  incentivisedVideosWatched = std::max(incentivisedVideosWatched, server.GetInt("total_ivds"));
  noAdsEndTime = std::max(noAdsEndTime, server.GetTimestamp("no_ads_end", noAdsEndTime));
  // It may have lost its state, and with it the account: then the player has to sign in again.
  if (server.Contains("verified_email")) verifiedEmail &= server.GetBool("verified_email");
  if (server.Contains("verified_apple") && !server.GetBool("verified_apple")) appleUserId.clear();
}

void PlayerProperties::TrustServerData(const Json& serverData) {
  EasySaver saver(*this);
  saver.Take(serverData, {"word_fbid",          "inst_mg_deeplink", "mg_play_ct",    "mg_coins_rwd",    "mg_ads_ct",
                          "mg_hnts_ct",         "total_hnts",       "free_hnts",     "str_hints",       "dc_hnts",
                          "total_hntpck",       "total_mga_hnt",    "ch_no_hnts",    "hnts_used_ch",    "total_ivds",
                          "gdpr_consent",       "word_player_iq",   "LastCoinSpent", "lvls_post_purch", "player_vars",
                          "lt_extra_word_pears"});
  TakeShared(serverData);
  TakeOrClear(serverData, "largest_word_streak", lifetimeLargestStreak);
  TakeOrClear(serverData, "profile_avatar_changes", lifetimeProfileAvatarChanges);
  TakeOrClear(serverData, "profile_name_changes", lifetimeProfileNameChanges);
  TakeOrClear(serverData, "g_mult", goldenMultiplier);
  verifiedEmail = JsonDictionary(serverData).GetBool("verified_email");  // a server that does not say so denies it
  UpdateData(serverData);
}

Json PlayerProperties::Shared() {
  JsonDictionary record;
  EasySaver(*this).AddHardSavesToDictionary(record);
  Json shared = Json::Object();
  for (auto& [key, value] : record.GetData().Members())
    if (key.starts_with("ab_") || key.starts_with("www_") || key == "categories") shared.Set(key, value);
  return shared;
}

void PlayerProperties::TakeShared(const Json& serverData) {
  EasySaver saver(*this);
  saver.Take(serverData, {"www_ts", "www_prg", "www_col", "categories"});
  saver.Take(serverData["alphabet_progress"],
             {"ab_next_lvl", "ab_curr_coll_box", "ab_curr_coll_bns", "ab_curr_coll_ind", "ab_curr_coll_prg",
              "ab_curr_lng", "ab_tot_coll_com", "ab_tot_red"});
  wwwEventCollected = wwwEventCollected == 1;
  NotificationCenter::PostNotification(nullptr, "OnServerDataReceived");
}

bool PlayerProperties::ShouldShowGdprConsent() const {
  std::string country = DeviceIdPlugin::GetCountryFromLocale();
  if (country.empty() || gdprCountries.find(country) == gdprCountries.npos) return false;
  Log::Info(std::string("We are in the EU list. Have we consented? ") + (gdprConsent ? "True" : "False") +
            " Should we show? " + (gdprConsent ? "False" : "True"));
  return !gdprConsent;
}

bool PlayerProperties::NonClicker() const { return adsNotClicked > App::Title().NonClickerThreshold(); }

int PlayerProperties::CategoryRewardTargetPacks() const {
  return App::Title().PacksForReward(categoryRewardTargetPacks);
}

std::string PlayerProperties::CategoriesJson() const {
  return Json::Object({{"ctpk_lvls", Field<std::map<int, int>>::Write(categoryPacksProgress)},
                       {"ctpk_rewtar", CategoryRewardTargetPacks()},
                       {"ctpk_rewcur", categoryRewardCurrentPacks}})
      .Write();
}

std::map<int, int> PlayerProperties::PacksOf(const Json& serverData) {
  Json categories;
  Json::Parse(serverData["categories"].ToText(), categories);
  std::map<int, int> packs;
  for (auto& [name, levels] : categories["ctpk_lvls"].Members()) {
    int pack = 0, count = 0;
    if (Strings::Parse(name, pack) && Strings::Parse(levels.ToText(), count)) packs[pack] = count;
  }
  return packs;
}

void PlayerProperties::AddPacks(const std::map<int, int>& packs) {
  for (auto [pack, levels] : packs) {
    int& own = categoryPacksProgress.try_emplace(pack, levels).first->second;
    own = std::max(own, levels);
  }
}

void PlayerProperties::SetCategoriesJson(std::string text) {
  Json categories;
  Json::Parse(text, categories);
  if (categories.Has("ctpk_lvls")) categoryPacksProgress = PacksOf(Json::Object({{"categories", text}}));
  TakeOrClear(categories, "ctpk_rewcur", categoryRewardCurrentPacks);
  TakeOrClear(categories, "ctpk_rewtar", categoryRewardTargetPacks);
}

int64_t PlayerProperties::NoAdsEndTimestamp() const { return JsonDictionary::TotalSeconds(noAdsEndTime); }
int64_t PlayerProperties::AdsWatchedCooldown() const {
  return JsonDictionary::TotalSeconds(App::Title().AdsCooldownEnd());
}

void PlayerProperties::Describe(Members<PlayerProperties>& m) {
  using P = PlayerProperties;
  auto local = [&](const char* key, auto member) -> auto& { return m.field(key, member).saved(key); };
  auto shared = [&](const char* key, auto member) { local(key, member).server(key); };

  local("player_profile_name", &P::profileName);
  local("player_profile_avatar_id", &P::profileAvatarId);
  local("player_profile_location", &P::profileLocation);
  local("player_offline_fb_id", &P::offlineFbId);
  m.field("fb_access_token", &P::fbAccessToken).server("fb_access_token");
  local("player_online_fb_id", &P::onlineFbId).server("word_fbid");
  shared("apple_user_id", &P::appleUserId);
  shared("verified_email", &P::verifiedEmail);
  local("imported_user", &P::imported);
  local("old_support_id", &P::oldSupportId);
  local("profile_avatar_changes", &P::lifetimeProfileAvatarChanges);
  local("profile_name_changes", &P::lifetimeProfileNameChanges);
  local("player_gdpr_consent", &P::gdprConsent).server("gdpr_consent");
  shared("player_vars", &P::playerVarsTokenized);
  local("ads_segment", &P::adsSegment);
  local("story_mode_vote", &P::storyModeVote);
  local("last_seen_date", &P::lastSeenDateString);
  shared("inst_mg_deeplink", &P::installedFromMGDeeplink);
  shared("mg_play_ct", &P::mgPlaysCount);
  shared("mg_coins_rwd", &P::mgCoinsRewarded);
  shared("mg_ads_ct", &P::mgAdsCount);
  shared("mg_hnts_ct", &P::mgHintsCount);
  shared("total_hnts", &P::lifetimeHints);
  shared("free_hnts", &P::lifetimeFreeHints);
  shared("str_hints", &P::lifetimeStruggleHints);
  shared("dc_hnts", &P::lifetimeDCHints);
  shared("total_hntpck", &P::lifetimeHintPickers);
  shared("total_mga_hnt", &P::lifetimeMegaHints);
  shared("total_chk_hnt", &P::lifetimeCheckHints);
  shared("ch_no_hnts", &P::chaptersPlayedWithoutHints);
  shared("hnts_used_ch", &P::hintsUsedOnCurrentChapter);
  local("pp_skp_t", &P::skippedTutorial);
  local("pp_adv_l", &P::advancedSkipLevel);
  local("defs_seen", &P::lifetimeDefinitionsViewed);
  shared("total_ivds", &P::incentivisedVideosWatched);
  local("ads_not_clicked", &P::adsNotClicked);
  local("ads_last_clicked_time", &P::adsLastClickedTime);
  local("no_ads_end", &P::noAdsEndTime);
  shared("lvls_post_purch", &P::levelsPlayedPostPurchase);
  shared("pp_grid_size", &P::gridSize);
  local("gotd_last_shown_time", &P::gotdLastShownTime);
  local("gotd_days_seen_wo_installation", &P::gotdDaysSeenWoInstallation);
  local("gotd_dont_show_until", &P::gotdDontShowUntil);
  shared("goal_extra_words", &P::goalExtraWords);
  shared("goal_use_hints", &P::goalUseHints);
  shared("goal_golden_curr", &P::goalGoldenCurrency);
  shared("goal_daily_chal", &P::goalDailyChallenge);
  shared("goal_twitter_post", &P::goalTwitterPosts);
  shared("goal_friend_invite", &P::goalFriendInvites);
  shared("www_ts", &P::wwwServerTimestamp);
  shared("www_prg", &P::wwwEventProgress);
  shared("www_col", &P::wwwEventCollected);
  local("mystery_gift_received", &P::mysteryGiftReceived);
  shared("ab_curr_coll_ind", &P::abCurrentCollectionIndex);
  shared("ab_tot_coll_com", &P::abTotalCollectionsComplete);
  shared("ab_curr_coll_bns", &P::abCurrentCollectionBonus);
  shared("ab_curr_coll_box", &P::abCurrentCollectionBox);
  shared("ab_curr_coll_prg", &P::abCurrentCollectionProgress);
  shared("ab_next_lvl", &P::abNextLevel);
  shared("ab_curr_lng", &P::abCurrentLanguage);
  shared("ab_tot_red", &P::abLifetimeRedraws);
  local("hasGoldenTicketSub", &P::hasActiveSubscription);
  local("numSubscriptionPurchases", &P::numSubscriptionsPurchased);
  local("numTrialSubs", &P::numTrialSubs);
  local("hasSilverTicketSub", &P::hasActiveSubscriptionSilver);
  local("numSubscriptionPurchasesSilver", &P::numSubscriptionsPurchasedSilver);
  local("numTrialSubsSilver", &P::numTrialSubsSilver);
  local("pp_credits_purchas", &P::creditsPurchased);
  shared("LastCoinSpent", &P::lastCoinSpent);
  shared("lt_extra_word_pears", &P::lifetimePearsEarnedFromExtraWords);
  shared("word_player_iq", &P::playerIQ);
  local("vip_party_lifetime_purchases", &P::lifetimeVipPartyPurchases);
  shared("largest_word_streak", &P::lifetimeLargestStreak);
  shared("g_mult", &P::goldenMultiplier);
  local("ftux_tracking", &P::ftuxWasBlockedByKnob);
  m.computed("categories", &P::CategoriesJson, &P::SetCategoriesJson).saved("categories").server("categories");
  m.computed("noAdsEndTimestamp", &P::NoAdsEndTimestamp).server("no_ads_end");
  m.computed("adsWatchedCooldown", &P::AdsWatchedCooldown).server("ads_w_cooldown");
}
