#include "core/DebugPage.h"
#include "engine/drawing/Colors.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Resources.h"
#include "engine/values/Random.h"
#include "minigames/emojimatch/EmojiMatchCord.h"
#include "minigames/emojimatch/EmojiMatchDisplay.h"
#include "minigames/emojimatch/EmojiMatchLevel.h"
#include "minigames/shell/MinigameAudioController.h"
#include "minigames/shell/MinigameAutopilot.h"
#include "minigames/shell/MinigameClock.h"
#include "minigames/shell/MinigameLivesDisplay.h"
#include "minigames/shell/MinigameScreen.h"
#include "minigames/words/TraceArea.h"

// Emoji pairs: cords join pictures to the sayings that they stand for, quickly. The first board of a visit takes as
// long as it takes.
class EmojiMatchUIController : public MinigameScreen {
 public:
  using Way = std::pair<Vec3, Vec3>;
  // From each picture that hangs free to its saying. None while the board waits.
  std::vector<Way> MissingCords() const {
    std::vector<Way> ways;
    for (size_t i = 0; i < completed.size() && !blockInput; i++)
      if (!completed[i]) ways.emplace_back(cards[i].GetLinePosition(), phrases[i].GetLinePosition());
    return ways;
  }
  // For developers: it holds for all boards to come.
  void SetTimerSpeed(float speed) {
    timerSpeed = speed;
    clock->SetSpeed(speed);
  }

  static void Describe(Members<EmojiMatchUIController>& m) {
    using E = EmojiMatchUIController;
    m.field("board", &E::board)
        .field("cards", &E::cards)
        .field("phrases", &E::phrases)
        .field("cords", &E::cords)
        .field("draggingLine", &E::draggingLine)
        .field("livesDisplay", &E::livesDisplay)
        .field("clock", &E::clock)
        .field("FTUXHand", &E::FTUXHand)
        .field("FTUXText", &E::FTUXText);
  }

 private:
  using Place = EmojiMatchSelection::Place;
  static constexpr int mostLives = 3;
  static constexpr float wait_for_answer_time = 1.5f;

  void Start() override {
    MinigameScreen::Start();
    sets.emplace(Resources::Json("minigames/EmojiMatch/pairs"));
    livesDisplay->Init(mostLives);
    clock->timeUp = {this, &EmojiMatchUIController::TimeUp};
    board->pressed = {this, &EmojiMatchUIController::Press};
    board->touched = {this, &EmojiMatchUIController::Touch};
    board->released = {this, &EmojiMatchUIController::Release};
  }

  void Begin(int) override {
    livesDisplay->Refill();
    GetAndDisplayLevel();
  }
  void Next(int) override { GetAndDisplayLevel(); }
  void Resume() override { Begin(Level()); }
  void Halt(bool on) override {
    if (!on || blockInput) return;
    board->LetGo();
    selection.Clear();
    ShowSelection();
  }

  void GetAndDisplayLevel() {
    board->LetGo();  // of what a finger still held when time was up
    std::vector<EmojiPair> pairs = sets->GetLevel();
    completed.assign(pairs.size(), false);
    cards.Show(pairs.size());
    phrases.Show(pairs.size());
    cords.Show(0);
    std::vector<int> cardRows, phraseRows;
    for (size_t i = 0; i < pairs.size(); i++) {
      cards[i].Init(pairs[i].emojis);
      phrases[i].Init(pairs[i].phrase);
      cardRows.push_back(static_cast<int>(i));
    }
    phraseRows = cardRows;
    Random::Shared().Shuffle(cardRows);
    Random::Shared().Shuffle(phraseRows);
    float step = std::min(380.f, board->transform().Size().y / static_cast<float>(pairs.size()));
    for (size_t i = 0; i < pairs.size(); i++) {
      float middle = static_cast<float>(pairs.size() - 1) / 2;
      PutInto(cards[i], (middle - static_cast<float>(cardRows[i])) * step, step);
      PutInto(phrases[i], (middle - static_cast<float>(phraseRows[i])) * step, step);
    }
    selection.Clear();
    ShowSelection();
    blockInput = false;
    FTUXText->SetActive(PuzzlesSolved() == 0);
    FTUXHand->SetActive(false);
    clock->Set(EmojiMatchSets::GetLevelDuration(std::max(Level(), 1)));
    clock->SetSpeed(timerSpeed);
    bool untimed = std::exchange(firstSession, false) || Level() < 1;
    if (!untimed) clock->Run();
    if (Level() < 1) MoveFTUXHand();
  }

