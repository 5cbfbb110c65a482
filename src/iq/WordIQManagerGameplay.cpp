/*
 * Follows the player's input in a level and turns it into score at the end. Listeners on the board
 * count valid and invalid words, the current run and the longest one, and save after each input so
 * that a level can be resumed. Loading a level restores this progress or drops it if it belongs to
 * another. Completion calculates the gains, raises the score, informs the UI, and only then moves
 * the words to the history and clears the progress.
 */
#include "iq/WordIQManagerGameplay.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "iq/WordIQManagerUI.h"
#include "levels/LevelScene.h"
#include "play/MainController.h"
#include "play/PlayingLevel.h"
#include "play/board/WordRegion.h"

namespace {
// Category packs have keys of their own, so a level begun there and one begun elsewhere do not
// overwrite each other's progress.
std::string Key(const char* name) { return (PlayingLevel::InCategoryPack() ? "cat_" : "") + std::string(name); }

std::vector<std::string> WordsOf(const std::string& list) {
  auto words = Strings::Split(list, "|", false);
  // The words are scrubbed just as those that fill the history, so that the two can be compared.
  for (std::string& word : words) word = WordRegion::ScrubStar(word);
  return words;
}
}  // namespace

WordIQManagerGameplay::Progress WordIQManagerGameplay::Progress::Load() {
  return {Store::GetInt(Key("iq_input")), Store::GetInt(Key("iq_streak")), Store::GetInt(Key("iq_highest_streak")),
          Store::GetTexts(Key("iq_input_words"))};
}

void WordIQManagerGameplay::Progress::Save() const {
  Store::SetInt(Key("iq_input"), totalInput);
  Store::SetInt(Key("iq_streak"), currentStreak);
  Store::SetInt(Key("iq_highest_streak"), highestConsecutiveValidInput);
  Store::SetTexts(Key("iq_input_words"), validWordsInput);
}

void WordIQManagerGameplay::Start() {
  WordRegion* board = WordRegion::Instance();
  // Without listeners nothing is counted, so daily levels and titles without the feature leave
  // score and history alone.
  if (!board || LevelScene::isDaily || !App::Title().SupportsWordIQ()) return;
  board->onValidWordSubmitted.Add(this, &WordIQManagerGameplay::AddValidInput);
  board->onInvalidWordSubmitted.Add(this, &WordIQManagerGameplay::AddInvalidInput);
  board->onLevelLoaded.Add(this, &WordIQManagerGameplay::HandleNewLevel);
  board->onLevelComplete.Add(this, &WordIQManagerGameplay::HandleLevelComplete);
  MainController::Instance()->onTrackEnd.Add(this, &WordIQManagerGameplay::AppendLevelCompleteData);
}

void WordIQManagerGameplay::AddValidInput(std::string validWord, bool isExtra) {
  progress.totalInput++;
  progress.currentStreak++;
  progress.validWordsInput.push_back(validWord);
  // The history gets this level's words only at its end, so here a word is new if no earlier level
  // had it.
  if (WordIQManager::Instance()->IsNewWord(validWord)) WordIQManagerUI::NewWordFound(validWord, isExtra);
  progress.Save();
}

void WordIQManagerGameplay::AddInvalidInput() {
  progress.totalInput++;
  // A mistake ends the run: exchange returns its length and sets it to zero. A run of 5 with a
  // highest of 3 leaves 5 and 0.
  progress.highestConsecutiveValidInput =
      std::max(progress.highestConsecutiveValidInput, std::exchange(progress.currentStreak, 0));
  progress.Save();
}

void WordIQManagerGameplay::HandleNewLevel(GameLevel& level) {
  progress = Progress::Load();
  // All words that the level can accept count as its own: answers, extra words and the additional
  // list.
  auto words = WordsOf(level.answers + "|" + level.extraWords + "|" + level.availExtraReq);
  auto isForeign = [&](const std::string& word) { return std::ranges::find(words, word) == words.end(); };
  // One stored word that the level does not know is enough to discard everything, counts included.
  // Otherwise the player goes on where they stopped.
  if (!std::ranges::any_of(progress.validWordsInput, isForeign)) return;
  WordIQManager::DebugLog("What was stored is of another level: " + DebugGameplayLogic());
  progress = {};
  progress.Save();
}

void WordIQManagerGameplay::HandleLevelComplete(GameLevel& level) {
  WordIQManager& manager = *WordIQManager::Instance();
  // A reference to the list inside the progress, so the progress may be cleared only after the
  // last use of it.
  const auto& words = progress.validWordsInput;
  // No mistake has closed the last run.
  int longestRun = std::max(progress.currentStreak, progress.highestConsecutiveValidInput);
  IQGains gains = manager.CalculateCompletedLevelPoints(
      words, WordsOf(level.answers), static_cast<int>(level.MainWord().size()), progress.totalInput, longestRun);
  lastLevelGains = gains;
  WordIQManager::SetPlayerIQ(WordIQManager::PlayerIQ() + gains.Total());

  std::vector<std::string> newWords;
  // The new words must be picked before the manager takes the level's words into its history,
  // after which none would pass this test.
  std::ranges::copy_if(words, std::back_inserter(newWords), [&](auto& word) { return manager.IsNewWord(word); });
  WordIQManagerUI::Instance()->HandleLevelCompleted(WordIQManager::PlayerIQ(), gains, std::move(newWords));
  manager.HandleLevelCompleted(words);
  progress = {};
  progress.Save();
}

void WordIQManagerGameplay::AppendLevelCompleteData(Json& event) {
  // Until a level has been completed here there are no gains, and the event goes out without these
  // two values.
  if (!lastLevelGains) return;
  event.Set("IQ Points Level Clear Earned", lastLevelGains->levelClearPoints);
  event.Set("IQ Points NEWWORDS Earned", lastLevelGains->newWordsFoundPoints);
}

std::string WordIQManagerGameplay::DebugGameplayLogic() const {
  return FormatText("inputs {0}, streak {1}, highest {2}, words {3}", progress.totalInput, progress.currentStreak,
                    progress.highestConsecutiveValidInput, Strings::Join(progress.validWordsInput, " "));
}

REGISTER(WordIQManagerGameplay, Component);
