// What the debug panel does with a board, and what it tells of it.

#include "economy/GameEcon.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"
#include "player/Player.h"
#include "player/Prefs.h"

// Extra words come first, so that the level goes on as long as it can.
void WordRegion::HackGrantWord() {
  // A copy of its own, so the word taken from it stays valid whatever CheckAnswer changes on the
  // board.
  std::vector<std::string> all = words.extra;
  for (auto& row : words.rows) all.push_back(row.answer);
  // `hackedWords` is the index of the next word and moves on whatever the verdict. With 2 extra
  // words and 3 rows, the third call submits the first row and a sixth does nothing.
  if (hackedWords == all.size()) return;
  const std::string& word = all[hackedWords++];
  Log::Info("Hack_GrantExtraWord():: " + word + " is being checked...");
  // The word takes the same way as a spelled one, with its rewards, events and saving.
  CheckAnswer(word);
}

void WordRegion::HackCompleteLevel(bool notifyLevelCompleteImmediately) {
  // Each answer is announced, even one found before, but no letter is revealed by this.
  for (auto& row : words.rows) onValidWordSubmitted.Run(row.answer, false);
  // The immediate way only tells the listeners. The other runs the full ending with its pauses,
  // and starts nothing when an ending is already under way.
  if (notifyLevelCompleteImmediately)
    onLevelComplete.Run(*gameLevel);
  else if (!completion)
    completion = CompleteLevel();
}

std::string WordRegion::DebugGetExtraRequiredWordsInfo() {
  const GameEcon& econ = App::GetGameEcon();
  const PlayerProperties& properties = App::Player().Properties();
  const std::pair<const char*, int> values[] = {
      {"current chapter", Prefs::CurrentChapter()},
      {"first chapter with them", econ.extraReqBeginningChapter},
      {"levels per chapter", econ.extraReqDefaultLevelsPerChapter},
      {"more per chapter without hints", econ.extraReqIncrement},
      {"most levels per chapter", econ.extraReqMaxLevelsPerChapter},
      {"hints allowed per chapter", MainController::GetHintsPerChapterThreshold()},
      {"words per level", econ.extraReqQuantityPerLevel},
      {"chapters without hints", properties.chaptersPlayedWithoutHints},
      {"hints in this chapter", properties.hintsUsedOnCurrentChapter},
      {"levels since the purchase", properties.levelsPlayedPostPurchase},
  };
  std::string text;
  // The lines appear in the order of the table above.
  for (auto& [name, value] : values)
    text += FormatText("{0}: <color=#fdc055>{1}</color>\n", name, std::to_string(value));
  if (const WordRegion* board = Instance()) text += "chosen: " + Strings::Join(board->words.required, ", ");
  return text;
}
