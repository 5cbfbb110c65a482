#include "core/titles/MetaGameBehavior.h"

#include "books/library/TheLibraryLogic.h"
#include "collections/letters/Alphabet2Manager.h"
#include "collections/pets/QLRPetsManager.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/themes/ThemesHandler.h"
#include "daily/WGDailyChallengeManager.h"
#include "daily/bonus/WGDailyBonusManager.h"
#include "economy/GameEcon.h"
#include "economy/purchases/PurchaseModel.h"
#include "engine/values/EnumNames.h"
#include "events/WordGameEventsController.h"
#include "levels/ChapterBookLogic.h"
#include "levels/LevelScene.h"
#include "levels/packs/CategoryPacksManager.h"
#include "menus/complete/LevelCompletePopup.h"
#include "offers/WGSubscriptionManager.h"
#include "player/Player.h"
#include "services/adverts/AdsManager.h"
#include "services/adverts/AdsUIController.h"
#include "social/accounts/RestoreProgressManager.h"
#include "social/leagues/LeaguesManager.h"
#include "tracking/TrackerManager.h"
#include "ui/CUtils.h"
#include "ui/Localization.h"
#include "ui/windows/DuePopup.h"
#include "ui/windows/WindowManager.h"

namespace {
std::string TitleName() { return std::string(EnumNames::Of(App::Game())); }

SceneObject* ObjectOf(Component* window) { return window ? window->object : nullptr; }

// For windows that belong to the lobby and to levels, whatever stands before them.
Component* ShowInWordGame(std::string_view windowClass, bool showNext = false) {
  WindowManager* manager = WindowManager::Find("WGWindowManager");
  return manager ? manager->ShowPaneMonolith(windowClass, showNext) : nullptr;
}
}  // namespace

bool MetaGameBehavior::GemsUnlocked() const { return ChapterBookLogic::GetCurrentCumulativeChapter() > 1; }
bool MetaGameBehavior::QLRPetsUnlocked() const { return QLRPetsManager::IsFeatureUnlocked(); }
DateTime MetaGameBehavior::AdsCooldownEnd() const { return AdsManager::AdsCooldownEnd(); }
int MetaGameBehavior::NonClickerThreshold() const { return AdsManager::GetNonClickerThreshold(); }
float MetaGameBehavior::PearMultiplier() const { return WGSubscriptionManager::GetPointMultiplier(); }
int MetaGameBehavior::ExtraPears(int pears) const { return WGSubscriptionManager::GetAdditionalPoints(pears); }
bool MetaGameBehavior::InEventLevel() const { return WordGameEventsController::InEventLevel(); }
bool MetaGameBehavior::PlaysEventMode() const { return WordGameEventsController::ActivelyPlayingEventGameMode(); }
bool MetaGameBehavior::InDailyChallenge() const { return LevelScene::isDaily; }
bool MetaGameBehavior::HasDailyChallenge() const { return WGDailyChallengeManager::IsInThisGame(); }
bool MetaGameBehavior::DailyChallengeWaits() const {
  return WGDailyChallengeManager::FeatureAvailable() && !WGDailyChallengeManager::CurrentChallengeComplete();
}
bool MetaGameBehavior::DailyBonusWaits() const { return WGDailyBonusManager::CheckAvailable(); }
bool MetaGameBehavior::HasPreviousProgression() const { return RestoreProgressManager::HasPreviousProgression(); }
const std::string& MetaGameBehavior::HeadingFormat() const { return App::GetGameEcon().TitleFormat(); }
void MetaGameBehavior::ShowLevelComplete() { LevelCompletePopup::Open(); }

int MetaGameBehavior::PacksForReward(int wanted) const {
  const GameEcon& econ = App::GetGameEcon();
  return std::max(econ.categoryCompletionGoal, std::min(wanted, econ.categoryCompletionGoalMax));
}

Decimal MetaGameBehavior::HintDiscount() const {
  if (!SupportsPets()) return 0;
  return Decimal(QLRPetsManager::GetLevelCurveModifier(QLRPetsPassiveAbility::DECREASE_HINT_COST));
}

std::string MetaGameBehavior::GetSceneNameFromSceneType(SceneType type) const {
  static const std::map<SceneType, std::string> names = {
      {SceneType::Lobby, "LaunchScene"},
      {SceneType::Game, "Game"},
      {SceneType::Minigame, "minigame_framework"},
      {SceneType::Leagues, "Leagues"},
      {SceneType::Store, "GameStoreScene"},
      {SceneType::Library, "TheLibraryScene"},
      {SceneType::CategoryPacks, "CategoryPacksScene"},
      {SceneType::Pets, "QLRPetsScene"},
  };
  auto name = names.find(type);
  return name == names.end() ? std::string(EnumNames::Of(type)) : name->second;
}

