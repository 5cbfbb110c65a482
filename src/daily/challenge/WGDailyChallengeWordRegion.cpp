/*
 * Keeps a marker on a hidden word of the board and moves it as words are found. The base class
 * calls UpdateOverlayUI, which restores the marker or else scores the row and then lets
 * ResetPointer decide where it goes. Mark picks the first hidden letter of a row, Place writes the
 * position into the level and moves the marker, and Remove takes it away. The level holds the
 * position, so a persistent one can be taken up again later, while pointer and currentWord are set
 * anew by Place.
 */
#include "collections/pets/QLRPetsManagerGameplay.h"
#include "collections/pets/QLRPetsUIController.h"
#include "daily/WGDailyChallengeManager.h"
#include "daily/challenge/WGDailyChallengeMainController.h"
#include "daily/challenge/WGDailyChallengeParticles.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Stored.h"
#include "engine/values/Random.h"
#include "play/board/WordRegion.h"
#include "ui/Localization.h"
#include "ui/tooltips/DynamicToolTip.h"
#include "ui/tooltips/PaneDynamicPlacementManager.h"

// The board of a daily challenge. A sun or moon stands on a hidden word: who finds that word first gets a point. With
// each other word it wanders on by a letter, and from the last one to another word.
class WGDailyChallengeWordRegion : public WordRegion {
 public:
  Kind GetKind() const override { return Kind::DailyChallenge; }

  // Hints help with the marked word. Their letter was chosen for another one.
  void HintClick(bool free, LineWord* row, Cell* cell, bool isPickerHint) override {
    // A picker hint stays on the cell that the player picked. Any other hint is turned to the
    // marked word with no cell given.
    if (!isPickerHint && IsMarked() && row != currentWord.get()) row = currentWord.get(), cell = nullptr;
    WordRegion::HintClick(free, row, cell, isPickerHint);
  }
  void DoFreeHint(LineWord* row, Cell* cell, SceneObject* start) override {
    // Here a cell must be named, and front needs a hidden one; IsMarked has just made sure that
    // the word is not yet shown.
    if (IsMarked() && row != currentWord.get()) row = currentWord.get(), cell = row->HiddenCells().front();
    WordRegion::DoFreeHint(row, cell, start);
  }

  // One of another day begins anew each time.
  void SaveLevelProgress() override {
    if (Level().persistent) WordRegion::SaveLevelProgress();
  }

  static void Describe(Members<WGDailyChallengeWordRegion>& m) {
    m.field("sunPointer", &WGDailyChallengeWordRegion::sunPointer)
        .field("moonPointer", &WGDailyChallengeWordRegion::moonPointer)
        .field("sunMoonParticles", &WGDailyChallengeWordRegion::sunMoonParticles);
  }

 private:
  static DailyChallengeGameLevel& Level() { return WGDailyChallengeManager::Instance()->CurrentLevel(); }
  // Place sets currentWord together with the pointer, so testing the pointer first keeps an unset
  // word from being read.
  bool IsMarked() const { return pointer && !currentWord->isShown; }

  void UpdateProgressBar() override {
    if (auto* controller = WGDailyChallengeMainController::SpecificInstance()) controller->UpdateProgressBar(0.8f);
  }

  void UpdateOverlayUI(LineWord* row, bool hintUsed) override {
    DailyChallengeGameLevel& level = Level();
    // Once the marker has run out of words, it stays away for the rest of the level, even after
    // loading.
    if (level.pointerGone) return;
    // Without a row no word was played. If the level was begun before, the marker returns to its
    // saved place instead of drawing a new one.
    if (!row && level.hasStartedPreviously) return LoadPointer();
    // Scoring has to come before ResetPointer, which may change the current word and the letter
    // that Score compares with.
    if (row && pointer && row->isShown) Score(*row);
    ResetPointer(hintUsed);
    if (!level.persistent) return;
    level.hasStartedPreviously = true;
    level.Save();
  }

  // The marked word itself earns the point. For any other word a pet may step in, but only when
  // the marker is about to leave its word, being on the last letter or having just one hidden
  // letter left there.
  void Score(const LineWord& row) {
    auto* pets = QLRPetsManagerGameplay::Instance();
    if (&row == currentWord.get())
      WGDailyChallengeManager::Instance()->OnPointsGained(row.answer);
    else if (pets && (currentWord->HiddenCellsCount() == 1 || IsAtEnd()))
      pets->OnMissedPointDailyChallenge(&SavePoint);
  }

  // Sparks fly as from a found word, but out of the pet's paws.
  static void SavePoint() {
    WGDailyChallengeManager::Instance()->OnStarsSaved();
    WGDailyChallengeManager::Instance()->OnPointsGained();
    auto* level = WGDailyChallengeMainController::SpecificInstance();
    auto* sparks = Objects::First<WGDailyChallengeParticles>();
    SceneObject *star = level ? level->NextStar() : nullptr, *pet = QLRPetsUIController::GetPetsGameButtonTransform();
    if (sparks && star && pet) sparks->PlayParticles(pet->transform.Position(), star->transform.Position());
    if (WordRegion* board = WordRegion::Instance()) board->UpdateProgressBar();
  }

  // In a word of five letters this becomes true at index 4.
  bool IsAtEnd() const { return Level().pointerLetterIndex + 1 >= static_cast<int>(currentWord->cells.size()); }

