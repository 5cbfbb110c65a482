/*
 * Runs boards on which pieces of words float about and are tapped into a row. StartLevel() takes a
 * level, scatters its pieces over the places and draws the row. A tap goes through Choose() or
 * TurnBack() to the level, then After() redraws and celebrates a found word. Pieces are known by
 * their index in level.Elements(), which placeOf and looks share. From victory or time out until
 * the next StartLevel(), decided keeps taps without effect.
 */
#include "engine/motion/Moves.h"
#include "engine/storage/Resources.h"
#include "engine/values/AnyOf.h"
#include "minigames/shell/MinigameAudioController.h"
#include "minigames/shell/MinigameAutopilot.h"
#include "minigames/shell/MinigameClock.h"
#include "minigames/shell/MinigameLivesDisplay.h"
#include "minigames/shell/MinigameScreen.h"
#include "minigames/wordbubbles/WordBubblesBubble.h"
#include "minigames/wordbubbles/WordBubblesLevel.h"
#include "ui/lists/Repeated.h"

// Bubbles: a frog blows the pieces of words, and the player taps them in their order. Each visit begins with a lesson,
// and grows harder from board to board, whatever the player's rank; its two spare hearts have to last.
class WordBubblesController : public MinigameScreen {
 public:
  // What to tap for a word; where the row leads to none, its last bubble.
  std::vector<const Button*> NextBubbles() const {
    if (decided) return {};
    if (lesson) return {Bubble(NextOfLesson()).button.get()};
    std::vector<const Button*> next;
    for (size_t element : level.Way()) next.push_back(Bubble(element).button.get());
    // No way leads on from this row, so its last bubble is tapped back. The row must hold a piece
    // here, as the index is its size minus one.
    if (next.empty()) next.push_back(chosenBubbleElements[level.Chosen().size() - 1].button.get());
    return next;
  }

  static void Describe(Members<WordBubblesController>& m) {
    using W = WordBubblesController;
    m.field("BubbleElementsPos", &W::places)
        .field("chosenBubbleElements", &W::chosenBubbleElements)
        .field("ElementColors", &W::ElementColors)
        .field("levelTitle", &W::levelTitle)
        .field("hand", &W::hand)
        .field("checkMark", &W::checkMark)
        .field("clock", &W::clock)
        .field("Lives", &W::lives)
        .field("keeper", &W::keeper);
  }

 private:
  WordBubblesBubble& Bubble(size_t element) const { return *places[placeOf[element]]; }

  void Start() override {
    MinigameScreen::Start();
    dealer.emplace(Resources::Text("minigames/WordBubbles/WordGameCategoriesCategories").value_or(""),
                   Resources::Text("minigames/WordBubbles/WordBubblesLevelData").value_or(""));
    lives->Init(2);
    clock->timeUp = {this, &WordBubblesController::GameOver};
  }

  void Begin(int) override { StartLevel(); }
  void Resume() override { StartLevel(); }

  void StartLevel() {
    // The lesson uses the first row's time and moves the index on as well, so a lesson passed at
    // the first go is followed by row 1.
    const WordBubblesLevelData& row = dealer->Row(lesson ? 0 : currentLevelIndex);
    // The pieces stand in the order of tapping, which NextOfLesson() relies on.
    level = lesson ? WordBubblesLevel("COLOR", {"GREEN", "BLUE"}, {"GR", "EEN", "BL", "UE"})
                   : dealer->Deal(row.FragmentsCount);
    currentLevelIndex++;
    decided = false;
    checkMark->SetActive(false);
    levelTitle->text = level.Category();
    clock->object->SetActive(row.TimeLength > 0);
    clock->Set(row.TimeLength);
    if (row.TimeLength > 0) clock->Run();
    Scatter();
    ShowRow();
    PointTo();
  }

  void Scatter() {
    std::vector<size_t> free;
    for (size_t i = 0; i < places.size(); i++) free.push_back(i);
    Random::Shared().Shuffle(free);
    // The first of the shuffled places, so no two pieces share one. There must be at least as many
    // places as pieces.
    placeOf.assign(free.begin(), free.begin() + static_cast<std::ptrdiff_t>(level.Elements().size()));
    looks.clear();
    for (size_t i = 0; i < placeOf.size(); i++) {
      looks.push_back(AnyOf(ElementColors));
      Bubble(i).Setup(level.Elements()[i], looks[i]);
      Bubble(i).Swell(0.03f * static_cast<float>(i));
      // Replaced on each board, since the same bubble may hold another piece each time.
      Bubble(i).button->clicked.Replace({this, [=, this] { Choose(i); }});
    }
  }

  // What is afloat, and what waits in the row.
  void ShowRow() {
    for (size_t i = 0; i < places.size(); i++) {
      // Goes from the place back to its piece; a place without one stays hidden.
      auto element = std::ranges::find(placeOf, i);
      places[i]->object->SetActive(element != placeOf.end() &&
                                   level.IsAfloat(static_cast<size_t>(element - placeOf.begin())));
    }
    const std::vector<size_t>& chosen = level.Chosen();
    chosenBubbleElements.Show(WordBubblesLevel::slots);
    for (size_t i = 0; i < WordBubblesLevel::slots; i++) {
      // Bubbles beyond the row are hidden but kept, for Burst() shows them again.
      chosenBubbleElements[i].object->SetActive(i < chosen.size());
      if (i >= chosen.size()) continue;
      chosenBubbleElements[i].Setup(level.Elements()[chosen[i]], looks[chosen[i]]);
      chosenBubbleElements[i].button->clicked.Replace({this, [this, element = chosen[i]] { TurnBack(element); }});
    }
  }