  static void PutInto(const EmojiMatchDisplay& display, float y, float room) {
    Transform& at = display.transform();
    at.SetAnchoredPosition({at.AnchoredPosition().x, y});
    at.SetLocalScale(std::min(1.f, room / 320));
  }

  Place PlaceAt(Vec2 point) const {
    Vec2 world = board->transform().ToWorld(point);
    auto holds = [&](const EmojiMatchDisplay& display) {
      Vec2 inside = display.transform().ToLocal(world), size = display.transform().Size();
      return std::abs(inside.x) <= size.x / 2 && std::abs(inside.y) <= size.y / 2;
    };
    for (int i = 0; i < static_cast<int>(completed.size()); i++) {
      if (completed[static_cast<size_t>(i)]) continue;
      if (holds(cards[static_cast<size_t>(i)])) return {EmojiMatchSelection::Card, i};
      if (holds(phrases[static_cast<size_t>(i)])) return {EmojiMatchSelection::Phrase, i};
    }
    return {};
  }

  void Press(Vec2 point) {
    pressedAt = point;
    dragged = false;
    if (blockInput) return;
    selection.Press(PlaceAt(point));
    if (PlaceAt(point).index != EmojiMatchSelection::none) MinigameAudioController::PlayGameSpecificSound("Note");
    ShowSelection();
  }

  void Touch(Vec2 point) {
    if (blockInput || (!dragged && (point - pressedAt).Length() <= 24)) return;
    dragged = true;
    selection.Drag(PlaceAt(point));
    finger = Vec3(board->transform().ToWorld(point));
    ShowSelection();
  }

  void Release() {
    dragged = false;
    if (blockInput) return;
    if (selection.Release()) CheckMatch();
    if (!blockInput) ShowSelection();
  }

  // The cord hangs from what is selected to the finger, or straight between the two.
  void ShowSelection() {
    int card = selection.Selected(EmojiMatchSelection::Card), phrase = selection.Selected(EmojiMatchSelection::Phrase);
    for (int i = 0; i < static_cast<int>(completed.size()); i++) {
      if (completed[static_cast<size_t>(i)]) continue;
      cards[static_cast<size_t>(i)].SetState(i == card ? MatchDisplayState::Selected : MatchDisplayState::Unselected);
      phrases[static_cast<size_t>(i)].SetState(i == phrase ? MatchDisplayState::Selected
                                                           : MatchDisplayState::Unselected);
    }
    draggingLine->object->SetActive(dragged && (card >= 0 || phrase >= 0));
    if (!draggingLine->object->IsActive()) return;
    draggingLine->Hang(card >= 0 ? cards[static_cast<size_t>(card)].GetLinePosition() : finger,
                       phrase >= 0 ? phrases[static_cast<size_t>(phrase)].GetLinePosition() : finger,
                       *Colors::Find("gold"));
  }

