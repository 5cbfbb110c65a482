#include "collections/letters/Alphabet2ManagerGameplay.h"

#include "collections/letters/Alphabet2Manager.h"
#include "collections/pets/QLRPetsManagerGameplay.h"
#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/resources/PrefabLoader.h"
#include "economy/GameEcon.h"
#include "engine/motion/Moves.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Random.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"
#include "player/Player.h"
#include "ui/Localization.h"
#include "ui/tooltips/DynamicToolTip.h"
#include "ui/tooltips/PaneDynamicPlacementManager.h"

void Alphabet2ManagerGameplay::Start() {
  WordRegion* board = WordRegion::Instance();
  if (!board || !Alphabet2Manager::IsAvailable() || !Alphabet2Manager::CanAddGameplayTile()) return;
  board->onLevelLoaded.Add(this, &Alphabet2ManagerGameplay::OnLevelLoaded);
  board->onValidWordSubmitted.Add(this, &Alphabet2ManagerGameplay::OnValidWordSubmitted);
  board->onWordFoundAction.Add(this, &Alphabet2ManagerGameplay::OnWordFound);
  board->onHintUsedAtLocation.Add(this, &Alphabet2ManagerGameplay::OnHintUsed);
  board->onReservedLinesAsked.Add(
      {this, [](std::vector<int>& lines) { lines.push_back(Alphabet2Manager::GetReservedLine()); }});
  MainController& level = *MainController::Instance();
  level.onTrackStart.Add(
      {this, [](Json& event) { event.Set("Alphabet Tile Available", Alphabet2Manager::IsCurrentLevelWithTile()); }});
  level.onTrackEnd.Add({this, [](Json& event) {
                          if (!Alphabet2Manager::IsCurrentLevelWithTile()) return;
                          event.Set("Alphabet Tile Earned", Alphabet2Manager::HasCollectedTile());
                          event.Set("Alphabet Tile Rarity", Alphabet2Manager::GetCurrentRarity());
                        }});
  level.onLevelComplete.Add(this, &Alphabet2ManagerGameplay::OnLevelComplete);
}

LineWord* Alphabet2ManagerGameplay::RowOf(const AlphabetTileState& tile) {
  const auto& lines = WordRegion::Instance()->GetLines();
  bool lies = !tile.letter.empty() && tile.IsOfThisLevel() && tile.line >= 0 && tile.line < int(lines.size());
  if (!lies) return nullptr;
  LineWord* row = lines[static_cast<size_t>(tile.line)].get();
  return tile.cell >= 0 && tile.cell < int(row->cells.size()) ? row : nullptr;
}

SceneObject* Alphabet2ManagerGameplay::GetLetterTransform() const {
  AlphabetTileState tile = AlphabetTileState::Load();
  LineWord* row = RowOf(tile);
  return row ? row->cells[static_cast<size_t>(tile.cell)]->object : nullptr;
}

SceneObject* Alphabet2ManagerGameplay::CreateAlphabetTile() const {
  auto& present = Alphabet2Manager::Instance()->currentAlphabetTileObject;
  if (present) return present.get();
  SceneObject* cell = GetLetterTransform();
  SceneObject* tile = cell ? PrefabLoader::LoadPrefab("AlphabetTile", "alphabetTile") : nullptr;
  if (!tile) return nullptr;
  present = tile->Instantiate(cell);
  present->SetSiblingIndex(0);  // below the letter
  return present.get();
}

void Alphabet2ManagerGameplay::OnLevelLoaded(GameLevel&) {
  AlphabetTileState tile = AlphabetTileState::Load();
  if (tile.letter.empty() || !tile.IsOfThisLevel()) return PlaceTile(std::move(tile));
  if (RowOf(tile)) return void(CreateAlphabetTile());
  tile.letter.clear();
  tile.Save();
}

bool Alphabet2ManagerGameplay::HasEnoughLevelPassedSinceLastTileSpawn(const AlphabetTileState& last) {
  const GameEcon& econ = App::GetGameEcon();
  int next = App::Player().Properties().abNextLevel;
  int gap = std::clamp(next - last.level, econ.abMinLevelsPerTile, econ.abMaxLevelsPerTile);
  auto* pets = QLRPetsManager::Instance();
  float chance =
      pets ? pets->GetLevelCurveModifier(QLRPetsPassiveAbility::INCREASE_FREQUENCY_ALPHABET_TILES_APPEARING) : 0;
  if (next != 0 && last.levelsLapsed < gap && chance <= static_cast<float>(Random::Shared().Range(0, 100)))
    return false;
  if (pets) {
    pets->levelTracking.hasMovingObject = true;
    pets->levelTracking.hasBonusAlphabetTile = chance > 0;
    pets->levelTracking.Save();
  }
  return true;
}

