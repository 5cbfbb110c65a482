/*
 * Overwrites the economy's present values with what the server's knobs say. ReadFromKnobs
 * refreshes two kept sections, lays the values of the player's segment over a copy of the first,
 * and hands that copy to the readers above it. Plain values go through the knobs table, where Read
 * finds a path and a Reader writes the member behind it; what needs a lower limit, a conversion or
 * an all-or-nothing check has a function of its own. It runs again when server data arrives, so
 * the readers must bear repetition. Some targets are statics of other features, which change along
 * with GameEcon.
 */
#include <span>

#include "books/library/TheLibraryLogic.h"
#include "collections/pets/QLRPetsEcon.h"
#include "economy/GameEcon.h"
#include "economy/Knob.h"
#include "engine/log/Log.h"
#include "engine/values/Strings.h"
#include "levels/ChapterBookLogic.h"
#include "levels/packs/CategoryPacksManager.h"
#include "offers/FeaturedOfferManager.h"
#include "offers/bundles/LimitedTimeBundlesManager.h"
#include "player/KnobsModel.h"
#include "player/StorageManager.h"
#include "services/adverts/AdSegmentation.h"
#include "services/requests/WGReviewManager.h"
#include "social/leagues/LeaguesEconomy.h"

namespace {
using KnobValue::Find;
using KnobValue::Parse;

// What of a list's steps the server names takes the place of the first ones.
template <class Number>
struct Steps {
  // The wrapper gives such a list a type of its own within Value, so that std::visit sends it to
  // TakeSteps. A bare vector<int> member goes to Take instead, which replaces the whole list.
  std::vector<Number> GameEcon::*list;
};

using Value = std::variant<int GameEcon::*, float GameEcon::*, Decimal GameEcon::*, bool GameEcon::*,
                           std::string GameEcon::*, std::vector<int> GameEcon::*, Steps<int>, Steps<float>, int*>;

// One row ties a path such as "erw_v2/hpc/nb" to the place where its value goes. The type of the
// pointer picks the alternative of Value, and with it the way the knob is parsed; a plain int*
// serves a static of another class. A member of a type that Value does not list will not compile
// here.
struct KnobOfMember {
  std::string_view path;  // through the section's objects
  Value value;
};

// Of a path that stands here twice the later one wins.
using E = GameEcon;
// Rows are applied from top to bottom. "ios_na_am" and "android_na_am" write the same member, so
// the lower row wins when the server sends both.
const KnobOfMember knobs[] = {
    {"initial_coins", &E::initialPlayerCoins},
    {"initial_gems", &E::initialPlayerGems},
    {"hint_cost", &E::hintCost},
    {"hp_c", &E::hintPickerCost},
    {"mh_c", &E::hintMegaCost},
    {"ccr_v2", &E::initialChapterClearedReward},
    {"ecrem", &E::extraChapterEventMultiplier},
    {"starred_word_reward", &E::wordCoinBonus},
    {"initial_extra_words_required", &E::initialExtraWordsReq},
    {"extra_words_increment", &E::extraWordsIncrement},
    {"extra_words_max_required", &E::extraWordsMaxReq},
    {"daily_bonus_economy/d0", &E::dailyReward0},
    {"daily_bonus_economy/d1", &E::dailyReward1},
    {"daily_bonus_economy/d2", &E::dailyReward2},
    {"daily_bonus_economy/d3", &E::dailyReward3},
    {"daily_bonus_economy/d4", &E::dailyReward4},
    {"daily_bonus_economy/friend", &E::dailyBonusPerFriend},
    {"dly_bn_v2/rv", &E::dailyBonusVideoRewards},
    {"rating_reward", &E::ratingReward},
    {"video_ad_reward", &E::videoAdReward},
    {"va_rew/np", &E::nonPurchaserVidReward},
    {"va_rew/otp", &E::oneTimePurchaserVidReward},
    {"va_rew/rp", &E::repeatPurchaserVidReward},
    {"d_s/pl", &E::difficultySettingPromptLevel},
    {"d_s/cd_hd", &E::difficultySettingHintDiscount},
    {"v_ad_rw_b", &E::videoAdRewardBonusCollect},
    {"ios_na_am", &E::noAdsStarterPackCoinAmount},
    {"android_na_am", &E::noAdsStarterPackCoinAmount},
    {"facebook_connect_bonus", &E::fbConnectBonus},
    {"extra_words_reward", &E::extraWordsReward},
    {"email_collect_reward", &E::emailCollectReward},
    {"email_collect_days", &E::emailCollectTimeoutDays},
    {"gt_pu", &E::subscriptionPromoPostDailyBonusLevel},
    {"fh_l", &E::freeHintPopupLevel},
    {"fh_db_l", &E::freeHintPostDailyBonus},
    {"ac_l", &E::adsControlPopupLevel},
    {"acb_mx", &E::adsControlButtonLevelMax},
    {"ec_l", &E::emailCollectPopupLevel},
    {"fr_in/enable", &E::fInviterEnabled},
    {"fr_in/FI L C", &E::fInviterLevelComplete},
    {"fr_in/FI C R", &E::fInviterCoinsReward},
    {"fr_in/FI FTUX", &E::fInviterFTUX},
    {"fr_in/Rcmd Lvl", &E::recLevel},
    {"fr_in/RF Itv", &E::recInterval},
    {"fr_in/RF Lmt", &E::recLimit},
    {"fr_in/RF Dl", &E::recDelay},
    {"hint_tutorial_level", &E::hintTutorialLevel},
    {"erw_v2/bc", &E::extraReqBeginningChapter},
    {"erw_v2/def", &E::extraReqDefaultLevelsPerChapter},
    {"erw_v2/inc", &E::extraReqIncrement},
    {"erw_v2/max", &E::extraReqMaxLevelsPerChapter},
    {"erw_v2/hpc/nb", &E::extraReqHintsPerChBuyNone},
    {"erw_v2/hpc/1tb", &E::extraReqHintsPerChBuyFirst},
    {"erw_v2/hpc/rb", &E::extraReqHintsPerChBuyRepeat},
    {"erw_v2/qpl", &E::extraReqQuantityPerLevel},
    {"erw_v2/pp_lvl", &E::extraReqPostPurchaseLvl},
    {"hp_t_l", &E::hintPickerTutorialLevel},
    {"hp_u_l", &E::hintPickerUnlockLevel},
    {"mh_t_l", &E::hintMegaTutorialLevel},
    {"hd_s", &E::hintDiscountSizePercent},
    {"cc_rf", &E::hintDiscountChapterFreq},
    {"cc_r", &E::hintDiscountChapterMinutes},
    {"dr_d4", &E::hintDiscountDailyBonusMinutes},
    {"ac_om", &E::alphabetOneMoreCost},
    {"m_g/u_l", &E::mysteryGiftUnlockLevel},
    {"m_g/f_l_i", &E::mysteryGiftFlyoutLevelInterval},
    {"m_g/r", &E::mysteryGiftReward},
    {"dl_str", &E::levelGenStartLevel},
    {"l_u_l", &E::leaguesUnlockLevel},
    {"level_generation/plv_dnrwb", &E::plvDesiredNumReqWordsBase},
    {"level_generation/plv_dnrwi", &E::plvDesiredNumReqWordsIncrement},
    {"level_generation/plv_dnrwm", &E::plvDesiredNumReqWordsMax},
    {"level_generation/plv_mxew", &E::plvMaxExtraWords},
    {"level_generation/plv_ch_nb", &E::plvHintsPerChBuyNone},
    {"level_generation/plv_ch_ftb", &E::plvHintsPerChBuyFirst},
    {"level_generation/plv_ch_rb", &E::plvHintsPerChBuyRepeat},
    {"level_generation/plv_rwd", Steps<float>{&E::plvReqWordDeviations}},
    {"level_generation/plv_ewc", Steps<int>{&E::plvExtraWordCounts}},
    {"level_generation/plv_nwl", Steps<int>{&E::plvNumWordLengths}},
    {"level_generation/plv_dwlb", &E::plvDesiredWordLengthBase},
    {"level_generation/plv_dwli", &E::plvDesiredWordLengthIncrement},
    {"level_generation/plv_lai", &E::plvLettersArrayIncrement},
    {"level_generation/plv_wlm", &E::plvWordLengthMax},
    {"level_generation/plv_nlm", &E::plvNumLettersMax},
    {"level_generation/plv_glb", &E::plvGivenLettersBase},
    {"level_generation/plv_gld", &E::plvGivenLettersDecrement},
    {"level_generation/plv_glm", &E::plvGivenLettersMin},
    {"level_generation/plv_wld", Steps<float>{&E::plvWordLengthDeviations}},
    {"level_generation/plv_la", Steps<int>{&E::plvLettersArray}},
    {"r_lwm", &E::remLevelWordMax},
    {"r_wrp", &E::remWordRemovalPercentage},
    {"cso_p1", &E::coinStorePack1Override},
    {"dc_gac", &E::dcGuessAgainCost},
    {"plop/ow/rv", &E::postLevelRewardedVideoFreq},
    {"plop/ow/ct", &E::postLevelCollectionTileFreq},
    {"plop/ow/ac", &E::postLevelAdsControlFreq},
    {"plop/ac/dur", &E::postLevelAdsControlDuration},
    {"plop/ac/lvl", &E::postLevelAdsControlMinLvl},
    {"pl_l", &E::postLevelRewardedVideoLevel},
    {"pl_mn", &E::postLevelRewardedVideoMinLevels},
    {"pl_mx", &E::postLevelRewardedVideoMaxLevels},
    {"5_star_review_delay", &WGReviewManager::reviewFiveStarDelay},
    {"str_unlck", &E::starUnlockLevel},
    {"fflll", &E::finalForcedLetterLayoutLevel},
    {"spl", &E::storyPopupLevel},
    {"nf_un_lvl", &E::notificationPromptUnlockLevel},
    {"nf_un_intvl", &E::notificationUnlockInterval},
    {"nf_un_aprn", &E::notificationUnlockAppearances},
    {"ack/cc_rew", &E::abCompleteCollectionReward},
    {"ack/lpt_min", &E::abMinLevelsPerTile},
    {"ack/lpt_max", &E::abMaxLevelsPerTile},
    {"ack/t_r_frq", &E::abPostLevelTileFreqModulo},
    {"ack/lvl", &E::abUnlockLevel},
    {"ack/rd_cst", &E::abRedrawCoinCost},
    {"bgw/c", &E::bonusGameWheelAwardCoins},
    {"bgw/gc", &E::bonusGameWheelAwardGoldenCurrency},
    {"bgw/f", &E::bonusGameWheelAwardPetFood},
    {"bgw/p", &E::bonusGameWheelAwardPetPotions},
    {"s_p/en", &E::starterPackEnabled},
    {"s_p/lvl", &E::starterPackLevel},
    {"lws", &E::levelSkipEnabled},
    {"eul", &E::eventsUnlockLevel},
    {"fht/fl", &E::freeHintFinalLevel},
    {"fht/st", &E::freeHintInitialTooltip},
    {"fht/et", &E::freeHintEndingTooltip},
    {"s_h/hpl", &E::spHintsPerLevel},
    {"s_h/sl", &E::spHintStartLevel},
    {"s_h/el", &E::spHintEndLevel},
    {"s_h/hc", &E::spHintConstant},
    {"hm_ft", &E::hintMeterFreeHints},
    {"db_ftux/lvl", &E::dbFtuxLevel},
    {"db_ftux/cr", &E::dbFtuxCr},
    {"wiq/b_iq", &E::wiqBaseIQ},
    {"wiq/nw/bp", &E::wiqBaseNewWordPoint},
    {"wiq/nw/lp", &E::wiqLetterPoint},
    {"wiq/nw/mult", &E::wiqNewWordMultiplier},
    {"wiq/lc/min_bcp", &E::wiqBaseClearPointsMin},
    {"wiq/lc/max_bcp", &E::wiqBaseClearPointsMax},
    {"wiq/lc/h_c", &E::wiqHighestComplexity},
    {"wiq/lc/max_acp", &E::wiqMaxAdditionalClearPoints},
    {"h_s/store", &E::storeButtonDisplayLevel},
    {"h_s/fr_in", &E::friendInvButtonDisplayLevel},
    {"h_s/alph", &E::alphButtonDisplayLevel},
    {"h_s/iq", &E::iqButtonDisplayLevel},
    {"h_s/d_c", &E::dcButtonDisplayLevel},
    {"h_s/leag", &E::leaguesButtonDisplayLevel},
    {"h_s/lib", &E::libraryButtonDisplayLevel},
    {"h_s/cat", &E::categoriesButtonDisplayLevel},
    {"h_s/event", &E::eventButtonDisplayLevel},
    {"cs/fo/min_p", &FeaturedOfferManager::minimumPurchases},
    {"cs/fo/p_pct", &FeaturedOfferManager::purchasePercent},
    {"cs/fo/bc_pct", &FeaturedOfferManager::bonusCoinsPercent},
    {"cs/fo/pp_del", &FeaturedOfferManager::postPurchaseDelayDays},
    {"cs/99_lsl", &E::lifetime099SpendLimit},
    {"ft_e", &E::ftuxTutorialEnabled},
    {"cat/lvl", &E::categoryUnlockLevel},
    {"cat/sld", &E::categoryShowLevelsDisplay},
    {"cat/g", &E::categoryCompletionGoal},
    {"cat/gi", &E::categoryCompletionCountIncrease},
    {"cat/gm", &E::categoryCompletionGoalMax},
    {"cat/lmw", &E::categoryMaxRequiredWords},
    {"cat/cr", &E::categoryChapterReward},
    {"wd_fl", &E::definitionFtuxLevel},
    {"gcp_ftux", &E::goldenPearFtuxLevel},
    {"nutul", &E::newUserTaskUnlock},
    {"go_mu/en", &E::gmEnabled},
    {"go_mu/mult_def", &E::gmDefaultMultiplier},
    {"go_mu/init_cost", &E::gmDefaultMultiplierCost},
    {"go_mu/mult_inc", &E::gmMultiplierIncrement},
    {"go_mu/gr_pow_co", &E::gmCostIncrementCoefficient},
    {"go_mu/mult_max", &E::gmMaxGoldenMultiplier},
    {"el_ll", &E::maxLevelEasyLetters},
    {"caf/lvl", &E::cafUnlockLevel},
    {"caf/f_s", &E::cafFrequencyShown},
    {"caf/rew/c", &E::cafRewardCoins},
};

// These are top-level keys, so an object such as "va_rew" or "plop" is replaced as a whole. Table
// paths below it, such as "va_rew/np", then look into the segment's object.
const char* const segmentedKeys[] = {"va_rew", "fh_l", "fh_db_l", "ac_l", "plop", "pl_l", "pl_mn", "pl_mx"};

// Turns a knob into a T without telling whether that worked. Code that has to keep the earlier
// value on bad input must call Parse itself and check its answer, as the Read for Bounded does.
template <class T>
T Parsed(const Json& value) {
  // Starting from T{} keeps a number from being read uninitialised, since the answer of Parse is
  // not looked at.
  T result{};
  Parse(value, result);
  return result;
}

// Serves the single values. For a vector<int> the plain overload below is the better match, so
// lists do not end up here.
template <class T>
void Take(const Json& value, T& target) {
  target = Parsed<T>(value);
}

// Awards are drawn from these lists, so that none may be empty.
void Take(const Json& value, std::vector<int>& target) {
  // A missing, empty or wrongly typed list leaves the earlier awards in place.
  if (value.Count() == 0 || !value.IsArray()) return;
  // The old list goes completely: [5, 10] in place of {1, 2, 3} gives {5, 10}, where TakeSteps
  // would keep the 3.
  target.clear();
  for (const Json& item : value.Items()) target.push_back(Parsed<int>(item));
}

// Lays the server's steps over the first ones and keeps the rest: [7, 8] over {1, 2, 3, 4} gives
// {7, 8, 3, 4}. The target keeps its length, so code that indexes it by step goes on working.
template <class Number>
void TakeSteps(const Json& value, std::vector<Number>& target) {
  Json list = value;
  // The list may also come as a text that holds JSON. A text that does not parse changes nothing.
  if (value.IsText() && !Json::Parse(value.AsText(), list)) return;
  // With four steps in the target, a list of five is refused whole, because the loop below would
  // write past the end of the copy.
  if (!list.IsArray() || list.Count() > target.size()) return;
  // The work is done on a copy, so that an item that fails halfway leaves the target untouched
  // instead of half new.
  std::vector<Number> steps = target;
  for (size_t i = 0; i < list.Count(); i++)
    if (!Parse(list[i], steps[i])) return;
  target = std::move(steps);
}

// Visitor for Value, with one overload for each way of storing a knob. It holds references, so it
// must not outlive the std::visit call it is made for.
struct Reader {
  const Json& value;
  GameEcon& econ;