  void Choose(size_t element) {
    if (decided) return;
    // The row as this tap leaves it, worked out beforehand because After() needs the pieces of a
    // found word even when the level has emptied its row. A full row starts over with the new
    // piece, so its note is the first again.
    std::vector<size_t> row = level.Chosen();
    if (row.size() == WordBubblesLevel::slots) row.clear();
    row.push_back(element);
    bool found = level.Choose(element);
    MinigameAudioController::PlayGameSpecificSound("Note", static_cast<int>(row.size()) - 1);
    After(found, row);
    // A found word is left to Burst().
    if (!found) chosenBubbleElements[row.size() - 1].Swell();
  }

  void TurnBack(size_t element) {
    if (decided || lesson) return;
    std::vector<size_t> row = level.Chosen();
    std::erase(row, element);
    MinigameAudioController::PlayButtonSound(1);
    // Taking a piece out can complete a word: with a stray piece between two that belong together,
    // tapping it leaves the word.
    After(level.TurnBack(element), row);
    Bubble(element).Swell();
  }

  void After(bool found, const std::vector<size_t>& row) {
    // Comes before Burst(), whose bubbles ShowRow() would otherwise hide again.
    ShowRow();
    PointTo();
    if (!found) return;
    Burst(row);
    if (level.IsComplete())
      LevelComplete();
    else
      MinigameAudioController::PlayGameSpecificSound("Word");
  }

  // The word is seen whole for a moment, unless the player has gone on.
  Routine Burst(std::vector<size_t> word) {
    for (size_t i = 0; i < word.size(); i++) {
      chosenBubbleElements[i].object->SetActive(true);
      chosenBubbleElements[i].Setup(level.Elements()[word[i]], looks[word[i]]);
      PunchScale(chosenBubbleElements[i].object, 0.3f, {.strength = {0.16f, 0.16f}, .vibrato = 4});
    }
    co_await Played(0.4f);
    // Draws the real row again, with any piece tapped meanwhile.
    ShowRow();
  }

  Routine LevelComplete() {
    decided = true;
    // From here on StartLevel() asks the dealer for its boards.
    lesson = false;
    Solved(1.5f);
    // Keeps the time from running out on a board already won.
    clock->Stop();
    hand->SetActive(false);
    MinigameAudioController::PlayGameSpecificSound("Win");
    PunchScale(keeper, 0.5f, {.strength = {0, -0.09f}, .vibrato = 3});
    co_await Played(0.4f);
    checkMark->SetActive(true);
    checkMark->transform.SetLocalScale(0.4f);
    ScaleTo(checkMark, 1, 0.3f).Ease(Ease::BackOut);
  }

  void GameOver() { TimeOver(); }
  Routine TimeOver() {
    decided = true;
    for (const Ref<WordBubblesBubble>& place : places) place->object->SetActive(false);
    chosenBubbleElements.Show(0);
    MinigameAudioController::PlayGameSpecificSound("Lose");
    ShakeRotation(keeper, 0.5f, {.strength = {0, 0, 5}, .vibrato = 8});
    co_await Played(1.5f);
    // Asked before a heart is lost: with two hearts, the first two time outs take one each, and
    // the third fails.
    if (lives->Left() == 0) {
      Failed();
      co_return;
    }
    lives->Lose();
    currentLevelIndex--;  // the same row, with other words
    StartLevel();
  }

  size_t NextOfLesson() const {
    size_t next = 0;
    while (next < placeOf.size() && !level.IsAfloat(next)) next++;
    // Equals placeOf.size() when no piece is afloat, which PointTo() checks before it places the
    // hand.
    return next;
  }

  // In the lesson only the next piece can be tapped.
  void PointTo() {
    size_t next = NextOfLesson();
    hand->SetActive(lesson && next < placeOf.size());
    // Outside the lesson this frees all the pieces.
    for (size_t i = 0; i < placeOf.size(); i++) Bubble(i).button->interactable = !lesson || i == next;
    if (hand->IsActive()) hand->transform.SetPosition(Bubble(next).transform().Position());
  }

  std::optional<WordBubblesDealer> dealer;
  WordBubblesLevel level;
  int currentLevelIndex = 0;
  // Starting out as decided leaves nothing to tap before the first StartLevel().
  bool lesson = true, decided = true;
  std::vector<size_t> placeOf;     // where each piece floats
  std::vector<std::string> looks;  // of each piece

  std::vector<Ref<WordBubblesBubble>> places;
  Repeated<WordBubblesBubble> chosenBubbleElements;
  std::vector<std::string> ElementColors;
  Ref<Text> levelTitle;
  Ref<SceneObject> hand, checkMark;
  Ref<MinigameClock> clock;
  Ref<MinigameLivesDisplay> lives;
  Ref<Image> keeper;
};
REGISTER(WordBubblesController, MinigameScreen);

// Reads the whole way before the first tap and then taps it in order.
class WordBubblesAutopilot : public MinigameAutopilot {
  void RunAction() override {
    for (const Button* bubble : Objects::First<WordBubblesController>()->NextBubbles()) Tap(bubble);
  }
};
REGISTER(WordBubblesAutopilot, MinigameAutopilot);