void Alphabet2ManagerGameplay::PlaceTile(AlphabetTileState tile) {
  Alphabet2Manager& manager = *Alphabet2Manager::Instance();
  WordRegion& board = *WordRegion::Instance();
  if (!board.GetCompletedWords().empty() || !HasEnoughLevelPassedSinceLastTileSpawn(tile)) return;
  tile.letter = manager.PickNextCollectionLetter();
  tile.Save();  // so that the row of the last tile is not free either
  auto rows = board.GetAvailableLineIndices();
  if (tile.letter.empty() || rows.empty()) return;

  tile.line = rows[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(rows.size())))];
  tile.cell = 0;
  tile.SetLevel();
  tile.rarity = EnumNames::Of(manager.GetRarity(tile.letter));
  tile.collected = false;
  tile.levelsLapsed = 0;
  tile.Save();
  PlayerProperties& properties = App::Player().Properties();
  bool isFirst = properties.abNextLevel == 0;
  // The first one fills the box, once for an account.
  if (isFirst) {
    manager.FillCollectionBoxRandomly(Alphabet2Manager::tilesPerCollectionBox - 1);
    const auto& gift = Alphabet2Manager::GetCurrentCollectionBox();
    App::Player().NotePaid("first_letters", Json::Object({{"letters", Json::Array({gift.begin(), gift.end()})}}));
  }
  const GameEcon& econ = App::GetGameEcon();
  properties.abNextLevel = tile.level + Random::Shared().Range(econ.abMinLevelsPerTile, econ.abMaxLevelsPerTile + 1);
  App::Player().SaveState();

  CreateAlphabetTile();
  if (isFirst) CallLater("ShowTooltip", 0.5f);
}

void Alphabet2ManagerGameplay::ShowTooltip() {
  auto* places = PaneDynamicPlacementManager::Instance();
  auto* tooltip = places ? places->PlaceGameObject<DynamicToolTip>() : nullptr;
  LineWord* row = RowOf(AlphabetTileState::Load());
  if (!tooltip || !row) return;
  tooltip->ShowToolTip(
      GetLetterTransform(), Localization::Localize("letter_tile_lesson", "Spell this word to catch the letter tile!"),
      {.above = WordRegion::Instance()->HasRowAbove(*row), .displayDuration = 3, .isTrue = [row = Ref<LineWord>(row)] {
         return row && !row->isShown;
       }});
}

// However its word was completed.
void Alphabet2ManagerGameplay::OnValidWordSubmitted(std::string word, bool isExtra) {
  LineWord* row = RowOf(AlphabetTileState::Load());
  if (!isExtra && row && row->answer == word) Alphabet2Manager::Instance()->CollectCurrentLetter();
}

void Alphabet2ManagerGameplay::OnWordFound(std::string) { MoveOn(); }

void Alphabet2ManagerGameplay::OnHintUsed(Vec3 location) {
  AlphabetTileState tile = AlphabetTileState::Load();
  LineWord* row = RowOf(tile);
  bool isThere = row && row->cells[static_cast<size_t>(tile.cell)]->transform().Position() == location;
  if (isThere && row->HiddenCellsCount() > 0) MoveOn();
}

void Alphabet2ManagerGameplay::MoveOn() {
  AlphabetTileState tile = AlphabetTileState::Load();
  LineWord* row = RowOf(tile);
  if (!row) return;
  if (auto& object = Alphabet2Manager::Instance()->currentAlphabetTileObject) {
    object->Destroy();
    object = nullptr;
  }
  if (IsGivenAdditionalChance(tile)) return;

  if (int next = row->FirstHiddenCell(tile.cell + 1); next >= 0)
    tile.cell = next;
  else
    tile.letter.clear();
  tile.Save();
  CreateAlphabetTile();
}

bool Alphabet2ManagerGameplay::IsGivenAdditionalChance(const AlphabetTileState& tile) {
  auto* pets = QLRPetsManagerGameplay::Instance();
  bool isLast = tile.cell == static_cast<int>(RowOf(tile)->cells.size()) - 1;
  return isLast && pets && pets->CatchesMovingObject({this, &Alphabet2ManagerGameplay::ThrowBack});
}

void Alphabet2ManagerGameplay::ThrowBack(SceneObject* pet) {
  SceneObject* tile = CreateAlphabetTile();
  if (!tile || !pet) return UpdateAlphabetTileSecondChance();
  Vec3 home = tile->transform.Position();
  tile->transform.SetPosition(pet->transform.Position());
  MoveTo(tile, home, 0.4f).OnComplete(this, &Alphabet2ManagerGameplay::UpdateAlphabetTileSecondChance);
}

// The player may have gone on meanwhile.
void Alphabet2ManagerGameplay::UpdateAlphabetTileSecondChance() {
  AlphabetTileState tile = AlphabetTileState::Load();
  LineWord* row = RowOf(tile);
  if (row && row->cells[static_cast<size_t>(tile.cell)]->isShown) MoveOn();
}

void Alphabet2ManagerGameplay::OnLevelComplete() {
  AlphabetTileState tile = AlphabetTileState::Load();
  tile.levelsLapsed++;
  tile.Save();
}

void Alphabet2ManagerGameplay::Describe(Members<Alphabet2ManagerGameplay>& m) {
  m.handler("ShowTooltip", &Alphabet2ManagerGameplay::ShowTooltip);
}
REGISTER(Alphabet2ManagerGameplay, Component);

const DebugPage Alphabet2ManagerGameplay::page("Alphabet", [](DebugEntries& entries) {
  entries.Group("Time Savers", 31).Press("Add Tile (empty board only)", [] {
    AlphabetTileState tile = AlphabetTileState::Load();
    tile.levelsLapsed = App::GetGameEcon().abMaxLevelsPerTile;
    if (Instance() && WordRegion::Instance() && !RowOf(tile)) Instance()->PlaceTile(tile);
  });
});
