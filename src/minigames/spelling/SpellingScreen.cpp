/*
 * Plays a round of spelling: a puzzle is laid out as tray and row, taps and hints change it, and a
 * full row is judged. SetUp makes the puzzle and places the tiles; after each change ShowLetters
 * draws all tiles afresh from the puzzle, so the tiles hold no state of their own that could drift
 * from it. Judge ends the round by setting judged, which the tap and hint handlers look at before
 * they touch the puzzle. A right answer leads to Solved, a wrong one shows the solution and then
 * leads to Failed.
 */
#include "minigames/spelling/SpellingScreen.h"

#include "engine/motion/Moves.h"
#include "engine/values/Strings.h"
#include "minigames/shell/MinigameAudioController.h"

void SpellingScreen::Start() {
  MinigameScreen::Start();
  hintBtn->clicked.Add(this, &SpellingScreen::OnHint);
}

// Only here does the count start again. Next and Resume go straight to SetUp, so it runs on
// through their levels.
void SpellingScreen::Begin(int level) {
  continuesUsed = 0;
  SetUp(level);
}

void SpellingScreen::SetUp(int level) {
  puzzle = NewPuzzle(level);
  // Opened only once the puzzle is there. Until the first SetUp judged keeps its initial true, and
  // a tap can't reach a missing puzzle.
  judged = false;
  checkMarkCorrect->SetActive(false);
  checkMarkWrong->SetActive(false);
  hintBtn->object->SetActive(!Teaches());
  tutorialText->SetActive(Teaches());

  // The tray fills its area with the largest tiles that fit.
  int keys = static_cast<int>(puzzle->Tray().size()), columns = puzzle->Columns();
  // Rounded up: 15 keys in 7 columns make (15 + 6) / 7 = 3 rows.
  int rows = (keys + columns - 1) / columns;
  float gap = keyboardArea->spacing->y, room = keyboardArea->transform().Size().y;
  // In a height of 300 with gaps of 10, three rows leave (300 - 20) / 3 = 93 units for a tile,
  // which is below either cap.
  float cell =
      std::min(columns < 8 ? 133.f : 115.f, (room - gap * static_cast<float>(rows - 1)) / static_cast<float>(rows));
  keyboardArea->columns = columns;
  keyboardArea->cell = Vec2{cell, cell};
  keyboardTiles.Show(static_cast<size_t>(keys));
  for (int key = 0; key < keys; key++) {
    SpellingTile& tile = keyboardTiles[key];
    tile.SetSize(cell);
    // Tiles serve again at the next level, so the handler is replaced; added ones would pile up
    // and answer one tap several times.
    tile.button->clicked.Replace({this, [=, this] { OnTileSelected(key); }});
  }

  constexpr float sizes[] = {0.9f, 0.8f, 0.7f};
  for (auto& thing : besideTray) thing->transform.SetLocalScale(sizes[std::min(rows, 3) - 1]);

  PlaceRow();
  ShowLetters();
}

// Centres each line in the row's area. Place counts the letters through all lines and skips
// blanks, so Written must have exactly as many letters as the puzzle has places.
void SpellingScreen::PlaceRow() {
  constexpr float blank = 0.5f;
  std::vector<std::string> lines = Strings::Split(Written(), "\n");
  std::vector<float> lengths;  // in tiles
  for (const std::string& line : lines)
    lengths.push_back(static_cast<float>(line.size()) -
                      (1 - blank) * static_cast<float>(std::ranges::count(line, ' ')));
  Vec2 room = answerGroup->transform.Size();
  float rows = static_cast<float>(lines.size());
  float step = std::min({130.f, room.x / std::ranges::max(lengths), room.y / rows});
  answerTiles.Show(puzzle->Row().size());
  int place = 0;
  for (size_t row = 0; row < lines.size(); row++) {
    // ICE CREAM is 8 letters and half a tile of blank, 8.5 in all: its first letter is centred at
    // -3.75 steps, its last at 3.75. Of two lines, one lies half a step above the middle and the
    // other half a step below.
    Vec2 at{(1 - lengths[row]) / 2 * step, ((rows - 1) / 2 - static_cast<float>(row)) * step};
    for (char letter : lines[row]) {
      if (letter != ' ') {
        SpellingTile& tile = answerTiles[place];
        tile.transform().SetAnchoredPosition(at);
        tile.SetSize(step * 0.92f);
        tile.button->clicked.Replace({this, [=, this] { OnTileDeselected(place); }});
        place++;
      }
      at.x += letter == ' ' ? blank * step : step;
    }
  }
}

