/*
 * Lets players hunt for the words of a list while they play, with a prize once all are found.
 * Boards report words to OnValidWordSubmission, which writes the hunted ones into record; progress
 * and the readiness of the prize are worked out from that record and eventRequiredWords.
 * GetGameLevel helps those who have found nothing for a while, with a level that asks for a
 * missing word. lastColAt, the level of the last find, tells how long that while has been.
 */
#include "events/hunt/WordHuntEvent.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/drawing/Colors.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "levels/LevelScene.h"
#include "levels/QLDataParser.h"
#include "play/board/WordRegion.h"
#include "play/difficulty/DifficultySettingManager.h"
#include "player/Player.h"

namespace {
constexpr int chanceChooses = 100;  // from this level on the missing word is any, before it the shortest

bool Contains(const std::vector<std::string>& words, const std::string& word) {
  return std::ranges::find(words, word) != words.end();
}

// Levels are thinned out to the size of the one they replace, and that may have taken the very word.
bool AskFor(GameLevel& level, const std::string& word, size_t rows) {
  auto answers = Strings::Split(level.answers, "|", false), others = Strings::Split(level.extraWords, "|", false);
  auto isWord = [&](const std::string& each) { return WordRegion::ScrubStar(each) == word; };
  // Entries are compared through ScrubStar. A level that asks for the word already stays as it is.
  if (std::ranges::any_of(answers, isWord)) return true;
  // A word in neither list can't be asked for here, and the caller has to try another level.
  if (!std::erase_if(others, isWord)) return false;
  // The main word counts as the longest of all, so that it is the last to give way.
  auto least = std::ranges::min_element(answers, {}, [&](const std::string& answer) {
    return answer == level.MainWord() ? std::string::npos : answer.size();
  });
  // Keeps the number of answers when the rows are full. With 3 rows, the answers GRATE, RATE and
  // TEA, and RAT among the extra words, TEA becomes an extra word and RAT takes its row. With
  // fewer answers than rows, RAT is added.
  if (answers.size() >= rows && least != answers.end())
    others.push_back(std::exchange(*least, word));
  else
    answers.push_back(word);
  level.answers = Strings::Join(answers, "|");
  level.extraWords = Strings::Join(others, "|");
  level.actualWordCount = static_cast<int>(answers.size());
  return true;
}
}  // namespace

// In Spanish the event shows nothing at the start of a level, listens to no board, colours no
// tiles and replaces no level.
bool WordHuntEvent::Speaks() { return App::Title().GetCurrentLanguage() != "es"; }

void WordHuntEvent::Init(std::shared_ptr<GameEventV2> event) {
  WGEventHandler::Init(std::move(event));
  // Starts as if a word had been found one level before. With a run begun at level 20 and a
  // patience of 5, levels 20 to 24 stay as planned, and 25 is the first that can be replaced.
  if (record.BeginRun(*myEvent)) record.Set("lastColAt", App::Player().level - 1);
  OnDataUpdated();
}

void WordHuntEvent::OnDataUpdated() {
  std::vector<std::string> words;
  for (const Json& entry : Economy()["word_list"].Items()) {
    std::string word = Strings::Upper(entry.AsText());
    // A word listed twice would count double after a single find, since progress compares the
    // sizes of lists.
    if (!word.empty() && !Contains(words, word)) words.push_back(word);
  }
  // An empty list would have nothing missing, and the prize would be ready at once.
  if (words.empty())
    words = {"RAT", "OXEN", "TIGER", "RABBIT", "DRAGON", "SNAKE", "HORSE", "GOAT", "MONKEY", "ROOSTER", "DOG", "PIG"};
  eventRequiredWords = std::move(words);
}