// The first part found decides: the store's scene also has "Game" in its name.
SceneType MetaGameBehavior::GetSceneTypeFromSceneName(std::string_view name) const {
  constexpr std::pair<std::string_view, SceneType> parts[] = {
      {"Store", SceneType::Store},     {"Boot", SceneType::Bootstrap},
      {"Launch", SceneType::Lobby},    {"Mini", SceneType::Minigame},
      {"Game", SceneType::Game},       {"League", SceneType::Leagues},
      {"Library", SceneType::Library}, {"Category", SceneType::CategoryPacks},
      {"Pets", SceneType::Pets},
  };
  for (auto& [part, type] : parts)
    if (name.find(part) != name.npos) return type;
  return SceneType::Minigame;
}

SceneType MetaGameBehavior::GetActiveSceneType() const {
  Log::Error("Requesting scene type for " + TitleName() +
             " but behavior logic has not been set up, please overload this method for proper interactions");
  return SceneType::Minigame;
}

// Minigames look the same in every theme.
std::string MetaGameBehavior::GetThemedSceneName(SceneType type) const {
  std::string name = GetSceneNameFromSceneType(type);
  return type == SceneType::Minigame ? name : ThemesHandler::AddThemeName(name);
}

void MetaGameBehavior::LoadScene(SceneType type, bool immediate) {
  std::string name = GetThemedSceneName(type);
  if (immediate || type == SceneType::Minigame)
    CUtils::LoadSceneImmediate(name);
  else
    CUtils::FadeAndLoadScene(name);
}

void MetaGameBehavior::ReloadScene(bool fadeOut) { CUtils::ReloadScene(fadeOut); }

bool MetaGameBehavior::ArePopupsAllowedForSceneType(SceneType type) const {
  return type == SceneType::Lobby || type == SceneType::Game;
}

void MetaGameBehavior::OnClickHome() { Log::Error("no behavior set for OnClickHome in " + TitleName()); }

void MetaGameBehavior::WildWeekendOnContinue() {
  Log::Error("Continue wild weekend but no behavior has been declared");
}

bool MetaGameBehavior::IsLoadingScene() const { return CUtils::IsLoadingScene(); }

// The family of whatever scene lies on top comes first.
Component* MetaGameBehavior::ShowPaneMonolith(std::string_view windowClass, bool showNext) {
  if (DuePopup::isShowing) return ShowInWordGame(windowClass, showNext);
  for (std::string_view family :
       {"GameStoreWindowManager", "MinigamesWindowManager", "LeaguesWindowManager", "LibraryWindowManager",
        "CategoriesWindowManager", "QLRPetsWindowManager", "WGWindowManager"}) {
    WindowManager* manager = WindowManager::Find(family);
    if (manager && manager->CanShowWindows()) return manager->ShowPaneMonolith(windowClass, showNext);
  }
  Log::Error("MetaGameBehavior.ShowPaneMonolith" + std::string(windowClass) + " :No Window Manager Available!");
  return nullptr;
}

// A minigame has one family for all, in which the answer to a tap comes before what waits.
Component* MetaGameBehavior::ShowPaneFlyOut(std::string_view windowClass) {
  if (WindowManager* minigame = WindowManager::Find("MinigamesWindowManager"))
    return minigame->ShowPaneMonolith(windowClass, true);
  for (std::string_view family : {"LeaguesFlyoutManager", "WGFlyoutManager"})
    if (WindowManager* manager = WindowManager::Find(family)) return manager->ShowPaneMonolith(windowClass, false);
  Log::Error("MetaGameBehavior.ShowPaneFlyOut" + std::string(windowClass) + " :No Window Manager Available!");
  return nullptr;
}

SceneObject* MetaGameBehavior::OpenPauseMenu() { return ObjectOf(ShowPaneMonolith("WGMenuPopup", true)); }
SceneObject* MetaGameBehavior::OnLeaguesEntryButtonClicked() {
  return ObjectOf(ShowInWordGame("WGLeaguesBenefitsWindow"));
}
void MetaGameBehavior::ShowFTUXWindow() { ShowInWordGame("FTUXDemoWindow"); }

int MetaGameBehavior::PlayerLevel() const { return App::Player().level; }
void MetaGameBehavior::SetPlayerLevel(int level) {
  int before = std::exchange(App::Player().level, std::clamp(level, 1, Player::mostLevel));
  if (App::Player().level != before) NotificationCenter::PostNotification(nullptr, "OnLevelUp");
}

int MetaGameBehavior::GetHintsUsed() const {
  if (const LevelScene* level = LevelScene::Instance()) return level->HintsUsed();
  throw std::logic_error("GetHintsUsed is not implemented outside of a level");
}

