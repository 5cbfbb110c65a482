/*
 * Runs the mode in which the player plays the levels of a pack, and keeps what was bought,
 * finished and seen. OpenAndPlayPack sets the current pack and loads the game scene;
 * OnLevelComplete counts the level and queues the next one. The queued flag links the two scene
 * events: unloading a level without it ends the mode, and loading the next scene clears it.
 * Progress belongs to the player's properties, while the order of the words and the packs already
 * seen are stored on their own.
 */
#include "levels/packs/CategoryPacksManager.h"

#include <numeric>

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "engine/values/Random.h"
#include "levels/LevelScene.h"
#include "levels/packs/CategoryPackWords.h"
#include "player/Player.h"
#include "tracking/AmplitudePluginHelper.h"

namespace {
constexpr int chaptersPerPack = 5;
constexpr Stored<int> discovered{"catpak_discovered"};  // a bit for each pack that the player has seen
constexpr const char* ordersKey = "catpak_paklvlseq";   // by pack, the places of its words in the order of its levels

// The levels completed, by pack. An entry of 0 or more means that the pack is owned, so reading
// with [] would give a pack away; the queries use find.
std::map<int, int>& Progress() { return App::Player().Properties().categoryPacksProgress; }

int OrCurrent(int packId) {
  return packId == CategoryPacksManager::noPack ? CategoryPacksManager::CurrentPackId() : packId;
}

// For 3 words this may be [2, 0, 1]. Each place occurs once, so no word comes twice in a pack.
Json Shuffled(size_t count) {
  std::vector<int> places(count);
  std::iota(places.begin(), places.end(), 0);
  Random::Shared().Shuffle(places);
  return Json::Array({places.begin(), places.end()});
}
}  // namespace

void CategoryPacksManager::InitMonoSingleton() {
  Scenes::loaded.Add(this, &CategoryPacksManager::OnSceneLoaded);
  Scenes::unloaded.Add(this, &CategoryPacksManager::OnSceneUnloaded);
}

bool CategoryPacksManager::IsAvailable() { return featureAvailable && App::Title().SupportsCategoryLevelPacks(); }

void CategoryPacksManager::OpenAndPlayPack(int packId) {
  if (!IsAvailable() || !CategoryPackInfo::Find(packId) || App::Title().IsLoadingScene()) return;
  LevelScene::PlayDaily(false);
  currentPack = packId;
  // Set before the scene is loaded, because OnSceneUnloaded would otherwise take the change from a
  // running level for leaving the pack.
  categoryLevelQueued = true;
  App::Title().LoadScene(SceneType::Game, false);
}

// Who leaves a level in the middle, for whatever other level, has left the pack.
void CategoryPacksManager::OnSceneUnloaded(Scene& scene) {
  bool wasLevel = App::Title().GetSceneTypeFromSceneName(scene.name) == SceneType::Game;
  // A daily level that comes next ends the mode even when a level of the pack is queued.
  if (wasLevel && (!categoryLevelQueued || LevelScene::playsDailyNext)) ExitMode();
}

// A feature that was switched off ends here, not in the middle of a level.
void CategoryPacksManager::OnSceneLoaded(Scene& scene, Scenes::Mode mode) {
  // A scene loaded in another mode does not replace the level, so nothing changes.
  if (mode != Scenes::Mode::Single) return;
  if (!IsAvailable() || App::Title().GetSceneTypeFromSceneName(scene.name) != SceneType::Game) ExitMode();
  // Both flags describe the step into this scene. From here on, only a completed level queues
  // another.
  isChapterCompleted = categoryLevelQueued = false;
}

bool CategoryPacksManager::IsPackOwned(int packId) {
  auto progress = Progress().find(packId);
  return progress != Progress().end() && progress->second >= 0;
}

int CategoryPacksManager::GetPackProgress(int packId) {
  auto progress = Progress().find(OrCurrent(packId));
  // Gives 0 for a pack that is not owned as well; ask IsPackOwned to tell the two apart.
  return progress == Progress().end() ? 0 : progress->second;
}

int CategoryPacksManager::GetPackSize(int packId) {
  return static_cast<int>(CategoryPackWords::Of(OrCurrent(packId)).size());
}

bool CategoryPacksManager::IsPackCompleted(int packId) {
  packId = OrCurrent(packId);
  return IsPackOwned(packId) && GetPackProgress(packId) >= GetPackSize(packId);
}

// The progress picks a place in the stored order, and that place picks the word: after 2 completed
// levels, the order [4, 0, 3, 1, 2] gives words[3]. The order is drawn when first needed and then
// kept, so a level has the same word each time it is asked for.
std::string CategoryPacksManager::GetWordFromPack(int packId) {
  packId = OrCurrent(packId);
  const CategoryPackWords::Bank& words = CategoryPackWords::Of(packId);
  auto level = static_cast<size_t>(std::max(0, GetPackProgress(packId)));
  // No word is left once the pack is finished, and an unknown pack has none at all.
  if (level >= words.size()) return {};

  Json orders;
  Json::Parse(Store::GetText(ordersKey), orders);
  std::string key = std::to_string(packId);
  // A missing place is -1, which becomes a huge number here and so fails the range check below.
  auto place = [&] { return static_cast<size_t>(orders[key][level].AsInt(-1)); };
  // Another version of the game may have had more words, or fewer.
  if (orders[key].Count() < words.size() || place() >= words.size()) {
    // Only this pack's order is replaced; those of other packs stay as they were.
    if (!orders.IsObject()) orders = Json::Object();
    orders.Set(key, Shuffled(words.size()));
    Store::SetText(ordersKey, orders.Write());
  }
  return words[place()];
}

