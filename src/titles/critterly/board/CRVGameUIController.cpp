/*
 * Builds the board for the current run and keeps the display around it up to date. Start connects
 * the buttons, starts the level and calls Init, which resets all state and leaves the slow part to
 * CoolInit: columns first, then letters, then pets, then lesson or intro. Columns are kept in the
 * same order as the run's colData, so that one index serves both. The progress display follows
 * petsShown, which the turns raise as pets come home, and the helper buttons are refreshed after
 * each turn.
 */
#include "titles/critterly/board/CRVGameUIController.h"

#include "audio/WGMusicController.h"
#include "core/titles/GameBehavior.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "play/tutorial/WGFTUXManager.h"
#include "services/adverts/AdsManager.h"
#include "titles/critterly/CRVGameEcon.h"
#include "titles/critterly/debug/CritterLevelEditor.h"
#include "titles/critterly/lessons/CritterlyFTUXDemoWindow.h"
#include "titles/critterly/windows/CRVChapterRewardPopup.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindowManager.h"

namespace Critterly {
namespace {
// Seconds between two letters of a column, so eight letters take 0.4 seconds to appear.
constexpr float letterInterval = 0.05f;

// A group that can't be seen must not catch taps either, so all three settings change together.
void Switch(CanvasGroup& group, bool on) {
  group.alpha = on ? 1 : 0;
  group.interactable = group.blocksTaps = on;
}
}  // namespace

void CRVGameUIController::Start() {
  WGWindowManager::Instance()->onWindowClosed.Add(this, &CRVGameUIController::OnWindowClosed);
  buttonRetry->clicked.Add(this, &CRVGameUIController::OnVoluntaryRetryClicked);
  buttonRefresh->button->clicked.Add(this, &CRVGameUIController::OnRefreshHintClicked);
  buttonAddColumn->button->clicked.Add(this, &CRVGameUIController::OnAddColumnClicked);
  buttonWordHint->button->clicked.Add(this, &CRVGameUIController::OnHintClicked);
  levelProgressButton->clicked.Add(this, &CRVGameUIController::OnLevelProgressClicked);
  submitButton->clicked.Add(this, &CRVGameUIController::OnSubmitButtonClicked);
  myDisplay->onTapped = {this, &CRVGameUIController::DeselectTile};
  WGMusicController::Play(MusicType::Gameplay);
  // The run has to be started first, because Init reads its level, pets and refill state.
  Run().StartLevel();
  Init();
}

int CRVGameUIController::PlayedLevel() const {
  // Daily challenges and levels under edit report 0, since they are not a level of the player's
  // own progress.
  bool isOwn = CRVLevelRun::currentMode == CritterlyGameMode::ChapterMode && !CritterLevelEditor::levelEditEnabled;
  return isOwn ? Run().currentLeveldata.level : 0;
}

void CRVGameUIController::Init() {
  // Routines of the previous board would otherwise go on adding tiles to columns that are about to
  // be destroyed.
  StopRoutines();
  // This alone keeps IsBusy true until CoolInit is through, since the animation flag is cleared on
  // the next line.
  initilizing = true;
  processingPetAnimation = isPlaying = inFTUX = false;
  currentSelectedTiles.clear();
  myDisplay->DeselectAllTiles();
  submitButton->object->SetActive(false);

  const int level = Run().currentLeveldata.level;
  levelLabel->text = FormatText(Localization::Localize("level_number", "Level {0}"), level);
  tutorialLevelTwoDescription->SetActive(level == 2);
  const bool video = AdsManager::VideoEnabledAndUnlocked();
  freeCoinsButton->SetActive(video);
  howToPlayButton->SetActive(App::Player().level < CRVGameEcon::howToPlayButtonLevelLimit);
  // Holds what the screen shows. UpdateTileRefillStatus compares it with the run to notice the
  // change.
  isTileRefillActive = Run().IsTileRefillActive();
  // A saved level may already have pets at home, so the count doesn't start from zero.
  petsShown = Run().PetsCaptured();
  UpdateProgressUI(true);
  DoPlayerTurnComplete();
  CoolInit();
}

Routine CRVGameUIController::CoolInit() {
  ToggleAllUI(true);
  columnParent->DestroyChildren();
  currentColumns.clear();
  const auto& records = Run().currentLeveldata.colData;
  for (size_t i = 0; i < records.size(); i++) AddNewCol(static_cast<int>(i));
  // Tile sizes come from the resizer, so it has to know all the columns before the first letter is
  // made.
  Recalculate();
  co_await EndOfFrame{};
  // All columns grow together, so that nobody waits for the last one.
  std::vector<Routine> growing;
  // Each routine is started here and only waited for in the next loop, so the whole takes as long
  // as the tallest column and not the sum of them.
  for (size_t i = 0; i < records.size(); i++) growing.push_back(AddLettersToColumn(static_cast<int>(i)));
  for (const Routine& column : growing) co_await column;
  // A pet is placed above the letters its column has at that moment. Added any earlier, it would
  // stand among them.
  for (size_t i = 0; i < records.size(); i++)
    if (records[i].initialPet) currentColumns[i]->AddPet(*CRVPet, records[i].petType, resizer->CurrentTileSize());
  UpdateTileRefillStatus();
  co_await Seconds{0.4f};

  isPlaying = true;
  const bool isEdited = CritterLevelEditor::levelEditEnabled;
  // An edited level never starts a lesson.
  inFTUX = !isEdited && WGFTUXManager::CanShow() && CritterlyFTUXDemoWindow::HasLesson();
  initilizing = false;
  DoPlayerTurnComplete();
  if (inFTUX) App::Title().ShowFTUXWindow();
  // The lesson window is already up, or the level is being edited: no reward, no intro and no
  // check for words.
  if (inFTUX || isEdited) co_return;
  CRVChapterRewardPopup::ShowIfDue();
  App::Title().ShowPaneMonolith("CRVLevelIntroPopup", false);
  // A board without a single word is lost before the first turn.
  if (!Run().HasWords()) OnGameEnded(LoseCondition::NoMoreWords);
}

CRVGameColumn* CRVGameUIController::AddNewCol(int place) {
  SceneObject* column = CRVColumn->Instantiate(columnParent.get(), true);
  // Inserting at the place keeps the index equal to that in colData. TileAtPlace and every turn
  // step depend on it.
  currentColumns.insert(currentColumns.begin() + place, Ref(column->Get<CRVGameColumn>()));
  return currentColumns[static_cast<size_t>(place)].get();
}

void CRVGameUIController::Recalculate() {
  int tallest = 0;
  // Both the planned and the present height count: a column meant for 5 that now holds 6 is
  // measured as 6.
  for (const ColData& column : Run().currentLeveldata.colData)
    tallest = std::max({tallest, column.maxHeight, column.Height()});
  resizer->Recalculate(currentColumns, tallest);
}

Routine CRVGameUIController::AddLettersToColumn(int column) {
  // A copy, because the routine sleeps between letters and a reference into the run's list might
  // not outlive a change to it.
  const ColData record = Run().currentLeveldata.colData[static_cast<size_t>(column)];
  for (int row = 0; row < record.Height(); row++) {
    co_await Seconds{letterInterval};
    // The column is fetched by its index on every round rather than held across the wait.
    CRVLetterTile* tile =
        currentColumns[static_cast<size_t>(column)]->AddLetter(*CRVTile, record, row, resizer->CurrentTileSize());
    tile->clicked = {this, &CRVGameUIController::ClickTile};
  }
}

CRVLetterTile* CRVGameUIController::TileAtPlace(TileAt tile) const {
  // The place must be one on the board, as neither column nor row is checked. Rows count from the
  // ground, starting at 0.
  return currentColumns[static_cast<size_t>(tile.column)]->Tile(tile.row);
}

// The caller passes a question each tile can answer, and the matching ones come back column by
// column, from the ground up.
std::vector<CRVLetterTile*> CRVGameUIController::GetTiles(bool (CRVLetterTile::*have)() const) const {
  std::vector<CRVLetterTile*> found;
  for (const auto& column : currentColumns)
    for (const auto& tile : column->GetLetterTiles())
      if ((tile.get()->*have)()) found.push_back(tile.get());
  return found;
}

void CRVGameUIController::ToggleAllUI(bool active) {
  for (auto& group : {topUICG, hintCG, progressCG}) Switch(*group, active);
}

void CRVGameUIController::DoPlayerTurnComplete() {
  // Shuffle and hint need at least three free letters.
  const bool hasLetters = Run().FreeTiles().size() > 2;
  buttonRefresh->Refresh(hasLetters);
  buttonWordHint->Refresh(hasLetters);
  buttonAddColumn->Refresh(Run().HasRoomForColumn());
}

void CRVGameUIController::UpdateProgressUI(bool skipAnimation) {
  const int required = Run().currentLeveldata.PetsRequired();
  // Two of five pets give 0.4. A level that requires none shows an empty bar instead of dividing
  // by zero.
  const float share = required > 0 ? static_cast<float>(petsShown) / static_cast<float>(required) : 0;
  levelProgressText->text = FormatText("{0}/{1}", petsShown, required);
  levelProgressRefillIcon->SetActive(isTileRefillActive);
  levelProgressBar->target = 1;
  // While nobody is home, or when the board is just being built, the bar is set without hop or
  // rays.
  if (skipAnimation || petsShown < 1) return levelProgressBar->SetCurrent(share);
  Tween::To(
      levelProgressBar.get(), levelProgressBar->Current(), [this](float now) { levelProgressBar->SetCurrent(now); },
      share, 1);
  // A hop still running is finished first. Otherwise its height in mid-air would be taken for the
  // resting place, and the house would creep upwards when pets arrive close together.
  Tweens::Complete(levelProgressObject.get());
  JumpTo(levelProgressObject, 0.5f, {.to = levelProgressObject->transform.LocalPosition(), .power = 15});
  CanvasGroup* rays = levelProgressRays->Get<CanvasGroup>();
  rays->alpha = 0;
  levelProgressRays->transform.SetLocalScale(0);
  // Growing and fading in run side by side for 0.3 seconds, then shrinking and fading out for 0.8.
  Sequence(this)
      .Append(ScaleTo(rays, 1, 0.3f))
      .Join(FadeTo(rays, 1, 0.3f))
      .Append(ScaleTo(rays, 0, 0.8f))
      .Join(FadeTo(rays, 0, 0.8f));
}

void CRVGameUIController::UpdateTileRefillStatus() {
  // The state only goes from active to ended here, so listeners are told once for each time Init
  // has found a refill active.
  if (!isTileRefillActive || Run().IsTileRefillActive()) return;
  isTileRefillActive = false;
  levelProgressRefillIcon->SetActive(false);
  onTileRefillStateChanged.Run(false);
}

void CRVGameUIController::OnLevelProgressClicked() {
  const int required = Run().currentLeveldata.PetsRequired();
  // The wording follows the number required, not the number rescued.
  messageBanner->ShowMessage(
      FormatText(required == 1 ? Localization::Localize("crv_rescued_one", "You've rescued {0} out of {1} Pet!")
                               : Localization::Localize("crv_rescued_some", "You've rescued {0} out of {1} Pets!"),
                 petsShown, required));
}

void CRVGameUIController::OnVoluntaryRetryClicked() {
  // During a lesson or while something moves the tap is dropped.
  if (!IsBusy() && !inFTUX) OnGameEnded(LoseCondition::VoluntaryFail);
}

// What lies in the way is explained once, when nothing else is to be read.
void CRVGameUIController::OnWindowClosed() {
  if (!isPlaying || WGWindowManager::Instance()->GetActiveAndQueuedWindowCount() > 0) return;
  if (!CritterlyFTUXDemoWindow::CanShow()) return;
  Sequence(this)
      .Interval(0.1f)
      .Call([this] {
        // Everything is asked again because another window may have opened, or play may have
        // ended, during the 0.1 seconds.
        if (isPlaying && WGWindowManager::Instance()->GetActiveAndQueuedWindowCount() == 0 &&
            CritterlyFTUXDemoWindow::CanShow())
          App::Title().ShowFTUXWindow();
      })
      .Unscaled();
}

void CRVGameUIController::Describe(Members<CRVGameUIController>& m) {
  using C = CRVGameUIController;
  // These are the references set from outside. The columns, the selection and the flags are left
  // out, as Init and play fill them.
  m.field("CRVColumn", &C::CRVColumn).field("CRVTile", &C::CRVTile).field("CRVPet", &C::CRVPet);
  m.field("columnParent", &C::columnParent).field("resizer", &C::resizer);
  m.field("topUICG", &C::topUICG).field("hintCG", &C::hintCG).field("progressCG", &C::progressCG);
  m.field("freeCoinsButton", &C::freeCoinsButton).field("howToPlayButton", &C::howToPlayButton);
  m.field("tutorialLevelTwoDescription", &C::tutorialLevelTwoDescription);
  m.field("levelLabel", &C::levelLabel).field("levelProgressText", &C::levelProgressText);
  m.field("levelProgressBar", &C::levelProgressBar).field("levelProgressRefillIcon", &C::levelProgressRefillIcon);
  m.field("levelProgressObject", &C::levelProgressObject).field("levelProgressRays", &C::levelProgressRays);
  m.field("levelProgressButton", &C::levelProgressButton).field("submitButton", &C::submitButton);
  m.field("buttonRetry", &C::buttonRetry).field("buttonRefresh", &C::buttonRefresh);
  m.field("buttonAddColumn", &C::buttonAddColumn).field("buttonWordHint", &C::buttonWordHint);
  m.field("petEscapeTransform", &C::petEscapeTransform).field("petAnimationTransform", &C::petAnimationTransform);
  m.field("messageBanner", &C::messageBanner).field("myDisplay", &C::myDisplay);
}
REGISTER(CRVGameUIController, Component);
}  // namespace Critterly
