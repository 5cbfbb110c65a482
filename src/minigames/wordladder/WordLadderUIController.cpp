#include "core/RandomSet.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Resources.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "minigames/shell/MinigameAudioController.h"
#include "minigames/shell/MinigameAutopilot.h"
#include "minigames/shell/MinigameScreen.h"
#include "minigames/spelling/SpellingTile.h"
#include "minigames/wordladder/WordLadderLevel.h"
#include "ui/Localization.h"
#include "ui/lists/Repeated.h"

// Word ladder: COLD climbs to WARM, letter by letter. A touch of a letter that can't change ends the climb.
class WordLadderUIController : public MinigameScreen {
 public:
  const WordLadderLevel* Puzzle() const { return ended || !level ? nullptr : &*level; }
  // What to tap for this step: the letter that changes, then the key.
  const SpellingTile* Control(WordLadderLevel::Step step) const {
    size_t key = step.place == chosen ? offered.find(step.letter) : std::string::npos;
    return key == std::string::npos ? &chosenLetters[step.place] : &keyboardLetters[key];
  }

  static void Describe(Members<WordLadderUIController>& m) {
    using W = WordLadderUIController;
    m.field("requiredLetters", &W::requiredLetters)
        .field("chosenLetters", &W::chosenLetters)
        .field("keyboardLetters", &W::keyboardLetters)
        .field("upperRung", &W::upperRung)
        .field("lowerRung", &W::lowerRung)
        .field("rungs", &W::rungs)
        .field("question", &W::question)
        .field("Arrow", &W::arrow)
        .field("FlyKeyBoardLetter", &W::flyingLetter)
        .field("checkMark", &W::checkMark)
        .field("crossMark", &W::crossMark);
  }

 private:
  using Look = SpellingTile::Look;
  static constexpr float flightTime = 0.25f;  // of a letter, from its key into the word

  void Start() override {
    MinigameScreen::Start();
    for (std::string rarity : {"common", "uncommon"})
      for (size_t length : {3, 4, 5})
        for (const Json& word :
             Resources::Json("minigames/WordLadder/" + rarity + "_words/" + std::to_string(length)).Items())
          validWords[length].insert(Strings::Upper(word.ToText()));
    std::string text = Resources::Text("minigames/WordLadder/word_ladder_levels").value_or("");
    std::vector<std::string> lines = Strings::Split(text, "\n");
    for (size_t i = 1; i < lines.size(); i++) {
      std::vector<std::string> words = Strings::Split(Strings::Trim(lines[i]), ",");
      if (words.size() >= 2) levels.emplace_back(words[0], words[1]);
    }
    left.AddIntRange(0, static_cast<int>(levels.size()) - 1);
  }

  void Begin(int) override {
    if (left.Count() == 0) left.Reset();
    auto& [startingWord, requiredWord] = levels[left.Roll()];
    level.emplace(startingWord, requiredWord, validWords);
    ended = false;
    for (SceneObject* object : {checkMark.get(), crossMark.get(), flyingLetter->object}) object->SetActive(false);
    WriteWord(requiredLetters, requiredWord, Look::Right, 128);
    WriteWord(chosenLetters, startingWord, Look::Letter, 158);
    for (size_t i = 0; i < startingWord.size(); i++)
      chosenLetters[i].button->clicked.Replace({this, [=, this] { LetterChosen(i); }});
    ShowWord();
  }
  void Resume() override { Begin(Level()); }

  static void WriteWord(Repeated<SpellingTile>& tiles, const std::string& word, Look look, float step) {
    tiles.Show(word.size());
    for (size_t i = 0; i < word.size(); i++) {
      tiles[i].SetSize(step * 0.92f);
      tiles[i].transform().SetAnchoredPosition(
          {(static_cast<float>(i) - static_cast<float>(word.size() - 1) / 2) * step, 0});
      tiles[i].Show(look, word[i]);
    }
  }

  // The word as it is now, with those left behind on the rungs below.
  void ShowWord() {
    if (flight) flight->Stop();
    flyingLetter->object->SetActive(false);
    arrow->SetActive(false);
    for (size_t i = 0; i < level->ChosenWord().size(); i++) {
      chosenLetters[i].Show(Look::Letter, level->ChosenWord()[i]);
      chosenLetters[i].Highlight(false);
    }
    size_t behind = level->Ladder().size();
    for (Repeated<SpellingTile>* rung : {&upperRung, &lowerRung})
      WriteWord(*rung, behind ? level->Ladder()[--behind] : "", Look::Letter, 108);
    Offer("");
    question->text = Localization::Localize("minigames_ladder_which", "Which letter should change?");
  }