Decimal CategoryPacksManager::GetPackUnlockCost(int packId) {
  const CategoryPackInfo* pack = CategoryPackInfo::Find(packId);
  // An id that is not in the catalogue costs 2000.
  return pack ? pack->cost : 2000;
}

// Analytics asks in the middle of the payment which pack it is for.
bool CategoryPacksManager::PurchasePack(int packId) {
  packNewlyPurchased = packId;
  const Decimal cost = GetPackUnlockCost(packId);
  bool paid = CurrencyController::DebitBalance(cost, "Category Level Pack");
  if (paid) {
    // Two devices may buy the same one.
    App::Player().NotePaid("pack " + std::to_string(packId) + " bought", Json::Object({{"credits", (-cost).ToText()}}));
    int& progress = Progress()[packId];
    // A new entry starts at 0 and a negative one is raised to it. Progress that is already there
    // is kept.
    progress = std::max(0, progress);
    App::Player().SaveState();
  } else {
    packNewlyPurchased = noPack;
  }
  // Runs after a failed payment too, so listeners have to look at the first argument.
  onPackPurchaseComplete.Run(paid, packId);
  return paid;
}

void CategoryPacksManager::OnLevelComplete() {
  if (!IsPlaying()) return;
  int& progress = Progress()[currentPack];
  int before = progress;
  // Stops at the size of the pack, so replaying a finished pack adds nothing and completes no
  // chapter.
  progress = std::min(before + 1, GetPackSize());
  // Integer division: with 20 levels in a chapter, going from 19 to 20 changes 0 into 1, while 20
  // to 21 stays at 1.
  isChapterCompleted = before / levelsPerChapter < progress / levelsPerChapter;
  packNewlyCompleted = IsPackCompleted() ? currentPack : noPack;
  // Lets the mode survive the unloading of this level.
  categoryLevelQueued = true;
  App::Player().SaveState();
}

bool CategoryPacksManager::IsCurrentLevelLastWithinChapter() {
  return currentPack != noPack && (GetPackProgress() + 1) % levelsPerChapter == 0;
}

int CategoryPacksManager::GetCurrentChapter() {
  // Counted from 0. A finished pack would come out one past the end, so it is held at the last
  // chapter.
  return std::clamp(GetPackProgress() / levelsPerChapter, 0, chaptersPerPack - 1);
}

void CategoryPacksManager::HackSetPackLastLevelOfChapterProgress() {
  // With 20 levels in a chapter, any progress from 20 to 39 becomes 39, so the next level is the
  // last of its chapter.
  if (currentPack != noPack) Progress()[currentPack] = (GetCurrentChapter() + 1) * levelsPerChapter - 1;
}

bool CategoryPacksManager::IsPackNewlyDiscovered(const CategoryPackInfo& pack) {
  // The shift comes before the mask: pack 3 is tested with bit 8.
  return pack.IsAvailable() && !IsPackOwned(pack.packId) && !(discovered & 1 << pack.packId);
}

bool CategoryPacksManager::HasNewlyDiscoveredPacks() {
  return std::ranges::any_of(CategoryPackInfo::All(), IsPackNewlyDiscovered);
}

void CategoryPacksManager::SetPackDiscovered(int packId) { discovered = discovered | 1 << packId; }

void CategoryPacksManager::BeginDiscoveries() {
  // Runs only while no pack is marked. It marks those available now, so that only packs that open
  // later count as new.
  if (discovered != 0) return;
  for (const CategoryPackInfo& pack : CategoryPackInfo::All())
    if (pack.IsAvailable()) SetPackDiscovered(pack.packId);
}

int CategoryPacksManager::TotalCompletedPacks() {
  // Goes through the entries of the progress only, as a pack without one cannot be completed.
  return static_cast<int>(std::ranges::count_if(Progress(), [](auto& pack) { return IsPackCompleted(pack.first); }));
}

int CategoryPacksManager::TotalPurchasedPacks() {
  return static_cast<int>(std::ranges::count_if(Progress(), [](auto& pack) { return pack.second >= 0; }));
}

static const UserProperties packFigures([](Json& player) {
  // Titles without packs leave both figures out instead of sending zeros.
  if (!App::Title().SupportsCategoryLevelPacks()) return;
  player.Set("Total Categories Complete", CategoryPacksManager::TotalCompletedPacks());
  player.Set("Total Categories Purchased", CategoryPacksManager::TotalPurchasedPacks());
});

REGISTER(CategoryPacksManager, Component);