  // Decides the marker's next place. Without a marker, or with its word found, a random open word
  // is taken, and with none open it is removed. Otherwise it moves to the next hidden letter of
  // its word, and from the last letter to another open word.
  void ResetPointer(bool hintUsed) {
    DailyChallengeGameLevel& level = Level();
    std::vector<int> open;
    for (size_t i = 0; i < lines.size(); i++)
      if (!lines[i]->isShown) open.push_back(static_cast<int>(i));

    if (!IsMarked()) {
      if (open.empty()) return Remove();
      return Mark(AnyOf(open));
    }
    int present = level.pointerLetterIndex;
    // A hint that left the marked letter hidden does not cost the player a step.
    if (hintUsed && !currentWord->cells[static_cast<size_t>(present)]->isShown) return;
    if (!IsAtEnd()) {
      // Letters already shown are skipped: from index 1, with index 2 shown and 3 hidden, it goes
      // to 3. A negative result means that nothing further on is hidden.
      int next = currentWord->FirstHiddenCell(present + 1);
      return next >= 0 ? Place(level.pointerWordIndex, next) : Mark(AnyOf(open));
    }
    // Its own word is still open here and has to be taken out, or the marker could land on it
    // again.
    std::erase(open, level.pointerWordIndex);
    if (!open.empty()) return Mark(AnyOf(open));
    // Set before Remove, which saves the level, so that the flag is saved with it.
    level.pointerGone = true;  // there is no other word left to wander to
    Remove();
  }

  // The list must not be empty, since one of its entries is read in any case.
  static int AnyOf(const std::vector<int>& rows) {
    return rows[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(rows.size())))];
  }

  // The sparks leave from where it was.
  void Mark(int row) {
    // Sparks fly only if the word was found; a marker that merely wanders on leaves without them.
    // They must start before Place moves it.
    if (pointer && currentWord->isShown) PlaySunMoonParticles();
    Place(row, lines[static_cast<size_t>(row)]->FirstHiddenCell());
  }

  void Remove() {
    PlaySunMoonParticles();
    if (pointer) pointer->Destroy();
    pointer = nullptr;
    Level().Save();
  }

  void Place(int row, int letter) {
    DailyChallengeGameLevel& level = Level();
    // Row, letter and answer are written together, so the level always names the same word as
    // currentWord. LoadPointer reads the row and the letter back.
    level.pointerWordIndex = row;
    level.pointerLetterIndex = letter;
    currentWord = lines[static_cast<size_t>(row)];
    level.currentSunMoonWord = currentWord->answer;
    SceneObject* cell = currentWord->cells[static_cast<size_t>(letter)]->object;
    // The first marker appears right on its cell and is explained; from then on the same object is
    // moved.
    if (!pointer) {
      pointer = (level.morning ? sunPointer : moonPointer)->Instantiate(cell, true);
      return Explain();
    }
    // Taking a new parent may shift the marker, so its old position is put back and it glides from
    // there to the cell in 0.35 seconds.
    Vec3 before = pointer->transform.Position();
    pointer->SetParent(cell);
    pointer->transform.SetPosition(before);
    AnchoredMoveTo(pointer, {}, 0.35f).Ease(Ease::QuadInOut);
  }

  // Once.
  void Explain() {
    auto* places = PaneDynamicPlacementManager::Instance();
    auto* tooltip = explained || !places ? nullptr : places->PlaceGameObject<DynamicToolTip>();
    if (!tooltip) return;
    // Remembered only once there is a tooltip, so a failed attempt is made up for by a later
    // marker.
    explained = true;
    tooltip->ShowToolTip(pointer.get(),
                         Localization::Localize("daily_pointer_lesson", "Find this word first, before it moves on!"),
                         {.displayDuration = 4});
  }

  void LoadPointer() {
    const DailyChallengeGameLevel& level = Level();
    // A negative index turns into a huge number here and fails the check below, just like one past
    // the end: -1 leads to ResetPointer, which finds a new place.
    auto row = static_cast<size_t>(level.pointerWordIndex), letter = static_cast<size_t>(level.pointerLetterIndex);
    if (row < lines.size() && letter < lines[row]->cells.size())
      Place(level.pointerWordIndex, level.pointerLetterIndex);
    else
      ResetPointer(false);
  }

  void PlaySunMoonParticles() {
    auto* controller = WGDailyChallengeMainController::SpecificInstance();
    SceneObject* star = controller ? controller->NextStar() : nullptr;
    if (!pointer || !star) return;
    sunMoonParticles->PlayParticles(pointer->transform.Position(), star->transform.Position());
    // The delay equals the 0.8 seconds that the trail needs, so the star jumps as the sparks
    // arrive.
    PunchScale(star, 0.35f, {.strength = {0.15f, 0.15f, 0}, .vibrato = 0, .elasticity = 0}).Delay(0.8f);
  }

  static constexpr Stored<bool> explained{"dc_pointer_explained"};

  Ref<SceneObject> sunPointer, moonPointer;  // to copy
  Ref<WGDailyChallengeParticles> sunMoonParticles;
  Ref<SceneObject> pointer;
  Ref<LineWord> currentWord;
};
REGISTER(WGDailyChallengeWordRegion, WordRegion);
