#include "engine/drawing/Colors.h"
#include "engine/interface/shapes/Lines.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Resources.h"
#include "minigames/shell/MinigameAudioController.h"
#include "minigames/shell/MinigameAutopilot.h"
#include "minigames/shell/MinigameClock.h"
#include "minigames/shell/MinigameLivesDisplay.h"
#include "minigames/shell/MinigameScreen.h"
#include "minigames/wordfill/WFLetter.h"
#include "minigames/wordfill/WordFillLevel.h"
#include "minigames/words/TraceArea.h"
#include "ui/Localization.h"
#include "ui/lists/Repeated.h"

// Word fill: a window full of letters, and the words of one theme that fill it. Each other word brings five seconds.
class WordFillUIController : public MinigameScreen {
 public:
  // Where a finger draws the next word. Nothing while the board waits.
  std::vector<Vec3> NextWord() const {
    std::vector<Vec3> points;
    if (open)
      for (int cell : NextWay()) points.push_back(Tile(cell).transform().Position());
    return points;
  }

  static void Describe(Members<WordFillUIController>& m) {
    using W = WordFillUIController;
    m.field("boardTransform", &W::boardTransform)
        .field("allLetters", &W::allLetters)
        .field("frame", &W::frame)
        .field("glass", &W::glass)
        .field("trace", &W::trace)
        .field("categoryText", &W::categoryText)
        .field("spellingWord", &W::spellingWord)
        .field("lifeGainIndicator", &W::lifeGainIndicator)
        .field("clock", &W::clock)
        .field("lives", &W::lives)
        .field("keeper", &W::keeper)
        .field("FTUXText", &W::FTUXText)
        .field("FTUXMessage", &W::FTUXMessage)
        .field("FTUXHand", &W::FTUXHand);
  }

 private:
  using Verdict = WordFillBoard::Verdict;
  enum class Lesson { None, First, Second, OtherWord };

  WFLetter& Tile(int cell) const { return allLetters[static_cast<size_t>(cell)]; }

  void Start() override {
    MinigameScreen::Start();
    auto read = [](const char* name) { return Resources::Json(std::string("minigames/WordFill/") + name); };
    dealer.emplace(read("word_fill_levels"), read("word_fill_categories"), read("shape_def"),
                   read("word_fill_configurations"));
    for (const Json& word : read("word_fill_words").Items()) commonAndUncommonWords.insert(word.ToText());
    lives->Init(mostLives);
    clock->timeUp = {this, &WordFillUIController::TimeUp};
    boardTransform->pressed = {this, &WordFillUIController::Press};
    boardTransform->touched = {this, &WordFillUIController::Touch};
    boardTransform->released = {this, &WordFillUIController::Submit};
  }

  void Begin(int) override {
    lives->Refill();
    StartLevel();
  }
  void Next(int) override { StartLevel(); }
  void Resume() override { Begin(Level()); }
  void Halt(bool on) override {
    if (!on) return;
    boardTransform->LetGo();
    board.ForgetTrace();
    ShowTrace();
  }

  void StartLevel() {
    board = WordFillBoard(dealer->CreateLevel(Level()), &commonAndUncommonWords);
    found = 0;
    categoryText->text = board.Level().category;
    spellingWord->text = "";
    lifeGainIndicator->SetActive(false);
    clock->Set(board.Level().time);
    LayLetters();
    ShowTrace();
    lesson = Level() == 0 ? Lesson::First : Level() == 1 ? Lesson::OtherWord : Lesson::None;
    Teach();
  }

  void LayLetters() {
    const WordFillLevel& level = board.Level();
    Vec2 room = boardTransform->transform().Size() - Vec2{80, 80};
    cell = std::min({240.f, room.x / static_cast<float>(level.width), room.y / static_cast<float>(level.height)});
    boardTransform->step = cell / 6;
    frame->transform.SetSize(
        {cell * static_cast<float>(level.width) + 64, cell * static_cast<float>(level.height) + 64});
    allLetters.Show(level.letters.size());
    for (int i = 0; i < static_cast<int>(level.letters.size()); i++) {
      Tile(i).Show(level.letters[static_cast<size_t>(i)]);
      Tile(i).transform().SetLocalScale(cell / 184);
      Tile(i).transform().SetAnchoredPosition(
          {(static_cast<float>(i % level.width) - static_cast<float>(level.width - 1) / 2) * cell,
           (static_cast<float>(level.height - 1) / 2 - static_cast<float>(i / level.width)) * cell});
    }
  }

  void Press(Vec2 at) { TouchWithin(0.71f, at); }
  // A word begins where the finger comes down. On its way corners belong to nobody, so that a finger that cuts one
  // doesn't take a letter along.
  void Touch(Vec2 at) {
    if (!board.Spelling().empty()) TouchWithin(0.46f, at);
  }
  void TouchWithin(float reach, Vec2 at) {
    const WordFillLevel& level = board.Level();
    float x = at.x / cell + static_cast<float>(level.width) / 2, y = static_cast<float>(level.height) / 2 - at.y / cell;
    int column = static_cast<int>(std::floor(x)), row = static_cast<int>(std::floor(y));
    if (!open || column < 0 || row < 0 || column >= level.width || row >= level.height) return;
    if (Vec2{x - static_cast<float>(column) - 0.5f, y - static_cast<float>(row) - 0.5f}.Length() > reach) return;
    if (!board.Touch(column + row * level.width)) return;
    MinigameAudioController::PlayButtonSound(1);
    if (verdictShown) verdictShown->Stop();
    spellingWord->text = board.Word();
    spellingWord->color = *Colors::Find("gold");
    ShowTrace();
  }

