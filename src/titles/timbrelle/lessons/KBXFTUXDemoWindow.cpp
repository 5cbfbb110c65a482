/*
 * Shows one lesson step and waits, where needed, until the player has done what it teaches.
 * ShowFTUXStep stores step and target, Start subscribes to the play events, and DisplayStep picks
 * the path: goal steps and the how-to-play step finish at once and open something else, while
 * rotation and helper steps show a bubble and wait. Finish records the step and clears it, so a
 * step that is still set in Disabled means the window was closed early. The static currentFtuxFlag
 * tells callers which lesson is running.
 */
#include "titles/timbrelle/lessons/KBXFTUXDemoWindow.h"

#include "core/titles/GameBehavior.h"
#include "titles/timbrelle/goals/GoalDisplayUI.h"
#include "titles/timbrelle/helpers/KBXGameplayUIHelper.h"
#include "titles/timbrelle/helpers/KBXTrashShapeButton.h"
#include "titles/timbrelle/play/BlockShapeSpawner.h"
#include "titles/timbrelle/play/GamePlay.h"
#include "titles/timbrelle/screens/KBXGameplayUIController.h"
#include "titles/timbrelle/windows/KBXHowToPlayPopup.h"
#include "ui/Localization.h"
#include "ui/tutorial/GameMaskOverlay.h"