bool WordHuntEvent::HasCollected(const std::string& word) const {
  return std::ranges::any_of(record["collected"].Items(), [&](const Json& each) { return each.AsText() == word; });
}
bool WordHuntEvent::IsMissing(const std::string& word) const {
  return Contains(eventRequiredWords, word) && !HasCollected(word);
}
std::vector<std::string> WordHuntEvent::Missing() const {
  std::vector<std::string> missing;
  for (const std::string& word : eventRequiredWords)
    if (!HasCollected(word)) missing.push_back(word);
  return missing;
}
// Goes by the present list, so a word that was noted but has since left the list doesn't count.
int WordHuntEvent::Collected() const { return static_cast<int>(eventRequiredWords.size() - Missing().size()); }
int WordHuntEvent::LastLevelCollectedWordAt() const { return record.GetInt("lastColAt", App::Player().level - 1); }

Color WordHuntEvent::CurrentColor() const {
  static const std::map<std::string, const char*> tileColorLookup = {
      {"RED", "#FF4F43E1"},          {"PINK", "#FF88C0E1"}, {"GREEN", "#6BF964E1"}, {"YELLOW", "#F7DC2AE1"},
      {"SPRING GREEN", "#7DEA08E1"}, {"BLUE", "#6ABFFFE1"}, {"ORANGE", "#FF930FE1"}};
  // An unknown or missing name gives red.
  auto color = tileColorLookup.find(Strings::Upper(Economy()["color"].AsText()));
  return *Colors::Find(color == tileColorLookup.end() ? tileColorLookup.at("RED") : color->second);
}

std::string WordHuntEvent::GetGameButtonText() const {
  return FormatText("{0}/{1}", Collected(), eventRequiredWords.size());
}
std::string WordHuntEvent::GetMainMenuButtonText() const { return GetEventDisplayName() + " " + GetGameButtonText(); }
std::string WordHuntEvent::GetProgressText() const {
  return FormatText(Localization::Localize("word_hunt_found", "{0} of {1} words"), Collected(),
                    eventRequiredWords.size());
}
float WordHuntEvent::GetProgress() const { return Share(Collected(), static_cast<int>(eventRequiredWords.size())); }

std::string WordHuntEvent::GetDescription() const {
  return DescribeByPrize(
      Phrase{"word_hunt_event_coins_desc", "Find every word while playing to earn {0} Coins"},
      Phrase{"word_hunt_event_bonus_wheel_desc",
             "Find all words on the list for a chance to earn up to {0} Coins or {1} Golden Pears on the Bonus Wheel!"},
      Phrase{"word_hunt_event_bonus_slots_desc",
             "Find all words on the list for a chance to win up to 900 coins or golden pears on the bonus spinner!"});
}

bool WordHuntEvent::IsRewardReadyToCollect() const { return !EventCompleted() && Missing().empty(); }
std::vector<EventPrize> WordHuntEvent::GetPrizes() const {
  return {EventPrize::Read(Economy()["reward"], {EventPrize::Kind::Coins, 250})};
}
std::string WordHuntEvent::GetPrizeText() const {
  return Localization::Localize("word_hunt_all_found", "All words found!");
}
void WordHuntEvent::OnPrizeCollected() {
  record.Set("rewCollected", true);
  UpdateProgress();
}

void WordHuntEvent::OnGameSceneBegan() {
  if (Speaks()) ShowOnce();
}

void WordHuntEvent::OnGameSceneInit() {
  // Reset before the early return, so that a find in one daily challenge is not reported for a
  // later one.
  wordCollectedInDC = false;
  WordRegion* board = WordRegion::Instance();
  if (!board || !Speaks()) return;
  // Both kinds of finds count, since a hunted word may be a mere extra word in this level.
  board->onWordFoundAction.Add(this, &WordHuntEvent::OnValidWordSubmission);
  board->onExtraWordFoundAction.Add(this, &WordHuntEvent::OnValidWordSubmission);
}

void WordHuntEvent::OnValidWordSubmission(std::string word) {
  // IsMissing also turns away a word that was found before, so each is noted once.
  if (!Speaks() || IsOver() || EventCompleted() || !IsMissing(word)) return;
  bool inDailyChallenge = LevelScene::isDaily;
  std::vector<Json> collected = record["collected"].Items();
  collected.emplace_back(word);
  record.Set("collected", Json::Array(std::move(collected)));
  // A find in the daily challenge leaves lastColAt alone, which goes by the player's own levels;
  // the flag keeps it for the report instead.
  if (inDailyChallenge)
    wordCollectedInDC = true;
  else
    record.Set("lastColAt", App::Player().level);
  if (LineWord* row = RowOf(word)) ColorAllVisibleTiles(*row);
  UpdateProgress();
  OfferPrize();
}

