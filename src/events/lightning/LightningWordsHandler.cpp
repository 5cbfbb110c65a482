#include "events/lightning/LightningWordsHandler.h"

#include "engine/storage/Stored.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "events/lightning/LightningWordsUIController.h"
#include "events/streaks/LevelPlace.h"
#include "levels/LevelScene.h"
#include "play/board/WordRegion.h"
#include "ui/windows/WGWindow.h"

namespace {
constexpr int patience = 2;  // so many levels without lightning bring it for certain

// What is kept of the event's run.
constexpr Stored<int> completedWords{"lw_event_progress"}, timestamp{"lw_timestamp"}, missedLevels{"lw_missed_lvl"};
constexpr Stored<bool> isFTUX{"lw_ftux", true}, rewarded{"lw_rewarded"};
// And of the level in play.
constexpr const char *levelKey = "lw_lvl_mode", *wordKey = "lw_lvl_wd";
constexpr Stored<int> wordsInLevel{"lw_lvl_progress"};
constexpr Stored<int> secondsKept{"lw_lvl_time_left", -1};             // while the time stands still
constexpr Stored<int> firstTimeLeft{"lw_lvl_first_wd_time_left", -1};  // when the first one was found
constexpr Stored<bool> coinsSpent{"lw_lvl_coin_spent"};                // while there was one

void ForgetLevel() {
  for (const char* key :
       {levelKey, wordKey, "lw_lvl_progress", "lw_lvl_time_left", "lw_lvl_first_wd_time_left", "lw_lvl_coin_spent"})
    Store::Delete(key);
}
void ForgetRun() {
  for (const char* key : {"lw_event_progress", "lw_timestamp", "lw_missed_lvl", "lw_ftux", "lw_rewarded"})
    Store::Delete(key);
  ForgetLevel();
}

const EventKind lightningWords("LightningWords", [] { return std::make_unique<LightningWordsHandler>(); },
                               {.emblem = "events/lightning_words",
                                .color = "blue_deep",
                                .name = Phrase{"lightning_words_upper", "LIGHTNING WORDS"},
                                .window = "WGLightningWordsPopup",
                                .accessPoint = "lightningwords",
                                .lobby = "home"});
}  // namespace

void LightningWordsHandler::OnDataUpdated() {
  if (timestamp != myEvent->serverTimestamp) {
    ForgetRun();
    timestamp = myEvent->serverTimestamp;
  }
  CompareRewarded(myEvent->eventData.GetData()["progress"]["rewarded"]);
}
void LightningWordsHandler::OnEventEnded() { ForgetRun(); }

bool LightningWordsHandler::IsRewarded() const { return rewarded; }
void LightningWordsHandler::SetRewarded() { rewarded = true; }
int LightningWordsHandler::Completed() const { return completedWords; }
Json LightningWordsHandler::Report() const {
  return Json::Object({{"timestamp", int(timestamp)},
                       {"level_progress", int(wordsInLevel)},
                       {"event_progress", int(completedWords)},
                       {"rewarded", bool(rewarded)}});
}

std::string LightningWordsHandler::GetDescription() const {
  return DescribeByPrize(
      Phrase{"lightning_words_appear_randomly",
             "Lightning Words appear randomly during gameplay. Identify them before time expires to earn a "
             "reward!"},
      Phrase{"lightning_words_event_bonus_wheel",
             "Lightning Words appear randomly during gameplay. Identify them before time expires for a "
             "chance to earn up to {0} Coins or {1} Golden Pears on the Bonus Wheel!"},
      Phrase{"lightning_words_event_bonus_slots",
             "Lightning Words appear randomly during gameplay. Identify them before time expires for a "
             "chance to win up to 900 coins or golden pears on the bonus spinner!"});
}
std::string LightningWordsHandler::GetPrizeText() const {
  return FormatText(
      Localization::Localize("congrats_identified_lightning", "Congratulations! You identified {0} Lightning Words!"),
      Goal());
}