  void ShowTrace() {
    std::vector<Vec3> points;
    for (int i = 0; i < static_cast<int>(board.Level().letters.size()); i++)
      if (!board.IsUsed(i)) Tile(i).SetAvailable();
    for (int each : board.Spelling()) {
      Tile(each).SetSelected();
      points.push_back(Tile(each).transform().Position());
    }
    trace->points = points;
  }

  void Submit() {
    if (!open) return;
    constexpr const char* required[] = {"", "RED", "TAN", "HOW"};
    std::vector<int> cells = board.Spelling();
    Verdict verdict = board.Submit(required[static_cast<int>(lesson)]);
    if (verdict == Verdict::Nothing) return;
    ShowTrace();
    verdictShown = ShowVerdict(verdict);
    if (verdict == Verdict::Answer) {
      for (int each : cells) Tile(each).SetUsed(glass[found % glass.size()]);
      found++;
    }
    if (board.IsFilled()) {
      BeatLevel();
    } else if (lesson != Lesson::None && verdict != Verdict::Wrong) {
      lesson = lesson == Lesson::First ? Lesson::Second : Lesson::None;
      Teach();
    }
  }

  // The word can be read for a while, unless another one begins.
  Routine ShowVerdict(Verdict verdict) {
    MinigameAudioController::PlayButtonSound(verdict == Verdict::Wrong ? 3 : 2);
    spellingWord->color = *Colors::Find(verdict == Verdict::Wrong ? "red" : "mint");
    if (verdict == Verdict::Wrong) ShakePosition(spellingWord, 0.3f, {.strength = {14, 0}, .vibrato = 12});
    if (verdict == Verdict::ExtraWord) GainExtraWordBonus();
    co_await Played(2);
    spellingWord->text = "";
  }

  Routine GainExtraWordBonus() {
    clock->Add(5);
    lifeGainIndicator->SetActive(true);
    PunchScale(lifeGainIndicator, 0.4f, {.strength = {0.3f, 0.3f}, .vibrato = 4});
    int gain = ++gains;
    co_await Played(2);
    if (gain == gains) lifeGainIndicator->SetActive(false);
  }

  void BeatLevel() {
    Close();
    MinigameAudioController::PlayGameSpecificSound("Win");
    PunchScale(keeper, 0.5f, {.strength = {0, -0.09f}, .vibrato = 3});
    Solved(1.5f);
  }

  void TimeUp() { LostLife(); }
  Routine LostLife() {
    Close();
    board.ForgetTrace();
    ShowTrace();
    lives->Lose();
    MinigameAudioController::PlayGameSpecificSound("Lose");
    ShakeRotation(keeper, 0.5f, {.strength = {0, 0, 5}, .vibrato = 8});
    co_await Played(1.5f);
    if (lives->Left() > 0)
      StartLevel();
    else
      Failed();
  }

  void Close() {
    open = false;
    clock->Stop();
    boardTransform->LetGo();
    FTUXHand->SetActive(false);
    FTUXMessage->SetActive(false);
  }

  const std::vector<int>& NextWay() const {
    static const std::vector<int> how = {1, 4, 3};
    return lesson == Lesson::OtherWord ? how : board.NextAnswer();
  }

  // Each step of the lesson is read before it can be tried. Without one the clock runs at once.
  Routine Teach() {
    Close();
    if (lesson == Lesson::None) {
      open = true;
      clock->Run();
      co_return;
    }
    co_await Played(0.5f);
    FTUXText->text = lesson == Lesson::First
                         ? Localization::Localize("minigames_fill_theme", "Find words that match the theme")
                     : lesson == Lesson::Second
                         ? Localization::Localize("minigames_fill_every", "Complete levels by finding every word")
                         : Localization::Localize("minigames_fill_extra", "Extra words award more time!");
    FTUXMessage->SetActive(true);
    co_await Played(1);
    open = true;
    Lesson step = lesson;
    std::vector<int> way = NextWay();
    while (open && lesson == step) {
      FTUXHand->transform.SetPosition(Tile(way[0]).transform().Position());
      FTUXHand->SetActive(true);
      PathTo(FTUXHand, 1.3f, {.points = {Tile(way[1]).transform().Position(), Tile(way[2]).transform().Position()}});
      co_await Played(1.7f);
      if (open && lesson == step) FTUXHand->SetActive(false);
      co_await Played(0.4f);
    }
  }

  static constexpr int mostLives = 3;

  std::optional<WordFillDealer> dealer;
  std::set<std::string> commonAndUncommonWords;
  WordFillBoard board;
  Lesson lesson = Lesson::None;
  bool open = false;  // words can be traced
  size_t found = 0;
  int gains = 0;
  std::optional<Routine> verdictShown;
  float cell = 184;

  Ref<TraceArea> boardTransform;
  Repeated<WFLetter> allLetters;
  std::vector<std::string> glass;
  Ref<Lines> trace;
  Ref<Text> categoryText, spellingWord, FTUXText;
  Ref<SceneObject> frame, lifeGainIndicator, FTUXMessage, FTUXHand;
  Ref<MinigameClock> clock;
  Ref<MinigameLivesDisplay> lives;
  Ref<Image> keeper;
};
REGISTER(WordFillUIController, MinigameScreen);

class WordFillAutopilot : public MinigameAutopilot {
  void RunAction() override {
    auto* game = Objects::First<WordFillUIController>();
    Draw(game, game->NextWord(), 1);
  }
};
REGISTER(WordFillAutopilot, MinigameAutopilot);
