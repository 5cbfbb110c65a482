/*
 * Turns a level into rows on the board and keeps its progress. BuildRows first chooses the words,
 * since required extra words become rows too, then lays them out, restores the letters shown
 * before and saves at once. FinishLoading runs beside it and opens the board a frame later.
 * Progress lives in the level as its answers followed by one mask per row, while the required
 * words have a store key of their own for each mode.
 */
#include "core/app/App.h"
#include "core/scenes/MonoUtils.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/objects/SceneObject.h"
#include "engine/storage/Store.h"
#include "levels/QLDataParser.h"
#include "levels/packs/CategoryPacksManager.h"
#include "play/MainController.h"
#include "play/PlayingLevel.h"
#include "play/board/WordRegion.h"
#include "player/Player.h"
#include "player/Prefs.h"
#include "player/PrefsSerializationManager.h"

namespace {
// The store key for the extra words that the level requires.
std::string RequiredWordsKey() {
  // Daily levels and packs have keys apart from normal play, so a detour into them does not
  // overwrite the words of the normal level.
  switch (PlayingLevel::CurrentGameplayMode()) {
    case GameplayMode::DailyChallenges:
      return "xtra_req_words_daily_challenge1";
    case GameplayMode::CategoryPacks:
      return CategoryPacksManager::LevelExtraRequiredWordsProgressPrefKey();
    default:
      return App::Gameplay().GetExtraRequiredWordsPrefKey_NormalGameplay();
  }
}

// The store key under which earlier versions kept the progress.
std::string OldProgressKey() {
  // This key is only read and deleted here; SaveLevelProgress writes the masks into the level
  // instead.
  switch (PlayingLevel::CurrentGameplayMode()) {
    case GameplayMode::DailyChallenges:
      return "lvl_prog_daily_challenge3";
    case GameplayMode::CategoryPacks:
      return CategoryPacksManager::LevelProgressPrefKey();
    default:
      return "level_progress2";
  }
}

// Lets "*CAT" and "CAT" count as the same answer.
std::string WithoutStars(std::string text) {
  std::erase(text, '*');
  return text;
}

// Both the number of rows and each length must agree, in order: "010" and "1111" fit CAT and SEAT,
// but not SEAT and CAT. Letters are not compared.
bool Fits(const std::vector<std::string>& progress, const std::vector<BoardWords::Row>& rows) {
  return std::equal(progress.begin(), progress.end(), rows.begin(), rows.end(),
                    [](auto& mask, auto& row) { return mask.size() == row.answer.size(); });
}
}  // namespace

void WordRegion::Load(std::shared_ptr<GameLevel> level, Action loadComplete) {
  // The level is set at once, but the old rows stay until the end of the frame.
  gameLevel = std::move(level);
  onLevelLoadComplete.Add(std::move(loadComplete));
  BuildRows();
}

Routine WordRegion::BuildRows() {
  co_await EndOfFrame{};
  for (auto& line : lines) line->object->Destroy();  // of the level before
  lines.clear();
  words = ChooseWords();
  std::vector<int> lengths;
  for (auto& row : words.rows) lengths.push_back(static_cast<int>(row.answer.size()));
  layout = BoardLayout(lengths);
  RecalculateCellSize();

  auto progress = FindProgress();
  SceneObject* rowType = MonoUtils::Instance()->lineWord.get();
  SceneObject* cellType = MonoUtils::Cell();
  // Progress that is not empty has passed Fits, so it holds a mask for each row.
  for (size_t i = 0; i < words.rows.size(); i++)
    AddRow(*rowType, *cellType, words.rows[i], progress.empty() ? nullptr : &progress[i]);
  SetLinesPosition();

  // FindProgress may just have deleted the old entry, so what it held is written in the new place
  // right away.
  SaveLevelProgress();
  // Not awaited: the lines below run without it, and `onLevelLoaded` comes before
  // `onLevelLoadComplete`.
  FinishLoading();
  UpdateOverlayUI(nullptr, false);
  UpdateProgressBar();
  onLevelLoaded.Run(*gameLevel);
  // A level stored with all its rows found goes straight on to its ending.
  CheckGameComplete();
}

Routine WordRegion::FinishLoading() {
  co_await EndOfFrame{};
  // The list is emptied before it runs, so each listener serves one load, and one added meanwhile
  // waits for the next.
  auto actions = std::exchange(onLevelLoadComplete, {});
  actions.Run();
  // Set last, so IsReady is still false while the callbacks run.
  ready = true;
}

