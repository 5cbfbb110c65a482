/*
 * Shows a piece, either as a group of block copies or as a single helper picture, and moves it
 * between its resting place and the finger. Show sets the data that the rest works from, and
 * LayBlocks builds the blocks for the present heading. At rest the piece has neutralScale and
 * neutralAlpha, to which SnapBack returns it; in the hand it is opaque and at scale 1.
 */
#include "titles/timbrelle/play/ShapeInfo.h"

#include "audio/WGSoundController.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "titles/timbrelle/play/GameBoardGenerator.h"

namespace Cubrix {
namespace {
constexpr float unplayable = 0.3f;   // alpha
constexpr float aboveFinger = 1.1f;  // from the pointer to the piece's lower edge, in world units

// From the piece's middle, in steps from cell to cell.
Vec2 PlaceOf(const Shape& shape, const Shape::Block& block) {
  // Rows count downwards but y grows upwards. In a piece of three columns and two rows, the block
  // at column 0, row 0 lies at (-1, 0.5).
  return {static_cast<float>(block.column) - static_cast<float>(shape.columns - 1) / 2,
          static_cast<float>(shape.rows - 1) / 2 - static_cast<float>(block.row)};
}

// Half the height lifts the middle so far that the lower edge is aboveFinger over the pointer:
// three rows give 1.5 pitches + 1.1.
Vec2 FromPointer(int rows) {
  return {0, static_cast<float>(rows) / 2 * GameBoardGenerator::Instance()->WorldPitch() + aboveFinger};
}
}  // namespace

void ShapeInfo::Show(const ShapeInfoData& piece, float scale) {
  hand->Drop();
  Tweens::Kill(object);
  data = piece;
  heading = 0;
  largest = scale, neutralAlpha = 1;
  object->SetActive(data.shapeId != ShapeInfoData::none);
  if (!object->IsActive()) return;
  LayBlocks();
  neutralScale = ScaleAtRest();
  group->alpha = 1;
  transform().SetAnchoredPosition({});
  transform().SetLocalScale(0);
  ScaleTo(this, neutralScale, 0.3f).Ease(Ease::BackOut);
}

void ShapeInfo::Hide() {
  hand->Drop();
  data = {};
  object->SetActive(false);
}

// The bomb is one thing, however far it reaches.
void ShapeInfo::LayBlocks() {
  for (auto& old : blocks) old->object->Destroy();
  blocks.clear();
  helper->object->SetActive(data.shapeId == Shape::bomb || data.shapeId == Shape::trash);
  if (data.shapeId == Shape::trash) helper->picture = "timbrelle/bin";
  if (data.shapeId == Shape::bomb) helper->picture = "timbrelle/bomb";
  if (helper->object->IsActive()) return;
  float size = GameBoardGenerator::Instance()->BlockWidth();
  for (const Shape::Block& at : Form().blocks) {
    // The copies hang beside the template, under the parent that RotateShape turns, so they all
    // turn together.
    Image* made = block->object->Instantiate(block->object->Parent(), true)->Get<Image>();
    made->picture = GridCell::PictureOf(data.shapeColor);
    made->transform().SetSize({size, size});
    made->transform().SetAnchoredPosition(PlaceOf(Form(), at) * GameBoardGenerator::Instance()->Pitch());
    blocks.push_back(made);
  }
}

// A long piece lies smaller, so that it stays in its place however it is turned.
float ShapeInfo::ScaleAtRest() const {
  if (data.shapeId <= Shape::bomb) return largest;
  constexpr float margin = 24;
  Vec2 room = object->Parent()->transform.Size() - Vec2{margin, margin};
  float pitch = GameBoardGenerator::Instance()->Pitch();
  // With 300 units of room and a pitch of 100, five columns need 500 and give 0.6; a smaller value
  // of largest, or too little height, wins over that.
  return std::min({largest, room.x / (pitch * static_cast<float>(Form().columns)),
                   room.y / (pitch * static_cast<float>(Form().rows))});
}

// The light stays where it is: once turned, each block lies upright again.
void ShapeInfo::RotateShape() {
  // A turn still under way is ended first, so that the parent stands at 0 again before the next
  // -90 is added.
  turning.Complete();
  heading = (heading + 1) % Shape::headings;
  neutralScale = ScaleAtRest();
  Tweens::Kill(object);
  ScaleTo(this, neutralScale, 0.1f);
  SceneObject* held = block->object->Parent();
  // The heading has already changed, but the blocks are still laid in the old way. The rotation
  // goes back to 0 together with LayBlocks, or the piece would appear turned twice.
  turning = RotateBy(held, -90, 0.1f).Ease(Ease::Linear).OnComplete(this, [this, held] {
    held->transform.SetLocalRotation(0);
    LayBlocks();
  });
}

void ShapeInfo::SetPlaceable(bool placeable) {
  // A piece in the hand keeps its full alpha; the new value is remembered and takes effect in
  // SnapBack.
  neutralAlpha = placeable ? 1 : unplayable;
  if (!IsLifted()) FadeTo(group, neutralAlpha, 0.15f);
}

void ShapeInfo::Press(bool pressed) {
  if (IsLifted() || !object->IsActive()) return;
  Tweens::Kill(object);
  ScaleTo(this, pressed ? neutralScale * 1.2f : neutralScale, 0.1f).Ease(Ease::Linear);
}

void ShapeInfo::Lift() {
  turning.Complete();
  Tweens::Kill(object);
  // The height is that of the present heading, so a turned piece gets another offset. It has to be
  // set before the hand takes the piece.
  hand->offset = FromPointer(data.shapeId == Shape::trash ? 1 : Form().rows);
  hand->Lift();
  // LayBlocks uses the board's own block size and pitch, so scale 1 is the size on the board.
  ScaleTo(this, 1, 0.08f);
  FadeTo(group, 1, 0.05f);
  WGSoundController::Play("Lifted");
}

void ShapeInfo::SnapBack() {
  hand->Drop();
  constexpr float seconds = 0.25f;
  Tweens::Kill(object);
  AnchoredMoveTo(this, {}, seconds);
  ScaleTo(this, neutralScale, seconds);
  FadeTo(group, neutralAlpha, seconds);
}

int ShapeInfo::CellBelow() const {
  const GameBoardGenerator* board = GameBoardGenerator::Instance();
  // It may still be growing, so that its own size tells nothing yet.
  Vec2 below = transform().Position().xy() + PlaceOf(Form(), Form().First()) * board->WorldPitch();
  return board->CellAt(below);
}

Vec2 ShapeInfo::PointerFor(const Shape& shape, int cell) {
  const GameBoardGenerator& board = *GameBoardGenerator::Instance();
  // This is CellBelow backwards: pointer plus FromPointer gives the piece's middle, and adding the
  // first block's place gives the cell. The shape passed in must already have the wanted heading.
  return board.PositionOf(cell) - PlaceOf(shape, shape.First()) * board.WorldPitch() - FromPointer(shape.rows);
}

void ShapeInfo::Describe(Members<ShapeInfo>& m) {
  m.field("hand", &ShapeInfo::hand)
      .field("group", &ShapeInfo::group)
      .field("block", &ShapeInfo::block)
      .field("helper", &ShapeInfo::helper);
}
REGISTER(ShapeInfo, Component);
}  // namespace Cubrix
