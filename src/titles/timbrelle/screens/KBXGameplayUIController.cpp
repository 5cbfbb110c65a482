/*
 * Runs what surrounds the board during a level: the label, the helper buttons, the button that
 * ends a stuck game, the lessons and the windows at the end. It acts on events from GamePlay, the
 * spawner and the window manager, which Start subscribes to. Lessons are looked for when a level
 * begins, shortly after a window closes and after the pieces are checked, and no more than one is
 * started at a time. The flag suppressFtuxWindows silences them until the next level.
 */
#include "titles/timbrelle/screens/KBXGameplayUIController.h"

#include "core/titles/GameBehavior.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "services/adverts/AdsUIController.h"
#include "titles/timbrelle/CubrixGameEcon.h"
#include "titles/timbrelle/helpers/KBXGameplayUIHelper.h"
#include "titles/timbrelle/lessons/KBXFTUXDemoWindow.h"
#include "titles/timbrelle/play/BlockShapeSpawner.h"
#include "titles/timbrelle/play/GameBoardGenerator.h"
#include "titles/timbrelle/play/GamePlay.h"
#include "titles/timbrelle/windows/KBXLevelClearPopup.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindowManager.h"

namespace Cubrix {
namespace {
constexpr int middleCell = 40;

bool AnyWindow() { return WGWindowManager::Instance()->GetActiveAndQueuedWindowCount() > 0; }
bool Learned(FtuxId step) { return CubrixPlayer::Instance().GetFtuxStatus(step); }

// An empty board has nothing to blow up, and no holes to fill.
bool HasWorkForHelpers(const PlayerGridLayout& board) {
  constexpr int enough = 9;
  int filled = 0;
  for (int cell = 0; cell < board.CellCount(); cell++) filled += board.IsFilled(cell);
  return filled >= enough;
}
}  // namespace

// Whatever is neither Trash nor Bomb gets the fill button, so a further type needs its own case
// here.
KBXPowerupShapeButton* KBXGameplayUIController::Helper(PowerUpType type) const {
  return type == PowerUpType::Trash  ? buttonPowerupTrash.get()
         : type == PowerUpType::Bomb ? buttonPowerupBomb.get()
                                     : buttonPowerupFill.get();
}

void KBXGameplayUIController::RefreshHelpers() {
  for (auto& [name, type] : powerUpNames) Helper(type)->RefreshPriceLabel();
}

// OnShapesChecked returns early when it starts a lesson, leaving the end button as it was. With
// lessons suppressed, this second call gets through and brings the button up to date.
void KBXGameplayUIController::LeaveLessons() {
  suppressFtuxWindows = true;
  OnShapesChecked(GamePlay::Instance()->Game().AnythingFits());
}

void KBXGameplayUIController::Start() {
  GamePlay& play = *GamePlay::Instance();
  play.onLevelDataInitialized.Add(this, &KBXGameplayUIController::OnLevelInitialized);
  play.onPowerupUsed.Add(this, &KBXGameplayUIController::UpdateTapToEndButtonText);
  play.onGameOver.Add(this, &KBXGameplayUIController::OnGameOver);
  BlockShapeSpawner::Instance()->onShapesChecked.Add(this, &KBXGameplayUIController::OnShapesChecked);
  WGWindowManager::Instance()->onWindowClosed.Add(this, &KBXGameplayUIController::OnWindowClosed);
  buttonTapEnd->clicked.Add(this, &KBXGameplayUIController::OnButtonTapToEndClicked);
}

void KBXGameplayUIController::OnLevelInitialized() {
  int level = GamePlay::Instance()->CurrentLevel().levelId;
  levelLabel->text = FormatText(Localization::Localize("level_number_upper", "LEVEL {0}"), level);
  bool video = AdsUIController::VideoAdsAllowed();
  freeCoinsButton->SetActive(video);
  howToPlayButton->SetActive(!video);
  // The flag makes OnWindowClosed play the board's intro animation. An intro window that is open
  // or queued also holds back the lesson check below, which is then made after it closes.
  if (level > 1) {
    App::Title().ShowPaneMonolith("KBXLevelIntroPopup", false);
    isIntroAnimQueued = true;
  }
  suppressFtuxWindows = false;
  CheckShowFTUX();
  buttonTapEnd->object->SetActive(false);
}

void KBXGameplayUIController::OnWindowClosed() {
  // While other windows are open or waiting the flag stays set, so the animation plays once, after
  // the last of them.
  if (isIntroAnimQueued && !AnyWindow()) {
    isIntroAnimQueued = false;
    GameBoardGenerator::Instance()->PlayLevelIntroAnimation(middleCell);
  }
  Sequence(this).Interval(0.1f).Call([this] { CheckShowFTUX(); });
}

// The order is the priority: the first lesson that is wanted and not yet learned wins. With dots
// and stones both new, the dots come first, and the stones get their turn in a later check once
// the dots count as learned.
FtuxId KBXGameplayUIController::DueAtRest() const {
  const Level& level = GamePlay::Instance()->CurrentLevel();
  auto due = [](FtuxId step, bool wanted) { return wanted && !Learned(step); };
  if (due(FtuxId::HOWTOPLAY_POPUP, level.levelId <= 1)) return FtuxId::HOWTOPLAY_POPUP;
  if (due(FtuxId::BLOCKS_DOT, level.gridLayout.Count(Dot) > 0)) return FtuxId::BLOCKS_DOT;
  if (due(FtuxId::BLOCKS_STONE, level.gridLayout.Count(Stone) > 0)) return FtuxId::BLOCKS_STONE;
  for (auto [step, helper] :
       {std::pair{FtuxId::POWERUP_BOMB, PowerUpType::Bomb}, {FtuxId::POWERUP_FILL, PowerUpType::Fill}})
    if (due(step, level.levelId == CubrixGameEcon::GetPowerupTutorialLevel(helper)) &&
        HasWorkForHelpers(level.gridLayout))
      return step;
  for (const Goal& goal : level.goals)
    if (FtuxId step = KBXFTUXDemoWindow::LessonOf(goal.goalType); due(step, !Goal::IsGridObjective(goal.goalType)))
      return step;
  return FtuxId::NONE;
}

bool KBXGameplayUIController::CheckShowFTUX() {
  // HasLevel has to be asked before DueAtRest, since CurrentLevel reads the game without checking
  // that there is one.
  if (suppressFtuxWindows || AnyWindow() || !GamePlay::Instance()->HasLevel()) return false;
  FtuxId step = DueAtRest();
  if (step != FtuxId::NONE) KBXFTUXDemoWindow::ShowFTUXStep(step);
  return step != FtuxId::NONE;
}

// What a move has brought about for the first time.
bool KBXGameplayUIController::CheckShowFTUXOnInputResolved() {
  if (suppressFtuxWindows || AnyWindow()) return false;
  const Level& level = GamePlay::Instance()->CurrentLevel();
  const BlockShapeSpawner& pieces = *BlockShapeSpawner::Instance();
  // The first level teaches turning when a single piece is left, and the loop finds the slot that
  // holds it. The comma starts the routine and then returns true without waiting for it.
  if (level.levelId == 1 && !Learned(FtuxId::SHAPE_ROTATE) && pieces.PieceCount() == 1)
    for (int slot = 0; slot < static_cast<int>(Level::offered); slot++)
      if (pieces.Node(slot)->ContainsShape()) return Teach(FtuxId::SHAPE_ROTATE, pieces.Node(slot)->object, 0.2f), true;
  if (!Learned(FtuxId::POWERUP_TRASH) && pieces.IsAllPiecesUnplaceable())
    return Teach(FtuxId::POWERUP_TRASH, pieces.AnyUnplaceablePiece()->object, 0.25f), true;
  for (int cell = 0; cell < level.gridLayout.CellCount() && !Learned(FtuxId::BLOCKS_STONE_CRACKED); cell++)
    if (level.gridLayout.Has(cell, Stone) && level.gridLayout.Block(cell).breaksRequired < 2)
      return Teach(FtuxId::BLOCKS_STONE_CRACKED, nullptr, 0), true;
  return CheckShowFTUX();
}

// Input is blocked before the wait, so that no move comes between the decision and the lesson. The
// target is taken by value because the routine goes on after its caller has returned; it is null
// when there is nothing to point at.
Routine KBXGameplayUIController::Teach(FtuxId step, Ref<SceneObject> target, float delay) {
  KBXGameplayUIHelper::BlockInput(*this);
  co_await Seconds{delay};
  KBXGameplayUIHelper::CloseGameplayOverlay(true);
  KBXFTUXDemoWindow::ShowFTUXStep(step, target.get());
}

void KBXGameplayUIController::OnShapesChecked(bool canFit) {
  if (GamePlay::Instance()->IsOver() || CheckShowFTUXOnInputResolved()) return;
  SceneObject* button = buttonTapEnd->object;
  // There is work only if the button is shown though a piece fits, or hidden though none does. In
  // the two other cases it already stands right.
  if (button->IsActive() != canFit) return;
  Tweens::Kill(button);
  button->SetActive(true);
  // The button starts from the opposite end of its change: it opens from height 0 to 1 when
  // nothing fits, and closes from 1 to 0 when something does again.
  button->transform.SetLocalScale({1, canFit ? 1.0f : 0.0f, 1});
  UpdateTapToEndButtonText();
  Tween change = ScaleTo(button, Vec3{1, canFit ? 0.0f : 1.0f, 1}, 0.2f).Ease(Ease::SineInOut);
  if (canFit)
    change.OnComplete([button] { button->SetActive(false); });
  else
    buttonPowerupTrash->Shake();
}

// The text depends on whether a trash can is free, which using a helper may change, so
// onPowerupUsed calls this too.
void KBXGameplayUIController::UpdateTapToEndButtonText() {
  bool free = CubrixPlayer::Instance().IsFreePowerupAvailable(PowerUpType::Trash);
  buttonEndText->text = free ? Localization::Localize("no_more_space_use_trash", "NO MORE SPACE (USE TRASH CAN)")
                             : Localization::Localize("no_more_space_tap_to_end", "NO MORE SPACE (TAP HERE TO END)");
}

void KBXGameplayUIController::OnButtonTapToEndClicked() { GamePlay::Instance()->GameOver(false); }

void KBXGameplayUIController::OnGameOver(bool won) {
  suppressFtuxWindows = true;
  if (won)
    ShowWon(GamePlay::Instance()->CurrentLevel().levelId);
  else
    App::Title().ShowPaneMonolith("KBXGameOverScreen", false);
}

// The level's number is handed over before the wait, so the window shows the level that was won
// whatever GamePlay holds by then.
Routine KBXGameplayUIController::ShowWon(int finishedLevel) {
  KBXGameplayUIHelper::BlockInput(*this);
  co_await Seconds{0.85f};
  KBXGameplayUIHelper::CloseGameplayOverlay(true);
  GameBoardGenerator::Instance()->PlayLevelClearAnimation();
  KBXLevelClearPopup::Open(finishedLevel);
}

// The back key may leave the level before its window hands over the chapter's coins.
void KBXGameplayUIController::Destroyed() { KBXLevelClearPopup::PayChapterReward(); }

void KBXGameplayUIController::Describe(Members<KBXGameplayUIController>& m) {
  using C = KBXGameplayUIController;
  m.field("buttonTapEnd", &C::buttonTapEnd)
      .field("buttonEndText", &C::buttonEndText)
      .field("levelLabel", &C::levelLabel)
      .field("buttonPowerupBomb", &C::buttonPowerupBomb)
      .field("buttonPowerupFill", &C::buttonPowerupFill)
      .field("buttonPowerupTrash", &C::buttonPowerupTrash)
      .field("freeCoinsButton", &C::freeCoinsButton)
      .field("howToPlayButton", &C::howToPlayButton);
}
REGISTER(KBXGameplayUIController, Component);
}  // namespace Cubrix