BoardWords WordRegion::ChooseWords() const {
  std::vector<std::string> required;
  int needed = 0;
  bool postPurchase = false;
  if (PlayingLevel::CurrentGameplayMode() == GameplayMode::NormalProgression) {
    const GameEcon& econ = App::GetGameEcon();
    int levels = App::Player().Properties().levelsPlayedPostPurchase;
    postPurchase = levels >= econ.extraReqPostPurchaseMin && levels <= econ.extraReqPostPurchaseMax;
    // Words stored for another level do not count.
    bool played = !gameLevel->levelProgress.empty() || EncryptedStore::Has(OldProgressKey());
    if (played) required = EncryptedStore::GetTexts(RequiredWordsKey());
    // Stored words are kept as they are; new ones are asked for only when there are none. The flag
    // adds one: with 2 words per level, a level within the range after a purchase needs 3.
    if (required.empty()) needed = CalculateRequiredExtraWords() + postPurchase;
    // This switch overrules both the stored words and the number.
    if (QLDataParser::noExtraRequired) required = {}, needed = 0;
  }
  BoardWords chosen = Require(std::move(required), needed);
  if (MainController* controller = MainController::Instance()) {
    controller->extraRequiredWordsPostPurchase = postPurchase;
    controller->extraRequiredWordsUsed = chosen.RequiredCount();
  }
  return chosen;
}

int WordRegion::CalculateRequiredExtraWords() const {
  const GameEcon& econ = App::GetGameEcon();
  // Before the chapter in which they begin, no level requires extra words, whatever the list of
  // levels says.
  if (Prefs::CurrentChapter() < econ.extraReqBeginningChapter) return 0;
  auto levels = MainController::Instance()->GetExtraWordLevels();
  bool chosen = std::find(levels.begin(), levels.end(), Prefs::CurrentLevel()) != levels.end();
  return chosen ? econ.extraReqQuantityPerLevel : 0;
}

// For each row which of its letters are shown; empty for a new level.
std::vector<std::string> WordRegion::FindProgress() const {
  auto progress = gameLevel->GetLevelProgress();
  if (Fits(progress, words.rows)) return progress;
  if (!progress.empty())
    Log::Warning("The saved words of " + gameLevel->word + " are not those that are required: " + gameLevel->answers);

  auto old = EncryptedStore::GetTexts(OldProgressKey());
  // The key is shared by the levels of a mode, so the stored answers must be those of this level
  // before the masks are used.
  if (old.empty() || WithoutStars(old[0]) != WithoutStars(gameLevel->answers)) return {};
  // The first entry holds the answers; left in, it would make one mask too many for Fits.
  old.erase(old.begin());
  if (!Fits(old, words.rows)) return {};
  // Deleted only when the masks are usable; an entry that does not fit is left alone.
  EncryptedStore::Delete(OldProgressKey());
  return old;
}

void WordRegion::AddRow(const SceneObject& rowType, const SceneObject& cellType, const BoardWords::Row& row,
                        const std::string* progress) {
  auto* line = rowType.Instantiate(object, true)->Get<LineWord>();
  line->answer = row.answer;
  line->cellSize = layout.cellSize;
  line->SetLineWidth();
  line->Build(cellType, true);
  // Before SetStarred, which marks only letters still hidden; the other way round, restored
  // letters would be starred too.
  if (progress) line->SetProgress(*progress);
  if (row.starred) line->SetStarred();
  lines.push_back(line);
}

void WordRegion::SaveLevelProgress() {
  // A level with CAT half found and SEAT complete is kept as its answers, then "010", then "1111".
  std::vector<std::string> progress = {gameLevel->answers};
  for (auto& line : lines) progress.push_back(line->GetProgress());
  gameLevel->levelProgress = std::move(progress);
  PlayingLevel::Save();
  // The mark "n/a" makes the stored list not empty, so ChooseWords does not work out a new number
  // for a level that was begun without required words.
  EncryptedStore::SetTexts(RequiredWordsKey(),
                           words.required.empty() ? std::vector<std::string>{"n/a"} : words.required);
  PrefsSerializationManager::SavePrefs();
}

// Only the required words go; the masks in the level stay.
void WordRegion::ClearLevelProgress() { EncryptedStore::Delete(RequiredWordsKey()); }
