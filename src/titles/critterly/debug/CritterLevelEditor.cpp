/*
 * Keeps one level, curData, as a working copy that the debug page changes column by column.
 * TestLevel puts a copy of it on the board, SaveLevel writes it back, and GetDiff compares it with
 * what Saved reads. The setters here don't touch the board; the page calls TestLevel after them.
 * Open has to come first, as it fills curData and unlocks the page.
 */
#include "titles/critterly/debug/CritterLevelEditor.h"

#include "audio/WGAudioController.h"
#include "core/DebugPage.h"
#include "core/titles/GameBehavior.h"
#include "engine/log/Log.h"
#include "engine/values/Format.h"
#include "titles/critterly/board/CRVGameUIController.h"
#include "titles/critterly/levels/CRVDataParser.h"

namespace Critterly {
CRVLevelData CritterLevelEditor::Saved() {
  // A level without a predefined record starts from a random one.
  auto level = CRVDataParser::GetPredefinedLevel(App::Player().level);
  return level ? *level : CRVLevelData::CreateRandom(App::Player().level);
}

// A level that is tried out again and again had better be quiet.
void CritterLevelEditor::Open() {
  levelEditEnabled = true;
  if (WGAudioController* audio = WGAudioController::Instance()) {
    audio->music->SetEnabled(false, false);
    audio->sound->SetEnabled(false, true);
  }
  curData = Saved();
  // A board in play takes the level at once; without one, a game has to be loaded first.
  if (CRVGameUIController::Instance())
    TestLevel();
  else
    CRVLevelRun::LoadGame(CritterlyGameMode::ChapterMode);
}

void CritterLevelEditor::ChangeLevel(int level) {
  if (level < 1) return;
  // Saved reads the player's level, so the new number must be set before it. What was edited and
  // not saved is lost here, and ResetLevelData uses just that by changing to the same level.
  App::Title().SetPlayerLevel(level);
  App::Player().SoftSave();
  curData = Saved();
  TestLevel();
}

void CritterLevelEditor::TestLevel() {
  CRVGameUIController* board = CRVGameUIController::Instance();
  if (!board) return;
  // Letters are drawn into this copy only. The open places in curData stay open, so each test
  // draws them afresh and a save doesn't fix them.
  CRVLevelData level = curData;
  const bool easyLetters = level.level <= App::GetGameEcon().maxLevelEasyLetters;
  level.InitializeLetterData(easyLetters);
  // The level is moved into the run and can't be read after this, which is why easyLetters was
  // worked out before.
  board->Run().Begin(std::move(level), easyLetters);
  board->Run().SaveGame();
  board->Init();
}

bool CritterLevelEditor::SaveLevel() {
  Json level = curData.ToSerializableDictionary();
  // The required pets are worked out by the level, so their number is added to the record here.
  level.Set("prq", curData.PetsRequired());
  return CRVDataParser::Replace(level);
}

std::string CritterLevelEditor::GetDiff() {
  const CRVLevelData saved = Saved();
  std::string lines;
  auto tell = [&](const char* format, auto... values) { lines += FormatText(format, values...) + "\n"; };
  auto text = [](bool value) { return std::string(value ? "True" : "False"); };
  if (saved.PetsRequired() != curData.PetsRequired())
    tell("Pets Required changed from {0} to {1}", saved.PetsRequired(), curData.PetsRequired());
  const int before = static_cast<int>(saved.colData.size()), now = static_cast<int>(curData.colData.size());
  if (before != now)
    tell(now < before ? "Total cols reduced! from {0} to {1}" : "Total cols increased! from {0} to {1}", before, now);
  // Columns are compared by their position, and only as far as both levels have them. If the
  // second of five is deleted, the old second is set against what was the third, so one deletion
  // can give several lines.
  for (int i = 0; i < std::min(before, now); i++) {
    const ColData &old = saved.colData[static_cast<size_t>(i)], &edited = Column(i);
    if (old.initialPet != edited.initialPet)
      tell("Col {0} initial pet was {1} but now it is {2}", i + 1, text(old.initialPet), text(edited.initialPet));
    if (old.letters != edited.letters)
      tell("Col {0} tile data was {1} but now it is {2}", i + 1, old.letters, edited.letters);
    if (old.maxHeight != edited.maxHeight)
      tell("Col {0} height was {1} but now it is {2}", i + 1, old.maxHeight, edited.maxHeight);
  }
  return lines;
}

bool CritterLevelEditor::SetLetters(int column, const std::string& letters) {
  // Lowering comes before the test, so "Cat" is taken as "cat", while "c4t" is refused. A text may
  // be shorter than the column, or empty, but not longer than mostRows.
  const std::string lower = Strings::Lower(letters);
  const bool fits = std::ssize(lower) <= mostRows && std::ranges::all_of(lower, [](char letter) {
                      return letter == ColData::TILE_PROP_NULL || (letter >= 'a' && letter <= 'z');
                    });
  if (fits) Column(column).letters = lower;
  return fits;
}

bool CritterLevelEditor::SetHeight(int column, int height) {
  if (height < 1 || height > mostRows) return false;
  ColData& data = Column(column);
  data.maxHeight = height;
  // The flags have a character for each row, so they must follow the height. From 5 rows to 7 two
  // blank ones are added; from 7 to 5 the last two are cut off, and going back to 7 doesn't
  // restore them.
  for (std::string* flags :
       {&data.tileCrateData, &data.tileSpiderwebData, &data.tileBalloonData, &data.tileButterflyData})
    flags->resize(static_cast<size_t>(height), ColData::TILE_PROP_NULL);
  return true;
}

// As many are at once on the board as begin there.
void CritterLevelEditor::SetPet(int column, bool has) {
  // The total moves by one for a real change only; setting the same value twice would count a pet
  // twice.
  if (Column(column).initialPet == has) return;
  Column(column).initialPet = has;
  curData.totalInitialPets = std::max(1, curData.totalInitialPets + (has ? 1 : -1));
}

void CritterLevelEditor::DeleteColumn(int column) {
  // The last column can't be deleted, and AddColumn relies on that when it copies the one at the
  // back.
  if (curData.colData.size() < 2) return;
  // Before the column goes, its pet has to be taken out of the total.
  SetPet(column, false);
  curData.colData.erase(curData.colData.begin() + column);
  // Ids are positions: when 1 is deleted from 0, 1, 2, 3, the rest become 0, 1, 2 again.
  for (size_t i = 0; i < curData.colData.size(); i++) curData.colData[i].Id = static_cast<int>(i);
}

void CritterLevelEditor::AddColumn() {
  if (std::ssize(curData.colData) >= CRVGameMode::MAX_COLUMNS) return;
  ColData column = curData.colData.back();
  // As Ids match positions, one more than the last is the new column's place. It starts without a
  // pet, so the total needs no change.
  column.Id++;
  column.initialPet = false;
  curData.colData.push_back(std::move(column));
}

namespace {
using Editor = CritterLevelEditor;

// Each change is on the board at once.
std::string Shown(bool accepted) {
  // A refused entry is answered with this text and leaves the board alone; an accepted one is
  // answered with nothing.
  if (!accepted) return "No column can have that.";
  Editor::TestLevel();
  return "";
}

const DebugPage editorEntry("Critterly", [](DebugEntries& entries) {
  entries.Group("Level", 113).Press("Go To Level Edit", Editor::Open);
  // The way to the page appears only after editing has begun.
  if (Editor::levelEditEnabled) entries.Open({"LevelEdit"});
});

const DebugPage editorPage("LevelEdit", [](DebugEntries& entries) {
  entries.Named("Level Edit").BackTo("Critterly");
  // Until Open has run, curData holds no level to show.
  if (!Editor::levelEditEnabled) return entries.Closed("Begin with \"Go To Level Edit\".");
  entries.Group("Level")
      .Value(
          "Edited Level", [] { return Editor::Level().level; }, Editor::ChangeLevel, 1,
          CRVDataParser::PREDETERMINED_LEVELS)
      .Steps({-1, 1})
      .Show("pets required:", [] { return Editor::Level().PetsRequired(); })
      .Press("Add Column", [] { Editor::AddColumn(), Editor::TestLevel(); })
      .Press("Test", Editor::TestLevel)
      .Hide()
      .Press("Reset", Editor::ResetLevelData)
      .Press("Save", [] { return std::string(Editor::SaveLevel() ? "Saved." : "This level isn't in the file."); })
      .Press("Log Chapter", [] { Log::Info(CRVDataParser::GetChapter().Write(true)); })
      .Watch("Differences", [] {
        std::string lines = Editor::GetDiff();
        return lines.empty() ? "No differences" : lines;
      });
  for (int i = 0; i < std::ssize(Editor::Level().colData); i++) {
    // The entries keep the index and look the column up each time, because a reference would
    // dangle once columns are added, deleted or replaced by another level.
    auto column = [i]() -> const ColData& { return Editor::Level().colData.at(static_cast<size_t>(i)); };
    entries.Group("Column " + std::to_string(i + 1), i + 1)
        .Type(
            "letters", [column] { return column().letters; },
            [i](const std::string& letters) { return Shown(Editor::SetLetters(i, letters)); })
        .Type(
            "rows", [column] { return std::to_string(column().maxHeight); },
            [i](const std::string& told) {
              // Text that isn't a number never gets to SetHeight and is refused with the same
              // answer as a height outside 1 to 11.
              int rows = 0;
              return Shown(Strings::Parse(told, rows) && Editor::SetHeight(i, rows));
            })
        .Switch(
            "pet", [column] { return column().initialPet; },
            [i](bool has) { Editor::SetPet(i, has), Editor::TestLevel(); })
        .Press("Delete", [i] { Editor::DeleteColumn(i), Editor::TestLevel(); });
  }
});
}  // namespace
}  // namespace Critterly