namespace Cubrix {
namespace {
// Besides choosing the button, this map decides which steps react to the powerup events and what
// Teaches answers.
const std::map<FtuxId, PowerUpType> helpers = {{FtuxId::POWERUP_BOMB, PowerUpType::Bomb},
                                               {FtuxId::POWERUP_FILL, PowerUpType::Fill},
                                               {FtuxId::POWERUP_TRASH, PowerUpType::Trash}};
// LessonOf searches this map by its values and takes the first match, so a goal type should appear
// here only once.
const std::map<FtuxId, GoalType> goals = {{FtuxId::BLOCKS_DOT, GoalType::ClearJellies},
                                          {FtuxId::BLOCKS_STONE, GoalType::ClearStones},
                                          {FtuxId::GOAL_COLUMNS, GoalType::ClearColumns},
                                          {FtuxId::GOAL_ROWS, GoalType::ClearRows},
                                          {FtuxId::GOAL_REMOVEBLOCK, GoalType::RemoveBlocks}};

std::string Words(FtuxId step) {
  switch (step) {
    case FtuxId::POWERUP_BOMB:
      return Localization::Localize("powerup_bomb_description",
                                    "Drag the BOMB block to explode all spaces around it. Try it FREE now!");
    case FtuxId::POWERUP_FILL:
      return Localization::Localize("powerup_fill_description",
                                    "Drag the 1x1 Rainbow block to fill those pesky holes. Try it FREE now!");
    case FtuxId::POWERUP_TRASH:
      return Localization::Localize("powerup_shuffle_description",
                                    "Drag a piece to trash to throw it away. First time FREE every level!");
    // Only SHAPE_ROTATE gets here, as DisplayStep asks for words just for that step and the helper
    // steps.
    default:
      return Localization::Localize("rotate_shape_description", "Tap to rotate. Try it now!");
  }
}
}  // namespace

FtuxId KBXFTUXDemoWindow::LessonOf(GoalType type) {
  auto lesson = std::ranges::find(goals, type, &std::pair<const FtuxId, GoalType>::second);
  return lesson == goals.end() ? FtuxId::NONE : lesson->first;
}

bool KBXFTUXDemoWindow::Teaches(PowerUpType type) {
  // NONE is not in the map, so the answer is false when no lesson is running.
  auto helper = helpers.find(currentFtuxFlag);
  return helper != helpers.end() && helper->second == type;
}

void KBXFTUXDemoWindow::ShowFTUXStep(FtuxId step, SceneObject* target) {
  auto* window = App::Title().ShowPaneMonolith<KBXFTUXDemoWindow>(false);
  if (!window) return;
  // DisplayStep works from these fields, so they must be set before Start calls it.
  window->step = currentFtuxFlag = step;
  window->target = target;
}

void KBXFTUXDemoWindow::Start() {
  GamePlay& play = *GamePlay::Instance();
  play.onShapesChanged.Add(this, &KBXFTUXDemoWindow::OnShapeRotated);
  play.onPowerupUsed.Add(this, &KBXFTUXDemoWindow::OnPowerupUsed);
  play.onPowerupMode.Add(this, &KBXFTUXDemoWindow::OnPowerupMode);
  DisplayStep();
}

void KBXFTUXDemoWindow::DisplayStep() {
  if (auto goal = goals.find(step); goal != goals.end()) {
    // Finish resets step, but the goal found above points into the constant map and can still be
    // used afterwards.
    Finish();
    if (GoalDisplayUI* row = GoalDisplayUI::Instance()) row->OpenTooltip(goal->second);
    return;
  }
  if (step == FtuxId::HOWTOPLAY_POPUP) {
    Finish();
    return KBXHowToPlayPopup::OpenFirstPage();
  }
  if (step == FtuxId::SHAPE_ROTATE) {
    // With cells, bin and dragging held back, tapping the piece is what remains.
    Hold(true);
    return ShowBubble(Words(step), target.get(), {target.get()}, {0, 0, 0, 0});
  }
  auto helper = helpers.find(step);
  if (helper == helpers.end()) return Finish();  // only to be remembered

  KBXPowerupShapeButton* button = KBXGameplayUIController::Instance()->Helper(helper->second);
  button->RefreshPriceLabel();
  if (step == FtuxId::POWERUP_TRASH) {
    // Hold is not used here, because it would also stop the bin from taking pieces and the piece
    // from being dragged, which is what this step teaches.
    GamePlay::Instance()->GridCellsInteractable = false;
    return ShowBubble(Words(step), target.get(), {button->object, target.get()}, {0, 0, 0, 0.7f});
  }
  ShowBubble(Words(step), button->object, {button->object}, {0, 0, 0, 0});
}

void KBXFTUXDemoWindow::ShowBubble(const std::string& words, SceneObject* beside, const std::vector<SceneObject*>& lit,
                                   Color darkness) {
  std::vector<SceneObject*> lifted = lit;
  // The bubble has to be lifted together with the lit objects, or the mask would cover it as well.
  lifted.push_back(bubble->object);
  KBXGameplayUIHelper::ShowGameplayOverlay(*this, lifted, darkness);
  bubble->Say(words, *beside);
}

void KBXFTUXDemoWindow::Hold(bool held) {
  // Disabled calls this too, when the level, the bin or the target may be gone already, hence the
  // checks.
  if (GamePlay* play = GamePlay::Instance()) play->GridCellsInteractable = !held;
  if (KBXTrashShapeButton* bin = KBXTrashShapeButton::Instance()) bin->takesPieces = !held;
  if (BlockSpawnerNode* node = target ? target->Get<BlockSpawnerNode>() : nullptr) node->draggable = !held;
}

void KBXFTUXDemoWindow::OnShapeRotated() {
  if (step == FtuxId::SHAPE_ROTATE) Finish();
}
void KBXFTUXDemoWindow::OnPowerupUsed() {
  // The event doesn't say which helper was used, so the use of any helper ends a helper step.
  if (helpers.contains(step)) Finish();
}

// The bubble makes room for the helper, and comes back with it.
void KBXFTUXDemoWindow::OnPowerupMode(bool entered) {
  // After Finish the step is NONE and this returns, so the bubble comes back only while the lesson
  // is still open.
  if (!helpers.contains(step)) return;
  if (entered)
    bubble->object->SetActive(false);
  else
    DisplayStep();
}

void KBXFTUXDemoWindow::Finish() {
  // The step is cleared before the window closes, so that Disabled doesn't take a finished lesson
  // for a skipped one.
  CubrixPlayer::Instance().SetFtuxStatus(std::exchange(step, FtuxId::NONE));
  App::Player().SaveState();
  CloseWindow();
}

// However it comes to close, nothing stays dark, held back or free.
void KBXFTUXDemoWindow::Disabled() {
  WGWindow::Disabled();
  // Cleared before RefreshHelpers, so that Teaches already answers false when the helpers are
  // refreshed.
  currentFtuxFlag = FtuxId::NONE;
  // This also gives back the cells that the trash step switched off without Hold.
  Hold(false);
  KBXGameplayUIController* screen = KBXGameplayUIController::Instance();
  if (!screen) return;
  screen->RefreshHelpers();
  // A step that is still set was never finished, as after OnSkipTutorialClick, and this ends the
  // lessons altogether.
  if (step != FtuxId::NONE) screen->LeaveLessons();
}

void KBXFTUXDemoWindow::Describe(Members<KBXFTUXDemoWindow>& m) {
  m.field("bubble", &KBXFTUXDemoWindow::bubble).handler("OnSkipTutorialClick", &KBXFTUXDemoWindow::OnSkipTutorialClick);
}
REGISTER(KBXFTUXDemoWindow, WGWindow);
}  // namespace Cubrix
