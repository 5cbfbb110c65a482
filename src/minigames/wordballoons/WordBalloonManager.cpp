/*
 * Runs a board on which a finger traces words among hanging balloons. Begin() settles the level
 * data and CreateGrid() builds board and tiles from it, so a reset can start over from the same
 * data. Touch() feeds slots to the board while the finger moves, ResolveInput() asks it for the
 * verdict, and Pop() plays the outcome and chooses between victory, defeat and the next move. A
 * slot names a balloon for its whole life, wherever it has moved, and the state keeps input shut
 * while balloons burst and rise.
 */
#include "engine/controls/Button.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Resources.h"
#include "engine/values/AnyOf.h"
#include "engine/values/Format.h"
#include "minigames/shell/MinigameAudioController.h"
#include "minigames/shell/MinigameAutopilot.h"
#include "minigames/shell/MinigameScreen.h"
#include "minigames/wordballoons/WordBalloonBoard.h"
#include "minigames/wordballoons/WordBalloonGridGenerator.h"
#include "minigames/wordballoons/WordBalloonLetterTile.h"
#include "minigames/words/TraceArea.h"
#include "ui/Localization.h"
#include "ui/lists/Repeated.h"

// Balloons: words hang below a stall's roof, and each that pops lets the letters below it rise into new ones. No clock
// presses, but who pops without a plan gets stuck.
class WordBalloonManager : public MinigameScreen {
 public:
  // Where a finger draws the next word: from its first letter to the last. Nothing while the board moves.
  std::vector<Vec3> NextWord() const {
    std::vector<int> slots = IsOpen() ? board.GetSolvableSlotSequence() : std::vector<int>();
    if (slots.empty()) return {};
    return {Tile(slots.front()).transform().Position(), Tile(slots.back()).transform().Position()};
  }

  static void Describe(Members<WordBalloonManager>& m) {
    using W = WordBalloonManager;
    m.field("letterGrid", &W::letterGrid)
        .field("letterTiles", &W::letterTiles)
        .field("looks", &W::looks)
        .field("categoryLabel", &W::categoryLabel)
        .field("levelCompleteOverlay", &W::levelCompleteOverlay)
        .field("hintButton", &W::hintButton)
        .field("resetBoardButton", &W::resetBoardButton)
        .field("newBoardButton", &W::newBoardButton)
        .field("flyoutGroup", &W::flyoutGroup)
        .field("flyoutLabel", &W::flyoutLabel)
        .field("lesson", &W::lesson)
        .field("lessonText", &W::lessonText)
        .field("pointer", &W::pointer);
  }

 private:
  enum class GameState { Preparation, Active, GameOver };

  bool IsOpen() const { return state == GameState::Active; }
  bool Teaches() const { return Level() == 0; }
  size_t Found() const { return currentLevelData.requiredWords.size() - board.RemainingWords().size(); }
  // Tiles are found by the place of their slot in slots, so the slot has to be one the board began
  // with.
  WordBalloonLetterTile& Tile(int slot) const {
    return letterTiles[static_cast<size_t>(std::ranges::find(slots, slot) - slots.begin())];
  }

  void Start() override {
    MinigameScreen::Start();
    words.emplace(Resources::Json("minigames/WordBalloons/word_categories"));
    letterGrid->touched = {this, &WordBalloonManager::Touch};
    letterGrid->released = {this, &WordBalloonManager::ResolveInput};
    hintButton->clicked.Add({this, &WordBalloonManager::OnHintClicked});
    resetBoardButton->clicked.Add({this, &WordBalloonManager::CreateGrid});
    // Deals the same level afresh, whereas a reset keeps the words.
    newBoardButton->clicked.Add({this, [this] { Begin(Level()); }});
  }

  void Begin(int level) override {
    currentLevelData = level == 0
                           ? WordBalloonLevelData::Lesson()
                           : WordBalloonGridGenerator::Deal(*words, WordBalloonDataManager::GetAmountOfWords(level));
    CreateGrid();
  }
  void Resume() override { CreateGrid(); }
  void Halt(bool on) override {
    if (!on) return;
    letterGrid->LetGo();
    ForgetTrace();
  }

  // The whole board, whatever was popped.
  void CreateGrid() {
    // Ends a flyout or pointer still under way, which would otherwise go on over the new board.
    StopRoutines();
    board = WordBalloonBoard(currentLevelData);
    slots = board.Slots();
    int rows = static_cast<int>(currentLevelData.gridData.size()) / currentLevelData.columnLimit;
    Vec2 room = letterGrid->transform().Size();
    // Shrinks the balloons to fit but never enlarges them: nine columns need 9 × 162 = 1458, so a
    // room 729 wide gives 0.5 unless the height asks for less. It has to be set before PlaceOf()
    // is called below.
    scale = std::min(
        {1.f, room.x / (full.x * static_cast<float>(board.Columns())), room.y / (full.y * static_cast<float>(rows))});
    letterGrid->step = full.x * scale / 3;
    letterTiles.Show(slots.size());
    for (size_t i = 0; i < slots.size(); i++) {
      letterTiles[i].Initialize(board.Letter(slots[i]), AnyOf(looks));
      letterTiles[i].transform().SetAnchoredPosition(PlaceOf(slots[i]));
      letterTiles[i].transform().SetLocalScale(0.3f * scale);
      ScaleTo(letterTiles[i].object, scale, 0.3f).Ease(Ease::BackOut).Delay(0.01f * static_cast<float>(i));
    }
    categoryLabel->text = currentLevelData.category;
    levelCompleteOverlay->object->SetActive(false);
    flyoutGroup->object->SetActive(false);
    Open(GameState::Active);
    Teach();
  }

