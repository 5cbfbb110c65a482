#include "titles/critterly/play/CRVLevelRun.h"

#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/purchases/PurchaseProxy.h"
#include "engine/log/Log.h"
#include "engine/storage/Store.h"
#include "engine/values/EnumNames.h"
#include "titles/critterly/CRVGameEcon.h"
#include "titles/critterly/levels/CRVDataParser.h"
#include "titles/critterly/shelter/CRVShelter.h"
#include "titles/critterly/windows/CRVChapterRewardPopup.h"
#include "tracking/TrackerManager.h"

namespace Critterly {
namespace {
// Names; numbers count too, and what is no pet stays out.
std::vector<CritterType> ReadPets(const std::string& key) {
  std::vector<CritterType> pets;
  for (const std::string& told : Store::GetTexts(key)) {
    auto pet = EnumNames::Find<CritterType>(told);
    if (int number = 0; !pet && Strings::Parse(told, number)) pet = static_cast<CritterType>(number);
    if (pet && IsPet(*pet)) pets.push_back(*pet);
  }
  return pets;
}

void KeepPets(const std::string& key, const std::vector<CritterType>& pets) {
  std::vector<std::string> names;
  for (CritterType pet : pets) names.emplace_back(EnumNames::Of(pet));
  Store::SetTexts(key, names);
}

bool UseEasyLetters() { return App::Player().level <= App::GetGameEcon().maxLevelEasyLetters; }
}  // namespace

CRVLevelRun& CRVLevelRun::Of(CritterlyGameMode mode) {
  static CRVLevelRun chapter("critterly.crvchaptermode"), daily("critterly.crvdailychallenge");
  return mode == CritterlyGameMode::ChapterMode ? chapter : daily;
}

void CRVLevelRun::LoadGame(CritterlyGameMode mode) {
  currentMode = mode;
  App::Title().LoadScene(SceneType::Game, false);
}

void CRVLevelRun::StartLevel() {
  if (Load() && currentLeveldata.level == App::Player().level) return;
  CRVPlayer::Instance().ForgetAttempt();
  Begin(CRVDataParser::GetLevelData(App::Player().level, UseEasyLetters()), UseEasyLetters());
  currentLeveldata.level = backupLevelData.level = App::Player().level;
  if (!HasWords()) Shuffle();  // nobody begins with a board that is lost
  SaveGame();
}

void CRVLevelRun::RestartLevel() {
  CRVPlayer::Instance().ForgetAttempt();
  // Earlier versions of the game made some that can't be won: the player gets another one.
  if (!backupLevelData.CanAlwaysBeEmptied()) return Store::Delete("crvlvd_" + name);
  BeginAgain();
  if (!HasWords()) Shuffle();
  SaveGame();
}

// A damaged one is as good as none.
bool CRVLevelRun::Load() {
  const std::string level = Store::GetText("crvlvd_" + name);
  if (level.empty()) return false;
  auto current = CRVLevelData::FromJSON(level), start = CRVLevelData::FromJSON(Store::GetText("crvlvdb_" + name));
  if (!current || !start || current->colData.empty()) return false;
  currentLeveldata = std::move(*current);
  backupLevelData = std::move(*start);
  petsCapturedList = ReadPets("crvptc_" + name);
  petsEscapedList = ReadPets("crvpte_" + name);
  petsSpawnList = ReadPets("crvpts_" + name);
  backUpPetSpawnList = ReadPets("crvptsb_" + name);
  useEasyLetters = UseEasyLetters();
  doneItBefore = false;
  return true;
}

void CRVLevelRun::SaveGame() {
  Store::SetText("crvlvd_" + name, currentLeveldata.ToJSON());
  Store::SetText("crvlvdb_" + name, backupLevelData.ToJSON());
  KeepPets("crvptc_" + name, petsCapturedList);
  KeepPets("crvpte_" + name, petsEscapedList);
  KeepPets("crvpts_" + name, petsSpawnList);
  KeepPets("crvptsb_" + name, backUpPetSpawnList);
  App::Player().SaveState();
}

std::vector<TurnStep> CRVLevelRun::Submit(const std::vector<TileAt>& tiles, bool lesson) {
  std::vector<TurnStep> steps = PlayWord(tiles);
  if (steps.empty()) return steps;
  if (steps.back().kind == TurnStep::Won)
    Win();
  else if (!lesson && (petsEscapedList.empty() || !HACK_InstantFailEscape))
    SaveGame();
  return steps;
}

std::vector<TurnStep> CRVLevelRun::PayForPets() {
  if (!CurrencyController::DebitBalance(CRVGameEcon::bringBackPetCost, "Balloon Pet Return")) return {};
  std::vector<TurnStep> steps = BringBackPets();
  SaveGame();
  return steps;
}

int CRVLevelRun::CostOf(Powerup type) {
  return type == Powerup::Shuffle     ? CRVGameEcon::PowerupCostRefresh()
         : type == Powerup::NewColumn ? CRVGameEcon::PowerupCostAddColumn()
                                      : CRVGameEcon::PowerupCostWordHint();
}

TrackerPurchasePoints CRVLevelRun::PurchasePointOf(Powerup type) {
  return type == Powerup::NewColumn ? TrackerPurchasePoints::New_Columns_OOC
         : type == Powerup::Shuffle ? TrackerPurchasePoints::Shuffle_OOC
                                    : PurchaseProxy::CurrentPurchasePoint();
}

bool CRVLevelRun::Use(Powerup type) {
  constexpr const char* names[] = {"Shuffle Powerup", "New Column Powerup", "Hint Powerup"};
  const char* powerup = names[static_cast<int>(type)];
  const int cost = CostOf(type);
  if (cost > 0 && !CurrencyController::DebitBalance(cost, powerup)) return false;
  if (cost == 0) Player::TrackNonCoinReward("Free Powerup FTUX", {}, powerup);
  CRVPlayer::Instance().CountPowerup(type);
  return true;
}

void CRVLevelRun::SkipLevel() {
  for (ColData& column : currentLeveldata.colData)
    if (column.initialPet) {
      petsCapturedList.push_back(column.petType);
      column.ClearPet();
    }
  petsCapturedList.insert(petsCapturedList.end(), petsSpawnList.begin(), petsSpawnList.end());
  petsSpawnList.clear();
  Win();
}

bool CRVLevelRun::Rescue(CritterType pet) {
  petsCapturedList.push_back(pet);
  if (PetsCaptured() < currentLeveldata.PetsRequired()) return SaveGame(), false;
  Win();
  return true;
}

// The pets are home and the chapter's reward waits from now on, whatever becomes of the windows that show them.
void CRVLevelRun::Win() {
  CRVPlayer& player = CRVPlayer::Instance();
  Json properties = player.AttemptProperties();
  properties.Set("Level Success", true);
  App::Tracker().Track("Level Complete", properties);
  homecomers.clear();
  for (CritterType pet : petsCapturedList) {
    homecomers.push_back({pet, !CRVShelter::Has(pet)});
    CRVShelter::AddPet(pet);
  }
  if (CRVGameEcon::IsLastLevelInChapter(currentLeveldata.level)) CRVChapterRewardPopup::Owe(currentLeveldata.level);
  player.ForgetAttempt();
  for (const char* key : {"crvlvd_", "crvptc_", "crvpte_", "crvpts_"}) Store::Delete(key + name);
}
}  // namespace Critterly