void MetaGameBehavior::SaveLevelsFromChaptersCurrentGame(const Json&, const std::string&) {
  Log::Warning("Trying to save levels from chapter for current game but not behavior has been specified for this game");
}

void MetaGameBehavior::SaveAllLevelsForCurrentGame(const Json&) {
  Log::Error("No behavior set for SaveAllLevelsForCurrentGame in " + TitleName());
}

std::vector<PurchaseModel> MetaGameBehavior::FilterStoreCreditPacksPerGame(std::vector<PurchaseModel> packs) const {
  std::erase_if(packs, [](const PurchaseModel& pack) {
    return pack.salePrice == 1.99f || pack.salePrice == 29.99f || pack.salePrice == 74.99f;
  });
  return packs;
}

// Who leaves the store without having bought anything is offered coins for a video.
void MetaGameBehavior::DoStoreCloseVideoLogic(bool purchased) {
  if (purchased) return;
  TrackerPurchasePoints point = PurchaseProxy::CurrentPurchasePoint();
  if (AdsUIController* ads = AdsUIController::Instance()) ads->TryShowPromptVideo(point);
}

std::vector<Phrase> MetaGameBehavior::LeagueHints() const {
  return {Phrase{"league_loading_hint_1", "Earn Golden Pears by making word streaks"},
          Phrase{"league_loading_hint_2", "The top 2 clubs in a group move up in the League!"},
          Phrase{"league_loading_hint_3", "The bottom 4 clubs in a group move down in the League"},
          Phrase{"league_loading_hint_4", "Increase club level to increase maximum members"},
          Phrase{"league_loading_hint_5", "Join a club to earn rewards each week!"},
          Phrase{"league_loading_hint_6", "Each season lasts for one week"}};
}

bool MetaGameBehavior::CanShowLeaguesJoinLeagueButton(const Guild& club) const {
  const Guild* own = LeaguesManager::MyGuild();
  return !own || own->serverId != club.serverId;
}

std::string MetaGameBehavior::GetShareTextScreenShot() const {
  return Localization::Localize("share_word_game", "I found a new word game! {0}");
}
std::string MetaGameBehavior::GetUrlSharePrefix() const {
  Log::Error("URL share prefix has not been set, check other games behavior classes for explamples");
  return "Game Url Not Set";
}

std::string MetaGameBehavior::NotifImgUrlDailyBonus() const {
  return App::Configuration().gameConfig.dailyBonusNotificationImage;
}
std::string MetaGameBehavior::NotifImgUrlPostAd() const {
  return App::Configuration().gameConfig.postAdNotificationImage;
}

std::string MetaGameBehavior::GetCurrentLanguage() const {
  std::string language = SupportsSpanish() ? Localization::CurrentLanguage() : "";
  return language.empty() ? "en" : language;
}

void MetaGameBehavior::AddSessionEndProperties(Json& properties) const { TheLibraryLogic::TrackSessionEnd(properties); }

void MetaGameBehavior::TrackCreditsSpent(const Decimal& amount, const std::string& source,
                                         const Decimal& previousBalance, const Json& extraProperties) const {
  if (source == "Not Tracked") return;
  Json event = Json::Object({{"Source", source},
                             {"Coins Spent", amount},
                             {"Current Coins", App::Player().Credits()},
                             {"Previous Balance", previousBalance},
                             {"Current Lvl", GetLevelForTracking()},
                             {"Current Lvl Name", GetLevelNameForTracking()}});
  WordGameEventsController::AppendCoinsSpentProperties(event);
  if (DailyChallengeSupported()) event.Set("Daily Challenge", LevelScene::isDaily);
  if (SupportsCategoryLevelPacks()) event.Set("Categories", CategoryPacksManager::IsPlaying() ? "True" : "False");
  if (SupportsAlphabet() && Alphabet2Manager::IsAvailable())
    event.Set("Alphabet Tile Available ", !Alphabet2Manager::GetCurrentCollectionLetter().empty());
  if (SupportsCategoryLevelPacks() && source == "Category Level Pack")
    event.Set("Category Level Pack Purchased", CategoryPacksManager::PackNewlyPurchased());
  for (auto& [key, value] : extraProperties.Members())
    if (!event.Has(key)) event.Set(key, value);
  App::Tracker().Track("Coins Spent", event);
}

void MetaGameBehavior::TrackGemsSpent(int amount, const std::string& source, int previousBalance) const {
  if (source == "Not Tracked") return;
  App::Tracker().Track("Gems Spent", Json::Object({{"Source", source},
                                                   {"Gems Spent", amount},
                                                   {"Current Gems", App::Player().Gems()},
                                                   {"Previous Balance", previousBalance}}));
}