  void Open(GameState now) {
    state = now;
    hintButton->object->SetActive(!Teaches());
    // Shut while balloons pop, so that no reset or hint can cut in on Pop().
    for (Button* button : {hintButton.get(), resetBoardButton.get(), newBoardButton.get()})
      button->interactable = IsOpen();
  }

  // Rows hang from the top, and the columns that are left keep to the middle.
  Vec2 PlaceOf(int slot) const {
    // Find() is taken to succeed, so the slot must still be on the board. With seven columns at
    // full scale, column 0 lies at -3 × 162 = -486 and column 3 at 0; the middle of row 0 lies 86
    // below the top edge.
    auto [column, row] = *board.Find(slot);
    return {(static_cast<float>(column) - static_cast<float>(board.Columns() - 1) / 2) * full.x * scale,
            letterGrid->transform().Size().y / 2 - (static_cast<float>(row) + 0.5f) * full.y * scale};
  }

  void Touch(Vec2 at) {
    if (!IsOpen()) return;
    // The reverse of PlaceOf(): with seven columns at full scale, x = -486 gives 0.5 and so column
    // 0.
    float column = at.x / (full.x * scale) + static_cast<float>(board.Columns()) / 2;
    float row = (letterGrid->transform().Size().y / 2 - at.y) / (full.y * scale);
    // Rounded down before the cast, which alone would turn -0.5 into 0 and take a touch beside the
    // board for its first column.
    auto slot = board.At({static_cast<int>(std::floor(column)), static_cast<int>(std::floor(row))});
    if (!slot || (!allowed.empty() && std::ranges::count(allowed, *slot) == 0)) return;
    std::vector<int> before = board.Trace();
    board.RegisterSlotForInput(*slot);
    if (board.Trace() == before) return;
    // Old trace first, so that slots in both end up selected and a letter that was dropped returns
    // to idle.
    ShowTrace(before, LetterTileState::IDLE);
    ShowTrace(board.Trace(), LetterTileState::SELECTED);
    if (board.Trace().size() > before.size())
      MinigameAudioController::PlayGameSpecificSound("Note", static_cast<int>(board.Trace().size()) - 1, 0.4f);
  }

  void ShowTrace(const std::vector<int>& trace, LetterTileState look) const {
    for (int slot : trace) Tile(slot).ChangeState(look);
  }
  void ForgetTrace() {
    // The board still has to know the trace here, for it tells which tiles to reset.
    ShowTrace(board.Trace(), LetterTileState::IDLE);
    board.ForgetTrace();
  }

  void ResolveInput() {
    if (!IsOpen()) return;
    ShowTrace(board.Trace(), LetterTileState::IDLE);
    // An empty word needs no answer; a word without removed slots is one the level doesn't use.
    auto [word, removed] = board.ResolveInput();
    if (word.empty()) return;
    if (removed.empty()) {
      MinigameAudioController::PlayButtonSound(1);
      ShowFlyoutStatus(
          FormatText(Localization::Localize("minigames_balloons_unused", "{0} is not used in this level"), word));
      return;
    }
    Pop(removed);
  }

  // One after the other, each a note higher; then the letters below rise and bump against those above.
  Routine Pop(std::vector<int> removed) {
    // The slots are taken by value, since the routine outlives the call that started it. The board
    // has already dropped them, and only the tiles still show them.
    Open(GameState::Preparation);
    pointer->object->SetActive(false);
    constexpr float each = 0.06f;
    // Called before the bursts, so their time is added: six letters give 0.36 + 1.5 = 1.86
    // seconds.
    if (board.RemainingWords().empty()) Solved(each * static_cast<float>(removed.size()) + 1.5f);
    for (size_t i = 0; i < removed.size(); i++) {
      MinigameAudioController::PlayGameSpecificSound("Pop", static_cast<int>(i));
      Tile(removed[i]).Pop();
      co_await Played(each);
    }
    for (int slot : board.Slots()) AnchoredMoveTo(Tile(slot).object, PlaceOf(slot), 0.55f).Ease(Ease::BounceOut);
    // Asked first, since a cleared board has no word to trace either and would pass for a lost
    // one. After a victory the state stays at Preparation, which keeps touches out.
    if (board.RemainingWords().empty()) {
      CompleteLevel();
    } else if (board.GetSolvableSlotSequence().empty()) {
      EndGame();
    } else {
      Open(GameState::Active);
      Teach();
    }
  }

