/*
 * Runs a helper's button, from its lock and price to the drag onto the board. MayLift checks lock,
 * mode and payment, then starts the helper mode and shows the piece; CellsAt and PutDown aim and
 * use it, and Released ends the mode whether or not it was used. The flag isModeOn marks the
 * button that started the mode, and GamePlay's events keep the labels and taps of the buttons up
 * to date.
 */
#include "titles/timbrelle/helpers/KBXPowerupShapeButton.h"

#include "core/titles/GameBehavior.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/values/Format.h"
#include "titles/timbrelle/CubrixGameEcon.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/helpers/KBXGameplayUIHelper.h"
#include "titles/timbrelle/helpers/KBXPowerupInfoPopup.h"
#include "titles/timbrelle/play/GameBoardGenerator.h"
#include "titles/timbrelle/play/GamePlay.h"
#include "ui/Localization.h"

namespace Cubrix {
void KBXPowerupShapeButton::Start() {
  PieceHolder::Start();
  GamePlay& play = *GamePlay::Instance();
  play.onLevelDataInitialized.Add(this, &KBXPowerupShapeButton::OnLevelInitialized);
  play.onPowerupMode.Add(this, &KBXPowerupShapeButton::OnPowerupMode);
  play.onPowerupUsed.Add(this, &KBXPowerupShapeButton::RefreshPriceLabel);
}

bool KBXPowerupShapeButton::IsUnlocked() const {
  // The tutorial level itself counts as unlocked. If it is 8, the helper is locked on 7 and open
  // on 8, while OnLevelInitialized marks its lesson as done only from 9 on.
  return GamePlay::Instance()->CurrentLevel().levelId >= CubrixGameEcon::GetPowerupTutorialLevel(powerupType);
}

// Who has passed the helper's first level needs no lesson any more.
void KBXPowerupShapeButton::OnLevelInitialized() {
  // Trash must stay out of this, because the choice below turns everything but the bomb into
  // POWERUP_FILL.
  if (powerupType != PowerUpType::Trash &&
      GamePlay::Instance()->CurrentLevel().levelId > CubrixGameEcon::GetPowerupTutorialLevel(powerupType))
    CubrixPlayer::Instance().SetFtuxStatus(powerupType == PowerUpType::Bomb ? FtuxId::POWERUP_BOMB
                                                                            : FtuxId::POWERUP_FILL);
  RefreshPriceLabel();
}

void KBXPowerupShapeButton::RefreshPriceLabel() {
  const GamePlay& play = *GamePlay::Instance();
  bool unlocked = IsUnlocked(), free = play.IsFree(powerupType);
  if (!unlocked)
    priceLabel->text = FormatText(Localization::Localize("level_number_upper", "LEVEL {0}"),
                                  CubrixGameEcon::GetPowerupTutorialLevel(powerupType));
  else
    priceLabel->text =
        free ? Localization::Localize("free_upper", "FREE") : CubrixGameEcon::GetPowerupCost(powerupType).ToText();
  priceIcon->SetActive(unlocked && !free);
  // The wider inset of 50 makes room for the price icon, so it has to use the same condition as
  // the icon's visibility above.
  priceLabel->transform().SetInsets({unlocked && !free ? 50.0f : 12.0f, 6}, {14, 4});
  if (lockOverlay) lockOverlay->SetActive(!unlocked);
  group->interactable = unlocked;
  icon->SetActive(unlocked);
}

// While one helper is in the hand the others wait.
void KBXPowerupShapeButton::OnPowerupMode(bool entered) {
  // Outside the mode this is true for all buttons; during it, only for the one whose isModeOn is
  // set.
  group->blocksTaps = !entered || isModeOn;
  RefreshPriceLabel();
}

void KBXPowerupShapeButton::OnPointerClick(const PointerEvent&) {
  if (IsUnlocked()) KBXPowerupInfoPopup::Open(powerupType);
}

std::vector<SceneObject*> KBXPowerupShapeButton::LitObjects() const {
  return {GameBoardGenerator::Instance()->object, object};
}

bool KBXPowerupShapeButton::MayLift() {
  GamePlay& play = *GamePlay::Instance();
  if (!IsUnlocked() || isModeOn || play.IsOver()) return false;
  // A helper that can't be used leads to the coin offer instead, and the mode does not start.
  if (!play.CanUsePowerup(powerupType)) {
    WGStoreProxy::OfferCoins(TrackerPurchasePoints::Game_Hint_OOC);
    return false;
  }
  // Must be set before the event runs, because OnPowerupMode reads it to tell the lifted button
  // from those that wait.
  isModeOn = true;
  play.onPowerupMode.Run(true);
  KBXGameplayUIHelper::ShowGameplayOverlay(*this, LitObjects());
  // Indexed by the number behind powerupType, so the order must follow PowerUpType.
  constexpr int ids[] = {Shape::trash, Shape::bomb, Shape::fill};
  piece->Show({ids[static_cast<int>(powerupType)], BlockColorType::ColorRainbow}, 1);
  return true;
}

std::vector<int> KBXPowerupShapeButton::CellsAt(int cell) const {
  const PlayerGridLayout& board = GamePlay::Instance()->Game().Board();
  const Shape& shape = *Shape::Find(piece->ShapeId());
  // An empty list means the shape doesn't fit at that cell.
  return Placing::Fits(board, shape, cell) ? Placing::Cells(board, shape, cell) : std::vector<int>();
}

bool KBXPowerupShapeButton::PutDown(int cell) {
  // A negative cell means there is no target, and UsePowerup is not called at all.
  return cell >= 0 && GamePlay::Instance()->UsePowerup(powerupType, cell);
}

void KBXPowerupShapeButton::Released(bool) {
  // Clearing the flag first makes a release without a lift, or a second release, do nothing, so
  // the mode ends once for each lift.
  if (!std::exchange(isModeOn, false)) return;
  piece->Hide();
  KBXGameplayUIHelper::CloseGameplayOverlay();
  GamePlay::Instance()->onPowerupMode.Run(false);
}

void KBXPowerupShapeButton::Describe(Members<KBXPowerupShapeButton>& m) {
  m.field("powerupType", &KBXPowerupShapeButton::powerupType)
      .field("group", &KBXPowerupShapeButton::group)
      .field("priceLabel", &KBXPowerupShapeButton::priceLabel)
      .field("priceIcon", &KBXPowerupShapeButton::priceIcon)
      .field("lockOverlay", &KBXPowerupShapeButton::lockOverlay)
      .field("icon", &KBXPowerupShapeButton::icon);
}
REGISTER(KBXPowerupShapeButton, PieceHolder);
}  // namespace Cubrix