  void CheckMatch() {
    auto card = static_cast<size_t>(selection.Selected(EmojiMatchSelection::Card));
    auto phrase = static_cast<size_t>(selection.Selected(EmojiMatchSelection::Phrase));
    bool match = card == phrase;
    selection.Clear();
    draggingLine->object->SetActive(false);
    size_t tied = static_cast<size_t>(std::ranges::count(completed, true));
    cords.Show(tied + 1);
    cords[tied].Hang(cards[card].GetLinePosition(), phrases[phrase].GetLinePosition(),
                     *Colors::Find(match ? "mint" : "red"));
    if (match) cords[tied].LightUp();
    MatchDisplayState state = match ? MatchDisplayState::Correct : MatchDisplayState::Incorrect;
    cards[card].SetState(state);
    phrases[phrase].SetState(state);
    for (const Component* end :
         {static_cast<const Component*>(&cards[card]), static_cast<const Component*>(&phrases[phrase])})
      PunchScale(end, 0.3f, {.strength = {0.06f, 0.06f}, .vibrato = 4});
    if (match) completed[card] = true;
    FTUXHand->SetActive(false);
    bool all = std::ranges::count(completed, false) == 0;
    MinigameAudioController::PlayGameSpecificSound(!match ? "Lose" : all ? "Win" : "Word");
    if (!match || all) End(all);
  }

  Routine End(bool won) {
    blockInput = true;
    clock->Stop();
    if (won) {
      if (Solved(wait_for_answer_time)) livesDisplay->Refill();
      co_return;
    }
    co_await Played(wait_for_answer_time);
    OnFailure();
  }

  void TimeUp() {
    MinigameAudioController::PlayGameSpecificSound("Lose");
    OnFailure();
  }

  // The first level teaches: there a wrong pair costs nothing, and the same board goes on.
  void OnFailure() {
    if (Level() < 1) {
      cords.Show(static_cast<size_t>(std::ranges::count(completed, true)));
      blockInput = false;
      ShowSelection();
      return;
    }
    livesDisplay->Lose();
    if (livesDisplay->Left() > 0) {
      GetAndDisplayLevel();
      return;
    }
    blockInput = true;
    Failed();
  }

  Routine MoveFTUXHand() {
    co_await Played(0.5f);
    while (true) {
      co_await Until([this] { return !blockInput; });
      auto [from, to] = MissingCords().front();
      FTUXHand->transform.SetPosition(from);
      FTUXHand->SetActive(true);
      MoveTo(FTUXHand, to, 2).Ease(Ease::Linear);
      co_await Played(2);
      FTUXHand->SetActive(false);
      co_await Played(0.2f);
    }
  }

  std::optional<EmojiMatchSets> sets;
  EmojiMatchSelection selection;
  std::vector<bool> completed;
  bool firstSession = true;  // its board has no clock
  bool blockInput = true;
  bool dragged = false;
  float timerSpeed = 1;
  Vec2 pressedAt;
  Vec3 finger;

  Ref<TraceArea> board;
  Repeated<EmojiMatchCardDisplay> cards;
  Repeated<EmojiMatchPhraseDisplay> phrases;
  Repeated<EmojiMatchCord> cords;
  Ref<EmojiMatchCord> draggingLine;
  Ref<MinigameLivesDisplay> livesDisplay;
  Ref<MinigameClock> clock;
  Ref<SceneObject> FTUXHand, FTUXText;
};
REGISTER(EmojiMatchUIController, MinigameScreen);

class EmojiMatchAutopilot : public MinigameAutopilot {
  void RunAction() override {
    auto* game = Objects::First<EmojiMatchUIController>();
    for (auto [from, to] : game->MissingCords()) Draw(game, {from, to}, 2);
  }
};
REGISTER(EmojiMatchAutopilot, MinigameAutopilot);

namespace {
auto SetSpeed(float speed) { return IfPlayed(&EmojiMatchUIController::SetTimerSpeed, speed); }

const DebugPage emojiMatch("Minigames", [](DebugEntries& entries) {
  entries.Group("Emoji Match Hacks", 13)
      .Press("Slow Down Timer", SetSpeed(0.1f))
      .Press("Freeze Timer", SetSpeed(0))
      .Press("Resume Timer", SetSpeed(1));
});
}  // namespace