// A word that was flashing when the player left goes on, unless the game was killed meanwhile.
void LightningWordsHandler::OnWordRegionLoaded() {
  WordRegion* board = WordRegion::Instance();
  if (!board || LevelScene::isDaily) return;
  board->onWordFoundAction.Add(this, &LightningWordsHandler::OnWordFound);
  if (Store::GetText(levelKey) != LevelPlace()) ForgetLevel();
  Store::SetText(levelKey, LevelPlace());
  LineWord* row = board->FindLine(Store::GetText(wordKey));
  if (secondsKept < 1 || !row || row->isShown) return Store::Delete(wordKey);
  StartTime(static_cast<float>(secondsKept));
  if (auto* level = LightningWordsUIController::Instance()) level->ApplyLightningEffects(*this, *row);
}

void LightningWordsHandler::OnWordFound(std::string word) {
  if (IsOver() || EventCompleted() || LevelScene::isDaily) return;
  if (word == Store::GetText(wordKey)) {
    if (firstTimeLeft < 0) firstTimeLeft = std::max(GetLightningCountDown(), 0);
    if (SecondsLeft() > 0) {
      wordsInLevel = wordsInLevel + 1;
      completedWords = completedWords + 1;
      if (auto* level = LightningWordsUIController::Instance()) level->UpdateEventButton();
    }
    ReleaseCurrentLightningWord();
  }
  if (IsLightningWordReady()) StrikeWord();
}

void LightningWordsHandler::ReleaseCurrentLightningWord() {
  Store::Delete(wordKey);
  if (SecondsLeft() > 0) EndTime();
}

// A word that was not found in time keeps others away, for as long as the level lasts.
bool LightningWordsHandler::IsLightningWordReady() const {
  if (WordRegion::Instance()->GetHiddenWords().empty()) return false;
  if (missedLevels == patience && AppearingChance() > 0) return true;
  return Completed() < Goal() && wordsInLevel < Value(Economy(), "mpl", 3, 0) && Store::GetText(wordKey).empty() &&
         Random::Shared().Fraction() < AppearingChance();
}

float LightningWordsHandler::AppearingChance() const {
  float chance = 0.05f;
  Strings::Parse(Economy()["a_c"].ToText(), chance);
  return chance;
}

void LightningWordsHandler::StrikeWord() {
  WordRegion& board = *WordRegion::Instance();
  auto hidden = board.GetHiddenWords();
  const std::string& word = hidden[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(hidden.size())))];
  Store::SetText(wordKey, word);
  missedLevels = 0;
  StartTime(SecondsInAll());
  UpdateProgress();
  auto* level = LightningWordsUIController::Instance();
  if (!level) return;
  level->Strike(*this, *board.FindLine(word), isFTUX);
  isFTUX = false;
}

void LightningWordsHandler::OnLevelComplete(int) {
  if (firstTimeLeft < 0) missedLevels = missedLevels + 1;
  if (SecondsLeft() > 0) EndTime();
  ForgetLevel();
}

void LightningWordsHandler::AppendLevelCompleteData(Json& properties) const {
  if (EventCompleted() || wordsInLevel < 1) return;
  properties.Set("Lightning Words", int(wordsInLevel));
  properties.Set("Lightning Words Time Remaining", int(firstTimeLeft));
}

// For the rest of the level: who pays while a word flashes has been led on by it.
void LightningWordsHandler::AppendCoinsSpentData(Json& properties) const {
  if (SecondsLeft() > 0) coinsSpent = true;
  properties.Set("Lightning Words", bool(coinsSpent));
}

float LightningWordsHandler::SecondsInAll() const {
  return static_cast<float>(std::min(Value(Economy(), "dur", 59, 0), longest) + 1);
}
std::string LightningWordsHandler::GetTimeText() const { return FormatText(":{0:D2}", GetLightningCountDown()); }
void LightningWordsHandler::Hold(bool held) { secondsKept = held ? GetLightningCountDown() + 1 : -1; }

class WGLightningWordsPopup : public WGWindow {};
REGISTER(WGLightningWordsPopup, WGWindow);