  // Takes the pointers to members; T comes from the member's type and decides which Take and which
  // Parse are used.
  template <class T>
  void operator()(T GameEcon::*member) const {
    Take(value, econ.*member);
  }
  // Steps is a struct and not a pointer to a member, so the overload above cannot catch it.
  template <class Number>
  void operator()(Steps<Number> steps) const {
    TakeSteps(value, econ.*steps.list);
  }
  // Writes through the pointer into another feature's static, leaving econ alone.
  void operator()(int* ofAnotherFeature) const { Take(value, *ofAnotherFeature); }
};

// Applies a table to a section. A path that leads to nothing is skipped, so its member keeps what
// it had, be it a default or the value of an earlier read.
void Read(std::span<const KnobOfMember> table, const Json& section, GameEcon& econ) {
  for (const KnobOfMember& knob : table)
    if (const Json& value = Find(section, knob.path); !value.IsNull()) std::visit(Reader{value, econ}, knob.value);
}

// Each player gets the values of their segment.
Json Segmented(const Json& section) {
  // The segment's values are set on a new object made from the section's members, so that the
  // section kept in knobsConfig still holds what the server sent and can be segmented afresh at
  // the next read.
  Json own = Json::Object(section.Members());
  // The lookup goes to the section as it came, not to the copy being changed. A key without a
  // value for this segment keeps the server's general one.
  for (const char* key : segmentedKeys)
    if (Json value = AdSegmentation::GetSegementedConfig(key, section); !value.IsNull()) own.Set(key, value);
  return own;
}

// A price below 0 would pay the buyer, and a period of no length would never pass.
struct Bounded {
  // The path is looked up in the section given to Read, value refers to the static to be set, and
  // least is the smallest number accepted, itself included.
  const char* path;
  int& value;
  int least;
};
// Sets a target if its knob parses and reaches the limit, and otherwise leaves it alone. With a
// least of 1, a told 0 is ignored and 1 is taken; with a least of 0, a free price passes and -5
// does not. The list's elements are const, but value is a reference, so the assignment still
// reaches the static behind it.
void Read(std::initializer_list<Bounded> knobs, const Json& section) {
  for (auto& [path, value, least] : knobs)
    if (int told; Parse(Find(section, path), told) && told >= least) value = told;
}

// Costs and amounts may go down to 0, while the two lengths in hours need at least 1.
void ReadPets(const Json& pets) {
  Read({{"f_cst", QLRPetsEcon::feedCost, 0},
        {"f_dur", QLRPetsEcon::fedDurationHours, 1},
        {"pep_rqw", QLRPetsEcon::potionsEarnedPerRequiredWord, 0},
        {"db_fa", QLRPetsEcon::dailyBonusFoodAmount, 0},
        {"db_ft", QLRPetsEcon::dailyBonusFoodTimerHours, 1}},
       pets);
}

// Reads the library's prices, its refresh time and the product choices for books. The choices must
// stay last, since a bad entry among them ends the whole method.
void ReadLibrary(const Json& library) {
  ChapterBookLogic::ReadFromKnobs(JsonDictionary(library));
  auto& books = TheLibraryLogic::bookEcon;
  Read({{"ccb", TheLibraryLogic::categoryCompleteLibraryBonus, 0},
        {"rf_hrs", TheLibraryLogic::purchasableBookRefreshTimeHours, 1},
        {"bpk/5bp_gc", TheLibraryLogic::bookPackGemCost, 0},
        {"bp/c", books[BookRarity::Common].goldenPearCost, 0},
        {"bp/u", books[BookRarity::Uncommon].goldenPearCost, 0},
        {"bp/r", books[BookRarity::Rare].goldenPearCost, 0},
        {"bp/s", books[BookRarity::SuperRare].goldenPearCost, 0}},
       library);

  // The choices are gathered here first and moved into BookList together, so that it does not get
  // a partly read list.
  std::vector<std::vector<std::string>> options;
  for (const Json& book : library["b_s"].Items()) {
    // One empty or wrongly typed book rejects the whole list: of [["a", "b"], []] not even the
    // first entry is used. Leaving out just the bad one would shift the positions of those after
    // it.
    if (book.Count() == 0 || !book.IsArray()) return;
    auto& skus = options.emplace_back();
    for (const Json& sku : book.Items()) skus.push_back(sku.ToText());
  }
  // Without any entries the earlier choices stay.
  if (!options.empty()) BookList::bookOptionsSkus = std::move(options);
}

// Switches the feature and sets the time limits of seasonal packs. Unlike the books above, packs
// stand on their own here: a bad one is passed over and the next is still read.
void ReadCategories(const Json& categories) {
  // A missing switch must not count as false, so the flag is touched just when the knob is there.
  if (const Json& enabled = categories["en"]; !enabled.IsNull())
    CategoryPacksManager::featureAvailable = Parsed<bool>(enabled);
  for (const Json& pack : categories["ltc"].Items()) {
    int id = 0;
    DateTime start;
    float days = 0;
    // The id, the start and the duration must all parse; a pack with two of the three gets no time
    // limit.
    bool whole =
        Parse(pack["id"], id) && DateTime::Parse(pack["start_date"].ToText(), start) && Parse(pack["duration"], days);
    // The pointer is null both for an incomplete entry and for an id that finds no pack, and
    // either way the entry is skipped.
    if (CategoryPackInfo* seasonal = whole ? CategoryPackInfo::Find(id) : nullptr)
      seasonal->SetTimeLimited(start, days);
  }
}

// These two need converting from hours and from days into a TimeSpan, so they cannot stand in the
// table with the section's other knobs. If one does not parse, its earlier span stays.
void ReadStarterPack(const Json& pack, GameEcon& econ) {
  if (int hours; Parse(pack["t"], hours)) econ.starterPackTimeSpan = TimeSpan::FromHours(hours);
  if (int days; Parse(pack["wd"], days)) econ.starterPackWaterfallDelay = TimeSpan::FromDays(days);
}

// A tier that is there already stays as it is.
void ReadBonusTiers(const Json& tiers, GameEcon& econ) {
  // A tier's key is its position in the array. Skipped entries still count: with an object at 0, a
  // number at 1 and an object at 2, the tiers read are 0 and 2.
  if (!tiers.IsArray()) return;
  for (int i = 0; i < static_cast<int>(tiers.Count()); i++) {
    // The check has to come before the operator[] below, which creates the tier. It also means
    // that a second read adds missing tiers but does not update those from the first.
    if (!tiers[i].IsObject() || econ.dailyBonusTiers.contains(i)) continue;
    econ.dailyBonusTiers[i].Decode(tiers[i], TemplateModel::Server);
  }
}

// Values that are lists or objects themselves.
void ReadLists(const Json& section, GameEcon& econ) {
  // Absent and wrong differ for these two: without the key the old value stays, while a key with
  // the wrong type sets it to null.
  if (section.Has("ac_rwt")) econ.alphabetRewards = section["ac_rwt"].IsArray() ? section["ac_rwt"] : nullptr;
  if (section.Has("ags")) econ.goalsHashes = section["ags"].IsObject() ? section["ags"] : nullptr;
  // Here an empty or wrongly typed object is ignored instead, and the earlier levels remain.
  if (const Json& levels = section["mg_ulk_lvls"]; levels.IsObject() && levels.Count() > 0)
    econ.minigameUnlockLevels = levels;

  // An empty array is a valid answer and clears the list. Items that do not parse are left out,
  // and the others keep their order.
  if (const Json& hardLevels = section["h_d_l"]; hardLevels.IsArray()) {
    econ.qlrHardLevels.clear();
    for (const Json& item : hardLevels.Items())
      if (int level; Parse(item, level)) econ.qlrHardLevels.push_back(level);
  }

  // Scores of -1 and below are dropped: [10, -1, 25.5] gives {10, 25.5}. If none is left, the
  // earlier milestones stay.
  std::vector<float> milestones;
  for (const Json& item : section["wiq"]["m_t"].Items())
    if (float score = Parsed<float>(item); score > -1) milestones.push_back(score);
  if (!milestones.empty()) econ.wiqMilestones = std::move(milestones);
}
}  // namespace

