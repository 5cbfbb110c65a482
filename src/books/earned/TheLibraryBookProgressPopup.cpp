#include "books/earned/TheLibraryBookProgressPopup.h"

#include "books/room/TheLibraryUI.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/values/Strings.h"
#include "levels/ChapterBookLogic.h"
#include "levels/LevelScene.h"
#include "levels/packs/CategoryPacksManager.h"
#include "play/QLRChapterManager.h"
#include "player/Player.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/windows/WGWindowManager.h"

void TheLibraryBookProgressPopup::DisplayBookProgress(int bookIndex, int chapter, Action onClosed) {
  currentBookIndex = bookIndex;
  currentChapterNumber = chapter;
  onClosedCallback = onClosed;
  levels->count = ChapterBookLogic::GetLevelsPerChapter(bookIndex + 1, chapter);
  levels->Refill();
  bookDisplay->SetupGridItem(
      bookIndex, {this, [this](int book, int other) { DisplayBookProgress(book, other, onClosedCallback); }});
  bookDisplay->ToggleChapterSelected(chapter);
}

// Of a level that the player has finished. Some have letters that are no word; there its longest answer counts.
static std::string WordOf(int level) {
  if (level >= App::Player().level || level >= QLRChapterManager::MaxPredefinedLevels()) return {};
  GameLevel found = QLRChapterManager::GetGameLevelForPlayerLevelFromChapter(level, true);
  std::string main = found.MainWord(), longest;
  for (std::string& answer : Strings::Split(Strings::Replace(found.answers, "*", ""), "|")) {
    if (answer == main) return main;
    if (answer.size() > longest.size()) longest = answer;
  }
  return longest;
}

void TheLibraryBookProgressPopup::SetupGridItem(WGChapterSelectLevelItem& item, int index) {
  int level = ChapterBookLogic::GetCumulativeLevelFromBookAndChapter(currentBookIndex + 1, currentChapterNumber, index);
  item.Setup(level, App::Player().level, WordOf(level), {this, &TheLibraryBookProgressPopup::Play});
}

void TheLibraryBookProgressPopup::Play() {
  TheLibraryUI::ForceTheLibraryClose();
  bool elsewhere =
      App::Title().GetActiveSceneType() != SceneType::Game || LevelScene::isDaily || CategoryPacksManager::IsPlaying();
  if (elsewhere) {
    LevelScene::PlayDaily(false);
    AmplitudePluginHelper::lastFeatureAccessPoint = "game_chaptersmenu_play_button";
    App::Title().LoadScene(SceneType::Game, false);
  }
  auto* windows = WGWindowManager::Instance();
  if (windows && !windows->ShowingWindow("LevelCompletePopup")) windows->CloseCurrentWindow();
}

void TheLibraryBookProgressPopup::Leave() {
  if (IsLeaving()) return;
  Action after = std::exchange(onClosedCallback, {});
  CloseWindow();
  after();
}

void TheLibraryBookProgressPopup::Describe(Members<TheLibraryBookProgressPopup>& m) {
  using P = TheLibraryBookProgressPopup;
  m.field("levels", &P::levels).field("bookDisplay", &P::bookDisplay).handler("Leave", &P::Leave);
}
REGISTER(TheLibraryBookProgressPopup, MRFWindow);
