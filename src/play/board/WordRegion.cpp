/*
 * Judges each word the player spells and carries out what follows from it. CheckAnswer sorts a
 * word into a new answer, an answer found before or a word outside the rows, and passes the first
 * to ShowFound and the last to CheckOther. ShowFound marks the row, then the rows that cross it,
 * and only then saves and looks for the end of the level. The routine kept in `completion` lets
 * that end begin once and makes the board no longer ready.
 */
#include "play/board/WordRegion.h"

#include "audio/WGSoundController.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "engine/objects/SceneObject.h"
#include "levels/LevelScene.h"
#include "play/MainController.h"
#include "play/board/WGCompliment.h"
#include "play/extrawords/ExtraWord.h"
#include "play/wheel/TextPreview.h"
#include "player/Player.h"
#include "tracking/WGTimelineTracker.h"
#include "ui/windows/WGWindowManager.h"

namespace {
// On the word above the wheel.
void Show(void (TextPreview::*verdict)()) {
  if (TextPreview* preview = TextPreview::Instance()) (preview->*verdict)();
}
}  // namespace

WordRegion* WordRegion::Instance() {
  static Ref<WordRegion> board;
  if (board) return board.get();

  // A daily level counts as daily even where the title plays crosswords.
  Kind kind = LevelScene::isDaily             ? Kind::DailyChallenge
              : App::Gameplay().IsCrossword() ? Kind::Crossword
                                              : Kind::Normal;
  // The found board is kept until it is gone; only then is the scene searched again. Should
  // several boards be of this kind, the last one wins.
  for (WordRegion* found : Objects::All<WordRegion>(true))
    if (found->GetKind() == kind) board = found;
  return board.get();
}

std::string WordRegion::GetFirstIncompleteWord() const {
  auto hidden = GetHiddenWords();
  return hidden.empty() ? "" : hidden.front();
}

std::vector<std::string> WordRegion::GetHiddenWords() const { return GetWords(false); }
std::vector<std::string> WordRegion::GetCompletedWords() const { return GetWords(true); }

std::vector<std::string> WordRegion::GetWords(bool shown) const {
  std::vector<std::string> found;
  for (auto& line : lines)
    if (line->isShown == shown) found.push_back(line->answer);
  return found;
}

int WordRegion::GetTotalAcceptableWords() const { return static_cast<int>(words.extra.size() + words.rows.size()); }

// The comparison gives 1 or 0 as the start: "*CAT" becomes "CAT", while "CAT" and an empty word
// stay as they are.
std::string WordRegion::ScrubStar(const std::string& word) { return word.substr(word.starts_with('*')); }

SceneObject* WordRegion::SafeTransform() const { return safeTransform ? safeTransform.get() : object; }

// Where words cross, one of them may still be hidden.
void WordRegion::TryShowWordDefinition(const Cell& cell) {
  for (auto& line : lines)
    if (line->isShown && std::ranges::find(line->cells, &cell, &Ref<Cell>::get) != line->cells.end())
      return line->DisplayDefiniton();
}

void WordRegion::CheckAnswer(const std::string& word) {
  // A finger may still be on its way when the level has paid for its words.
  if (MainController::Instance()->IsLevelComplete()) return Show(&TextPreview::FadeOut);
  LineWord* row = FindLine(word);
  if (!row) {
    if (!word.empty()) CheckOther(word);
  } else if (row->isShown) {
    Show(&TextPreview::SetExistColor);
    row->ShowExists();
    WGSoundController::Play(GeneralClip::WordExist);
  } else {
    ShowFound(*row);
  }
  // Each verdict above only sets a colour; the fade follows for all of them, and for an empty word
  // too.
  Show(&TextPreview::FadeOut);
}

// A word that fills no row.
void WordRegion::CheckOther(const std::string& word) {
  bool isWord = words.Judge(word) == BoardWords::Verdict::Extra;
  ExtraWord* extraWords = ExtraWord::Instance();
  // ExtraWord has the last say: a word of the level that it turns down is handled below like a
  // wrong one.
  if (extraWords && extraWords->ProcessWord(word, isWord)) {
    onExtraWordFoundAction.Run(word);
    Show(&TextPreview::SetValidColor);
    MainController::Instance()->Count(&LevelCounters::extraWordsFound);
    onValidWordSubmitted.Run(word, true);
    WGTimelineTracker::ExtraWordSpelled(word);
    return;
  }
  Show(&TextPreview::SetWrongColor);
  // An extra word that was turned down still breaks the chain, but is not reported as invalid.
  // Neither is a slip of one or two letters.
  if (!isWord && word.size() >= 3) onInvalidWordSubmitted.Run();
  correctChainCount = 0;
  WGSoundController::Play(GeneralClip::WordIncorrect);
}