  // Without keys the question has the whole panel.
  void Offer(const std::string& letters) {
    offered = letters;
    question->transform().SetAnchoredPosition({0, letters.empty() ? -210.f : -64.f});
    keyboardLetters.Show(letters.size());
    size_t columns = letters.size() > 6 ? (letters.size() + 1) / 2 : 6, rows = (letters.size() + columns - 1) / columns;
    for (size_t i = 0; i < letters.size(); i++) {
      size_t row = i / columns, inRow = std::min(columns, letters.size() - row * columns);
      keyboardLetters[i].SetSize(rows == 1 ? 146 : 126);
      keyboardLetters[i].transform().SetAnchoredPosition(
          {(static_cast<float>(i % columns) - static_cast<float>(inRow - 1) / 2) * 156,
           (static_cast<float>(rows - 1) / 2 - static_cast<float>(row)) * 136});
      keyboardLetters[i].Show(Look::Chosen, letters[i]);
      keyboardLetters[i].button->clicked.Replace({this, [=, this, letter = letters[i]] { SubmitLetter(letter); }});
    }
  }

  void LetterChosen(size_t place) {
    if (ended) return;
    MinigameAudioController::PlayButtonSound(0);
    ShowWord();
    chosen = place;
    chosenLetters[place].Show(Look::Chosen, level->ChosenWord()[place]);
    chosenLetters[place].Highlight(true);
    arrow->SetActive(true);
    Vec2 at = arrow->transform.AnchoredPosition();
    AnchoredMoveTo(arrow, {chosenLetters[place].transform().AnchoredPosition().x, at.y}, 0.2f);
    std::string letters = level->GenerateLettersForTappedLetter(place);
    Offer(letters);
    std::string text = letters.empty()
                           ? Localization::Localize("minigames_ladder_stuck", "The {0} can't change.")
                           : Localization::Localize("minigames_ladder_become", "What should the {0} become?");
    question->text = FormatText(text, std::string(1, level->ChosenWord()[place]));
    if (letters.empty()) Lose();
  }

  void SubmitLetter(char letter) {
    if (ended) return;
    Vec3 from = Control({chosen, letter})->transform().Position();
    if (!level->SubmitLetter(chosen, letter)) return;
    MinigameAudioController::PlayButtonSound(0);
    ended = level->IsSolved();
    if (ended) Solved(flightTime + 1.5f);
    ShowWord();
    rungs->transform.SetAnchoredPosition({0, 190});  // the old word sinks
    AnchoredMoveTo(rungs, {0, 0}, 0.25f);
    flight = Fly(chosen, letter, from);
  }

  // The letter is on its way, though the word has it already: whoever is quicker climbs on from there.
  Routine Fly(size_t place, char letter, Vec3 from) {
    chosenLetters[place].Show(Look::Empty);
    flyingLetter->object->SetActive(true);
    flyingLetter->Show(Look::Chosen, letter);
    flyingLetter->transform().SetPosition(from);
    MoveTo(flyingLetter, chosenLetters[place].transform().Position(), flightTime);
    co_await Played(flightTime);
    flyingLetter->object->SetActive(false);
    chosenLetters[place].Show(Look::Letter, letter);
    if (ended) Win();
  }

  void Win() {
    MinigameAudioController::PlayGameSpecificSound("Win");
    for (size_t i = 0; i < level->ChosenWord().size(); i++) chosenLetters[i].Show(Look::Right, level->ChosenWord()[i]);
    checkMark->SetActive(true);
  }

  Routine Lose() {
    ended = true;
    MinigameAudioController::PlayGameSpecificSound("Lose");
    crossMark->SetActive(true);
    co_await Played(1.5f);
    Failed();
  }

  WordLadderLevel::Words validWords;
  std::vector<std::pair<std::string, std::string>> levels;
  RandomSet left;  // places in that list
  std::optional<WordLadderLevel> level;
  bool ended = false;  // won or lost
  size_t chosen = 0;   // the letter that is to change
  std::string offered;
  std::optional<Routine> flight;

  Repeated<SpellingTile> requiredLetters, chosenLetters, upperRung, lowerRung, keyboardLetters;
  Ref<Text> question;
  Ref<SceneObject> rungs, arrow, checkMark, crossMark;
  Ref<SpellingTile> flyingLetter;
};
REGISTER(WordLadderUIController, MinigameScreen);

// Climbs by a shortest way.
class WordLadderAutopilot : public MinigameAutopilot {
  void RunAction() override {
    auto* game = Objects::First<WordLadderUIController>();
    if (game->Puzzle()) Tap(game->Control(game->Puzzle()->NextStep()));
  }
};
REGISTER(WordLadderAutopilot, MinigameAutopilot);