// In the lesson only the next key can be pressed and nothing can be taken back, so the row can't
// go wrong there.
void SpellingScreen::ShowLetters() {
  using Look = SpellingTile::Look;
  for (int key = 0; key < static_cast<int>(puzzle->Tray().size()); key++) {
    bool used = puzzle->IsUsed(key), isNext = key == puzzle->NextKey();
    keyboardTiles[key].Show(used ? Look::Empty : Look::Letter, puzzle->Tray()[key]);
    keyboardTiles[key].Highlight(Teaches() && isNext);
    keyboardTiles[key].button->interactable = !used && (isNext || !Teaches());
  }
  for (int i = 0; i < static_cast<int>(puzzle->Row().size()); i++) {
    const SpelledWord::Place& place = puzzle->Row()[i];
    bool empty = place.key == SpelledWord::none;
    answerTiles[i].Show(empty          ? i == puzzle->NextPlace() ? Look::Next : Look::Empty
                        : place.hinted ? Look::Hinted
                                       : Look::Letter,
                        puzzle->LetterAt(i));
    answerTiles[i].button->interactable = !empty && !place.hinted && !Teaches();
  }
  // The old routine stops before the hand is hidden, or its wait would still end and bring the
  // hand out for a letter already placed.
  if (pointing) pointing->Stop();
  FTUXHand->SetActive(false);
  if (Teaches() && !puzzle->IsFull()) pointing = PointAtNext();
}

// After the first letter the hand comes only to those who wait.
Routine SpellingScreen::PointAtNext() {
  co_await Played(puzzle->NextPlace() == 0 ? FirstHandSeconds() : 3);
  FTUXHand->transform.SetPosition(keyboardTiles[puzzle->NextKey()].transform().Position());
  FTUXHand->SetActive(true);
}

void SpellingScreen::OnTileSelected(int key) {
  if (judged || !puzzle->Take(key)) return;
  MinigameAudioController::PlayButtonSound(0);
  ShowLetters();
  Judge();
}

void SpellingScreen::OnTileDeselected(int place) {
  if (judged) return;
  puzzle->TakeBack(place);
  MinigameAudioController::PlayButtonSound(1);
  ShowLetters();
}

void SpellingScreen::OnHint() {
  // Judged is asked first, so that no hint is bought for a word that is already decided.
  if (judged || !BuyHint(HintPoint())) return;
  puzzle->Hint();
  ShowLetters();
  // A hint may have filled the last place.
  Judge();
}

void SpellingScreen::Judge() {
  if (!puzzle->IsFull()) return;
  // Set before the verdict plays, as that takes time in which taps would otherwise change the row.
  judged = true;
  if (puzzle->IsRight())
    Praise();
  else
    Reveal();
}

void SpellingScreen::Praise() {
  MinigameAudioController::PlayGameSpecificSound("Win");
  checkMarkCorrect->SetActive(true);
  PunchScale(keeper, 0.5f, {.strength = {0, -0.09f}, .vibrato = 3});
  Cheer();
  for (int i = 0; i < static_cast<int>(puzzle->Word().size()); i++)
    answerTiles[i].Show(SpellingTile::Look::Right, puzzle->Word()[i]);
  Solved(0.5f);
}

// The right answer shows first, so that one learns something.
Routine SpellingScreen::Reveal() {
  MinigameAudioController::PlayGameSpecificSound("Lose");
  checkMarkWrong->SetActive(true);
  ShakeRotation(keeper, 0.5f, {.strength = {0, 0, 5}, .vibrato = 8});
  co_await Played(0.5f);
  checkMarkWrong->SetActive(false);
  // Asks the puzzle itself, since OnHint does nothing once the word is judged. One call per letter
  // is enough even if no place was hinted before.
  for (size_t i = 0; i < puzzle->Word().size(); i++) puzzle->Hint();
  ShowLetters();
  // The half second of shaking is part of the verdict: of 1.5 seconds, 1 is left for reading the
  // answer.
  co_await Played(VerdictSeconds() - 0.5f);
  continuesUsed++;
  Failed();
}

void SpellingScreen::Report(Json& session) { session.Set("Total Continues Used", continuesUsed); }

void SpellingScreen::Describe(Members<SpellingScreen>& m) {
  using S = SpellingScreen;
  m.field("answerTiles", &S::answerTiles)
      .field("keyboardTiles", &S::keyboardTiles)
      .field("keyboardArea", &S::keyboardArea)
      .field("answerGroup", &S::answerGroup)
      .field("checkMarkCorrect", &S::checkMarkCorrect)
      .field("checkMarkWrong", &S::checkMarkWrong)
      .field("tutorialText", &S::tutorialText)
      .field("FTUXHand", &S::FTUXHand)
      .field("hintBtn", &S::hintBtn)
      .field("keeper", &S::keeper)
      .field("besideTray", &S::besideTray);
}
REGISTER(SpellingScreen, MinigameScreen);
