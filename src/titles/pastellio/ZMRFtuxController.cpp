#include "titles/pastellio/ZMRFtuxController.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "player/Player.h"
#include "player/Prefs.h"
#include "titles/pastellio/ZMRFtuxWindows.h"
#include "titles/pastellio/ZMRHintButton.h"
#include "titles/pastellio/ZMRMainController.h"

namespace {
Ref<ZMRFtuxController> latestLessons;
constexpr const char* finishedKey = "zmr_ftxu_finished";

void Show(FTUX_TYPE type) {
  if (auto* window = App::Title().ShowPaneMonolith<ZMRFtuxDemoWindow>(false)) window->Setup(type);
}
}  // namespace

ZMRFtuxController* ZMRFtuxController::Instance() { return latestLessons.get(); }

void ZMRFtuxController::Created() {
  latestLessons = this;
  Json saved;
  Json::Parse(Store::GetText(finishedKey), saved);
  isTileRemovedFtuxFinished = saved["tile_removed_ftux_finished"].AsBool();
  isRandomLettersRewardFtuxFinished = saved["random_letters_reward_ftux_finished"].AsBool();
  isExtraWordFtuxFinished = saved["extra_word_ftux_finished"].AsBool();
}

void ZMRFtuxController::Save() const {
  Store::SetText(finishedKey, Json::Object({{"basic_ftux_finished", IsAllFtuxFinished()},
                                            {"tile_removed_ftux_finished", isTileRemovedFtuxFinished},
                                            {"random_letters_reward_ftux_finished", isRandomLettersRewardFtuxFinished},
                                            {"extra_word_ftux_finished", isExtraWordFtuxFinished}})
                                  .Write());
}

void ZMRFtuxController::Start() {
  if (!isExtraWordFtuxFinished)
    ZMRMainController::Instance()->onExtraWordFound.Add(this, &ZMRFtuxController::OnExtraWordFound);
}

void ZMRFtuxController::CheckFTUX() {
  if (IsAllFtuxFinished()) return;
  const int level = App::Player().level;
  if (level == 1) return Show(FTUX_TYPE::SWIPE_TO_MAKE_WORDS);
  if (level == 2) Show(FTUX_TYPE::EACH_WORD_GIVES_RANDOM_FREE_LETTER);
  if (level >= App::GetGameEcon().hintTutorialLevel && ZMRHintButton::IsFree() && !Prefs::HasUsedHint())
    App::Title().ShowPaneMonolith("ZMRHintButtonDemoPopup", false);
  if (!isTileRemovedFtuxFinished)
    return ZMRMainController::Instance()->onLetterTileRemoved.Add(this, &ZMRFtuxController::OnTilesRemoved);
  if (isRandomLettersRewardFtuxFinished || !ZMRMainController::Instance()->HasLongWordsInCurrentLevel()) return;
  Show(FTUX_TYPE::SIX_SEVEN_WORDS_GIVES_TWO_RANDOM_FREE_LETTERS);
  isRandomLettersRewardFtuxFinished = true;
  Save();
}

void ZMRFtuxController::OnTilesRemoved() {
  if (std::exchange(isTileRemovedFtuxFinished, true)) return;
  Save();
  Show(FTUX_TYPE::TILE_REMOVED);
}

void ZMRFtuxController::OnExtraWordFound(const std::string&) {
  if (isExtraWordFtuxFinished || isExtraWordFtuxStarted) return;
  isExtraWordFtuxStarted = App::Title().ShowPaneMonolith("ZMRExtraWordFtuxWindow", false) != nullptr;
}

void ZMRFtuxController::SetupExtraWordRewardLetter(ZMRGame::Letter letter) {
  // Only one waits for the lesson; an earlier one shows as soon as another comes.
  if (rewardLetter) ZMRWordRegion::Instance()->ShowLetter(*rewardLetter, nullptr);
  rewardLetter = letter;
}

void ZMRFtuxController::CompleteExtraWordFtux() {
  // A long word's second letter may have come while the first one flew.
  if (auto letter = TakeRewardLetter()) ZMRWordRegion::Instance()->ShowLetter(*letter, nullptr);
  isExtraWordFtuxFinished = true;
  isExtraWordFtuxStarted = false;
  Save();
}

REGISTER(ZMRFtuxController, Component);
