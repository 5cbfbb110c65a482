/*
 * Gives developers shortcuts to restart or finish levels, and a text that describes the current
 * one. Finishing a chapter moves to its last level and then runs the ordinary level shortcut, so
 * both end the same way.
 */
#include "titles/quillora/QLRHackBehavior.h"

#include "core/DebugPage.h"
#include "core/scenes/SceneDictator.h"
#include "engine/values/Format.h"
#include "levels/LevelScene.h"
#include "levels/packs/CategoryPacksManager.h"
#include "play/MainController.h"
#include "play/PlayingLevel.h"
#include "play/board/WordRegion.h"
#include "ui/CUtils.h"

void QLRHackBehavior::Hack_RestartLevel() {
  if (SceneDictator::IsInGameScene()) CUtils::ReloadScene(false);
}

void QLRHackBehavior::Hack_CompleteLevelBehavior() {
  WordRegion* board = WordRegion::Instance();
  MainController* level = MainController::Instance();
  if (!board || !level || level->IsLevelComplete()) return;
  if (LevelScene::isDaily) {
    // A daily board gets its hidden words as answers, one by one, whereas other levels are filled
    // in, lose their saved progress and are reported complete directly.
    for (const std::string& word : board->GetHiddenWords()) board->CheckAnswer(word);
  } else {
    board->HackCompleteLevel();
    WordRegion::ClearLevelProgress();
    level->OnComplete();
  }
  DebugPage::hidePanel();
}

void QLRHackBehavior::Hack_CompleteChapterBehavior() {
  MainController* level = MainController::Instance();
  // Checked here as well as in the level shortcut, because otherwise a level already complete
  // would still be moved to the chapter's end.
  if (!level || level->IsLevelComplete()) return;
  level->HackSetLevelToLastLevelOfChapter();
  Hack_CompleteLevelBehavior();
}

void QLRHackBehavior::AppendGameLevelInfo(std::string& text) const {
  if (!MainController::Instance()) return void(text += "MainController not present.");
  const PlayingLevel::Level level =
      CategoryPacksManager::IsPlaying() ? PlayingLevel::GetCategoryLevel() : PlayingLevel::GetLevelForPlayerLevel();
  text += FormatText(
      "Level Name: <b>{0}</b>\n\nWord: <color=#F2240D>{1}</color>\nAnswers: <color=#D5CF01>{2}</color>\n"
      "Extra: <color=#77BB66>{3}</color>\nAvailable Extra Req: <color=#77FF66>{4}</color>\n"
      "Av Completion Time: <color=#FFFF00>{5}</color>\n",
      level->LevelName(), level->word, level->answers, level->extraWords, level->availExtraReq,
      level->avgCompletionTime);
}