void WordRegion::ShowFound(LineWord& row) {
  Show(&TextPreview::SetAnswerColor);
  onValidWordSubmitted.Run(row.answer, false);
  if (row.isStarred) CurrencyController::CreditBalance(App::GetGameEcon().wordCoinBonus, "Word Coin Bonus");
  // This sets the flags of the row and its cells at once, and the steps below read them.
  row.ShowAnswer(0);
  MainController::Instance()->AddCompletedWord(row.answer);
  // Counted before the praise is considered, so the third answer in a row already reaches the
  // chain of 3.
  correctChainCount++;
  MaybeCompliment(row);

  // Must come before CheckGameComplete: a row filled only by crossing letters would otherwise
  // still count as hidden, and the level would not end.
  CheckCrossed();
  WGTimelineTracker::WordSpelled(row.answer);
  onWordFoundAction.Run(row.answer);
  CheckGameComplete();

  WGSoundController::Play(GeneralClip::WordFound);
  onWordFound.Run();
  if (std::find(words.required.begin(), words.required.end(), row.answer) != words.required.end())
    if (ExtraWord* extraWords = ExtraWord::Instance()) extraWords->CheckRequiredExtraWord();
  UpdateOverlayUI(&row, false);
  UpdateProgressBar();
}

// Where words cross, the letters of one may complete others.
void WordRegion::CheckCrossed(bool isReward) {
  // The answers are gathered first and announced after the loop, so listeners see all rows in
  // their final state and cannot disturb the walk through `lines`.
  std::vector<std::string> completed;
  for (auto& line : lines) {
    if (line->isShown) continue;
    line->CheckShown();
    if (line->isShown) completed.push_back(line->answer);
  }
  for (const std::string& answer : completed) onWordHinted.Run(answer, !isReward);
}

void WordRegion::MaybeCompliment(const LineWord& row) {
  constexpr int firstLevel = 3, goodChain = 3;
  if (!compliment || App::Player().level < firstLevel) return;
  // The last row of the board earns praise even when the chain is only 1.
  if (correctChainCount >= goodChain || lines.back() == &row) compliment->ShowRandom();
}

void WordRegion::CheckGameComplete() {
  SaveLevelProgress();
  // A board without rows is not a complete one. Once `completion` is set, later calls only save.
  if (!completion && !lines.empty() && GetHiddenWords().empty()) completion = CompleteLevel();
}

Routine WordRegion::CompleteLevel() {
  if (pauseLevelCompleteFlow) co_await Until{[this] { return !pauseLevelCompleteFlow; }};
  co_await Seconds{1.5f};  // the last letters land
  // The stored required words go before the listeners run, so they must take them from the board
  // and not from the store.
  ClearLevelProgress();
  onLevelComplete.Run(*gameLevel);
  if (MainController* controller = MainController::Instance()) controller->OnComplete();
  WGTimelineTracker::LevelCompleted();
  // A board of 5 rows or fewer ends without praise.
  if (compliment && lines.size() > 5) compliment->ShowRandom();
  Cheer();
}

// A wave runs through all letters. It is over when the next window comes.
void WordRegion::Cheer() {
  constexpr float seconds = 1;
  // With 5 rows and 5 letters in the last, the step is 0.1 seconds: the fourth letter of the third
  // row gets 0.5, and the final letter 0.8. Cells on one diagonal share a delay.
  float step = seconds / static_cast<float>(lines.size() + lines.back()->cells.size());
  for (size_t row = 0; row < lines.size(); row++)
    for (size_t cell = 0; cell < lines[row]->cells.size(); cell++)
      lines[row]->cells[cell]->Cheer(step * static_cast<float>(row + cell));
}

void WordRegion::Describe(Members<WordRegion>& m) {
  m.field("compliment", &WordRegion::compliment)
      .field("safeTransform", &WordRegion::safeTransform)
      .field("hintEffect", &WordRegion::hintEffect);
}

REGISTER(WordRegion, WordRegionBase);

static const ScreenReady board([](bool& ready) {
  // Without a board `ready` keeps the value it came with.
  if (WordRegion* board = WordRegion::Instance()) ready = board->IsReady();
});