void WordHuntEvent::OnHintIncompleteWord(const std::string& word, const Cell&) {
  if (!Speaks() || !IsMissing(word)) return;
  if (LineWord* row = RowOf(word)) ColorAllVisibleTiles(*row);
}

LineWord* WordHuntEvent::RowOf(const std::string& word) {
  WordRegion* board = WordRegion::Instance();
  return board ? board->FindLine(word) : nullptr;
}

void WordHuntEvent::ColorAllVisibleTiles(const LineWord& row) const {
  // Tiles still hidden keep their look, unless the whole row is shown.
  for (auto& cell : row.cells)
    if (cell->isShown || row.isShown) cell->SetNewBackgroundAndColor(CurrentColor());
}

// Returns nothing where the planned level should stay. Otherwise it tries two ways: first a level
// with a main word as long as the planned one and the hunted word inside, then one built on the
// hunted word itself.
std::optional<GameLevel> WordHuntEvent::GetGameLevel(const GameLevel& planned) {
  int patience = Value(Economy(), "ml_no_col", 5, 0), playerLevel = App::Player().level;
  if (!Speaks() || IsOver() || playerLevel - LastLevelCollectedWordAt() <= patience) return {};
  auto missing = Missing();
  if (missing.empty()) return {};
  // Once built, the same level is given again, so a repeated call doesn't draw another word.
  if (generatedLevel) return generatedLevel;

  const std::string word =
      playerLevel < chanceChooses
          ? *std::ranges::min_element(missing, {}, &std::string::size)
          : missing[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(missing.size())))];
  int length = static_cast<int>(planned.MainWord().size()), own = static_cast<int>(word.size());
  int rows = LevelBuilder::CountAnswers(planned);
  // Only a word shorter than the planned main word can be one of several inside it. For 3 letters
  // in 6 the last argument is 2, and it never falls below 1.
  if (own < length)
    generatedLevel = QLDataParser::Builder().BuildLevelContainingWordOfLength(word, length, rows, true,
                                                                              std::max(1, length - own - 1));
  // AskFor doesn't just check: it may move the word among the answers of the level it is given.
  if (!generatedLevel || !AskFor(*generatedLevel, word, static_cast<size_t>(rows))) {
    LevelBuildParams params;
    params.levelWord = word;
    params.runWordRemoval = params.asksForLevelWord = true;
    params.amountRequired = rows;
    params.rareMaxRequiredWordLength = LevelBuildParams::allLetters;
    params.isChallengingLevel = params.includeUncommonAsRequiredWords =
        DifficultySettingManager::IsPlayingChallengingLevels();
    generatedLevel = QLDataParser::Builder().BuildLevelBasedOnWord(params);
    // If even this level can't ask for the word, it is dropped, and the result is empty.
    if (!AskFor(*generatedLevel, word, static_cast<size_t>(rows))) generatedLevel.reset();
  }
  if (generatedLevel) generatedLevel->playerLevel = planned.playerLevel;
  return generatedLevel;
}

void WordHuntEvent::AppendLevelCompleteData(Json& properties) const {
  // True only while the player is still at the level of the last find. The starting value, one
  // level lower, keeps it false for a run that has just begun.
  properties.Set("WH Word Collected", LastLevelCollectedWordAt() == App::Player().level);
}
void WordHuntEvent::AppendDailyChallengeCompleteData(Json& properties) const {
  properties.Set("WH Word Collected", wordCollectedInDC);
}

// Nothing uses this object by name; its construction hands over the event's key, its factory and
// its looks.
static const EventKind wordHunt("WordHunt", [] { return std::make_unique<WordHuntEvent>(); },
                                {.emblem = "events/word_hunt",
                                 .color = "moss",
                                 .name = Phrase{"word_hunt", "Word Hunt"},
                                 .window = "WordHuntPopup",
                                 .accessPoint = "wh"});
