/*
 * Turns presses into lifting, aiming and releasing a piece, and leaves it to the subclass what
 * fits and what putting down means. The hold timer or a drag calls Lift, each drag calls Aim, and
 * the release aims once more before PutDown.
 */
#include "titles/timbrelle/play/PieceHolder.h"

#include "engine/app/Application.h"
#include "titles/timbrelle/play/GameBoardGenerator.h"

namespace Cubrix {
namespace {
constexpr float secondsToLift = 0.38f;
}

void PieceHolder::Start() { Application::focused.Add(this, &PieceHolder::OnFocused); }

// Nobody knows what the finger does meanwhile.
void PieceHolder::OnFocused(bool focused) {
  hold.Kill();
  if (focused || !piece || !piece->IsLifted()) return;
  GameBoardGenerator::Instance()->HighlightCells({});
  piece->SnapBack();
  Released(false);
}

void PieceHolder::OnPointerDown(const PointerEvent&) {
  if (!piece || !piece->object->IsActive()) return;
  piece->Press(true);
  hold = Sequence(this).Interval(secondsToLift).Call([this] {
    // Otherwise letting go after a long press would also count as a tap.
    Pointer::CallOffClick();
    Lift();
  });
}

void PieceHolder::Lift() {
  // A drag may come before the timer has run out, which would then lift a second time.
  hold.Kill();
  if (!MayLift() || piece->IsLifted()) return;
  piece->Lift();
  Aim();
}

void PieceHolder::Aim() {
  if (!piece || !piece->IsLifted()) return;
  piece->Follow();
  target = AimElsewhere() ? -1 : piece->CellBelow();
  std::vector<int> cells = target < 0 ? std::vector<int>() : CellsAt(target);
  if (cells.empty()) target = -1;
  GameBoardGenerator::Instance()->HighlightCells(cells, piece->ShapeColor());
}

void PieceHolder::OnPointerUp(const PointerEvent&) {
  hold.Kill();
  if (!piece || !piece->IsLifted()) {
    if (piece) piece->Press(false);
    return;
  }
  Aim();
  // The target is -1 beside the board or where nothing fits, so PutDown has to cope with that.
  bool put = PutDown(target);
  GameBoardGenerator::Instance()->HighlightCells({});
  if (!put) piece->SnapBack();
  Released(put);
}

void PieceHolder::Disabled() {
  hold.Kill();
  if (piece && piece->IsLifted()) piece->SnapBack();
}

void PieceHolder::Describe(Members<PieceHolder>& m) { m.field("piece", &PieceHolder::piece); }
REGISTER(PieceHolder, Component);
}  // namespace Cubrix