// Brings the economy and the features fed from it up to the latest knobs. The table comes first
// and the special readers follow on the same segmented section. What the server no longer sends
// keeps its last value and does not return to a default.
void GameEcon::ReadFromKnobs() {
  const KnobsModel& model = App::Storage().GetKnobs();
  // An empty section leaves the one before.
  if (JsonDictionary told = model.GetWordGameplayKnobs(); told.GetData().Count() > 0) knobsConfig = told;
  // A section with fewer than two members counts as not found. Leaving here keeps the whole
  // economy as it is, and the other section is not refreshed either.
  if (knobsConfig.GetData().Count() < 2) {
    Log::Warning("App.getGameEcon.ReadFromKnobs: Knobs Not Found! This should never be the case!");
    return;
  }
  if (JsonDictionary told = model.GetGameplayKnobs(); told.GetData().Count() > 0) otherKnobsConfig = told;

  Json section = Segmented(knobsConfig.GetData());
  // The two limits arrive as separate knobs, so one may come without the other. Held at 2 and 5, a
  // lone new minimum of 8 would leave no valid range; both then go back to 2 and 5.
  std::pair levelsPerTile(abMinLevelsPerTile, abMaxLevelsPerTile);
  Read(knobs, section, *this);
  if (abMinLevelsPerTile > abMaxLevelsPerTile) std::tie(abMinLevelsPerTile, abMaxLevelsPerTile) = levelsPerTile;
  // Works on the segmented copy as well, so that knobs declared elsewhere see the same values as
  // the table.
  AnyKnob::ReadAll(section);
  ReadLists(section, *this);
  ReadBonusTiers(section["dly_bn_v2"]["cbt"], *this);
  ReadStarterPack(section["s_p"], *this);
  ReadLibrary(section["tl"]);
  ReadCategories(section["cat"]);
  ReadPets(section["pets"]);
  // Anything but an object is not passed on.
  if (section["lt_sb"].IsObject()) LimitedTimeBundlesManager::DigestBundleKnobs(section["lt_sb"]);

  // The league multipliers come from the other section, which has not been through Segmented.
  const Json multipliers = otherKnobsConfig.GetData()["c_m"];
  // A scale of 0 or less is ignored and the earlier one stays.
  if (int scale = multipliers["c_s"].AsInt(); scale > 0) LeaguesEconomy::multiplierCostScale = scale;
  LeaguesEconomy::UpdateMultiplierOptions(multipliers["m_io"]);
}