  void CompleteLevel() {
    lesson->SetActive(false);
    MinigameAudioController::PlayGameSpecificSound("Win");
    levelCompleteOverlay->object->SetActive(true);
    levelCompleteOverlay->alpha = 0;
    FadeTo(levelCompleteOverlay, 1, 0.1f);
  }

  Routine EndGame() {
    Open(GameState::GameOver);
    MinigameAudioController::PlayGameSpecificSound("Lose");
    ShowFlyoutStatus(Localization::Localize(
        "minigames_balloons_stuck", "<b><size=90>No Moves Left</size></b>\nPlan ahead to identify every word!"));
    // Leaves the message time to be read before the failure is reported.
    co_await Played(1.5f);
    Failed();
  }

  void OnHintClicked() {
    std::vector<int> word = board.GetSolvableSlotSequence();
    MinigameAudioController::PlayGameSpecificSound("Word");
    for (int slot : word) Tile(slot).Highlight();
    if (word.empty()) ShowFlyoutStatus(Localization::Localize("minigames_balloons_no_hint", "No hints found!"));
  }

  void ShowFlyoutStatus(const std::string& message) {
    // Otherwise the end of the older flight would hide the newer message: one shown 2 seconds
    // after another would be gone 0.9 seconds later.
    if (flyout) flyout->Stop();
    flyout = Fly(message);
  }
  Routine Fly(std::string message) {
    flyoutLabel->text = message;
    flyoutGroup->alpha = 0;
    flyoutGroup->object->SetActive(true);
    FadeTo(flyoutGroup, 1, 0.1f);
    co_await Played(2.6f);
    FadeTo(flyoutGroup, 0, 0.3f);
    co_await Played(0.3f);
    flyoutGroup->object->SetActive(false);
  }

  // The first two words are shown, and nothing else can be touched. The last one is left to the player for a while.
  void Teach() {
    // The routine is stopped along with any tween it left on the pointer, so that an old move
    // doesn't pull it away from the new word.
    if (pointing) pointing->Stop();
    Tweens::Kill(pointer->object);
    lesson->SetActive(Teaches() && Found() < 2);
    pointer->object->SetActive(false);
    // Touch() takes an empty list as no limit.
    allowed.clear();
    if (!Teaches()) return;
    lessonText->text =
        Found() == 0 ? Localization::Localize("minigames_balloons_find", "Find words to pop Balloons")
                     : Localization::Localize("minigames_balloons_every", "Pop every Balloon to complete the level");
    std::vector<int> word = board.GetSolvableSlotSequence();
    if (Found() < 2) allowed = word;
    // The 0.6 seconds outlast the 0.55 that the balloons take to rise, so the pointer finds them
    // at rest.
    pointing = Point(word, Found() < 2 ? 0.6f : 3);
  }
  Routine Point(std::vector<int> word, float delay) {
    co_await Played(delay);
    pointer->object->SetActive(true);
    // Pop() ends the loop by leaving Active. One round takes 0.15 + 1 + 0.65 = 1.8 seconds, and
    // the word must have at least one slot.
    while (IsOpen()) {
      pointer->alpha = 0;
      pointer->transform().SetPosition(Tile(word.front()).transform().Position());
      FadeTo(pointer, 1, 0.15f);
      co_await Played(0.15f);
      MoveTo(pointer, Tile(word.back()).transform().Position(), 1).Ease(Ease::Linear);
      co_await Played(1);
      FadeTo(pointer, 0, 0.15f);
      co_await Played(0.65f);
    }
  }

  static constexpr Vec2 full = {162, 172};  // what a balloon takes up where there is room

  std::optional<WordBalloonDataManager> words;
  WordBalloonLevelData currentLevelData;
  WordBalloonBoard board;
  GameState state = GameState::Preparation;
  std::vector<int> slots;    // of the tiles, in their order
  std::vector<int> allowed;  // in the lesson: all that can be touched
  float scale = 1;
  std::optional<Routine> flyout, pointing;

  Ref<TraceArea> letterGrid;
  Repeated<WordBalloonLetterTile> letterTiles;
  std::vector<std::string> looks;
  Ref<Text> categoryLabel, flyoutLabel, lessonText;
  Ref<CanvasGroup> levelCompleteOverlay, flyoutGroup, pointer;
  Ref<Button> hintButton, resetBoardButton, newBoardButton;
  Ref<SceneObject> lesson;
};
REGISTER(WordBalloonManager, MinigameScreen);

// Traces the next word from end to end; while the board isn't Active, NextWord() gives it no
// points.
class WordBalloonAutopilot : public MinigameAutopilot {
  void RunAction() override {
    auto* game = Objects::First<WordBalloonManager>();
    Draw(game, game->NextWord(), 2);
  }
};
REGISTER(WordBalloonAutopilot, MinigameAutopilot);
