/*
 * Shows one offered piece and handles its taps and its drop. The game holds what is on offer;
 * Refresh copies that to the screen, and CheckPlaceable compares the heading shown with one that
 * fits. AimElsewhere notes whether the pointer is over the bin, and PutDown uses that note to
 * choose between discarding and placing.
 */
#include "titles/timbrelle/play/BlockSpawnerNode.h"

#include "audio/WGSoundController.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/motion/Fades.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/helpers/KBXTrashShapeButton.h"
#include "titles/timbrelle/play/GamePlay.h"

namespace Cubrix {
// A piece already in sight is left alone unless it was just made, so other moves don't show it
// again.
void BlockSpawnerNode::Refresh(bool made) {
  const ShapeInfoData& offered = GamePlay::Instance()->Game().Offered(spawnerId);
  if (offered.shapeId == ShapeInfoData::none)
    piece->Hide();
  else if (made || !piece->object->IsActive())
    piece->Show(offered, offered.shapeId <= Shape::bomb ? 1.0f : 0.6f);
}

bool BlockSpawnerNode::ContainsShape() const {
  return GamePlay::Instance()->HasLevel() && GamePlay::Instance()->Game().HasPiece(spawnerId);
}

bool BlockSpawnerNode::Contains(Vec2 world) const {
  return transform().Rectangle().Contains(transform().ToLocal(world));
}

void BlockSpawnerNode::CheckPlaceable() {
  GamePlay& play = *GamePlay::Instance();
  bool turnable = false;
  if (ContainsShape()) {
    // At heading 1, an answer of 1 means it fits as it is, 2 means it has to be turned, and -1
    // that it fits nowhere.
    int fitting = play.Game().FittingHeading(spawnerId, piece->RotationHeading());
    piece->SetPlaceable(fitting == piece->RotationHeading());
    turnable = fitting >= 0 && fitting != piece->RotationHeading();
  }
  // Ends here unless the hint has changed, or each check would start the fade from the beginning.
  if (turnable == std::exchange(hintShown, turnable)) return;
  // The fade has no end of its own, so it is stopped before the alpha is set, or it would go on
  // changing it.
  Tweens::Kill(rotateIcon.get());
  rotateIcon->alpha = 0;
  if (!turnable) return;
  CubrixPlayer::Instance().SetRotationPrompted(play.Mode());
  FadeTo(rotateIcon, 1, 1.25f).Ease(Ease::QuadInOut).Endless(Loop::YoYo);
}

void BlockSpawnerNode::OnPointerClick(const PointerEvent&) {
  // Shapes with ids up to bomb don't turn.
  if (!ContainsShape() || piece->ShapeId() <= Shape::bomb) return;
  piece->RotateShape();
  WGSoundController::Play("Lifted");
  GamePlay::Instance()->NotifyShapeRotated();
}

std::vector<int> BlockSpawnerNode::CellsAt(int cell) const {
  const GamePlay& play = *GamePlay::Instance();
  int heading = piece->RotationHeading();
  if (!play.GridCellsInteractable || !ContainsShape() || !play.Game().Fits(spawnerId, heading, cell)) return {};
  return Placing::Cells(play.Game().Board(), *Shape::Find(piece->ShapeId(), heading), cell);
}

bool BlockSpawnerNode::AimElsewhere() {
  KBXTrashShapeButton* bin = KBXTrashShapeButton::Instance();
  bool over = bin && bin->TakesPieceAt(Pointer::WorldPosition(Canvas::CameraOf(object)));
  // The bin is told only when the pointer comes over it or leaves it.
  if (over != std::exchange(overBin, over) && bin) bin->Open(over);
  return over;
}

bool BlockSpawnerNode::PutDown(int cell) {
  GamePlay& play = *GamePlay::Instance();
  // Reading the flag also clears it, so the next drag starts without it.
  if (!std::exchange(overBin, false)) return cell >= 0 && play.Place(spawnerId, piece->RotationHeading(), cell);
  KBXTrashShapeButton::Instance()->Open(false);
  if (play.Discard(spawnerId)) return true;
  // Coins are offered only when the price was the obstacle; other refusals just return false.
  if (!play.CanUsePowerup(PowerUpType::Trash)) WGStoreProxy::OfferCoins(TrackerPurchasePoints::Game_Hint_OOC);
  return false;
}

void BlockSpawnerNode::Describe(Members<BlockSpawnerNode>& m) {
  m.field("spawnerId", &BlockSpawnerNode::spawnerId).field("rotateIcon", &BlockSpawnerNode::rotateIcon);
}
REGISTER(BlockSpawnerNode, PieceHolder);
}  // namespace Cubrix
