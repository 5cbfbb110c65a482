/*
 * Draws one cell from the board's data and plays its short effects. Show sets background, block,
 * dot and track afresh; Fill and Clear animate a change, and a Clear that empties the cell ends in
 * Refresh, which calls Show with the game's present board. Show and Fill first stop the effects
 * tied to the cell. The highlight runs apart from these, through glow.
 */
#include "titles/timbrelle/play/GridCell.h"

#include "audio/WGSoundController.h"
#include "engine/drawing/Colors.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "titles/timbrelle/play/GamePlay.h"

namespace Cubrix {
// The number counts from the rainbow colour: the value one above it gives block_1, so the order of
// the enum is tied to the picture names.
std::string GridCell::PictureOf(BlockColorType color) {
  if (color == BlockColorType::ColorRainbow) return "timbrelle/block_rainbow";
  return "timbrelle/block_" + std::to_string(static_cast<int>(color) - static_cast<int>(BlockColorType::ColorRainbow));
}

void GridCell::Show(const PlayerGridLayout& board) {
  Tweens::Kill(this);
  object->SetActive(board.IsOn(cellId));
  if (!board.IsOn(cellId)) return;
  // Boxes of three by three cells alternate: row 0, column 4 gives 0 + 1, odd, so cell_a; row 4,
  // column 4 gives 1 + 1, even, so cell_b.
  background->picture =
      (board.Row(cellId) / 3 + board.Column(cellId) / 3) % 2 ? "timbrelle/cell_a" : "timbrelle/cell_b";

  const BlockData& data = board.Block(cellId);
  bool stone = board.Has(cellId, Stone), filled = board.IsFilled(cellId);
  block->object->SetActive(filled);
  // Clear leaves the block faded and shrunk, and a shake may have been stopped halfway, so colour,
  // scale and position are all put back.
  block->color = Color();
  block->transform().SetLocalScale(1);
  block->transform().SetLocalPosition({});
  if (stone && data.breaksRequired > 1) {
    block->picture = "timbrelle/stone";
    crackedPicture.clear();
  } else if (stone) {
    ShowCracked();
  } else if (filled) {
    block->picture = PictureOf(data.fillColorType);
  }

  dot->object->SetActive(board.Has(cellId, Dot));
  dot->color = Color();
  dot->transform().SetLocalScale(filled ? 0.8f : 1);
  track->object->SetActive(board.Has(cellId, Loop));
  if (board.Has(cellId, Loop)) ShowTrack(board);
}

void GridCell::ShowCracked() {
  if (crackedPicture.empty())
    crackedPicture = Random().Range(0, 2) ? "timbrelle/stone_cracked_1" : "timbrelle/stone_cracked_2";
  block->picture = crackedPicture;
}

// A corner leads from the left edge to the upper one before it is turned.
void GridCell::ShowTrack(const PlayerGridLayout& board) {
  const GridCellData* link = board.Extra(cellId);
  // The cell before this one is the entry whose loopNextCell points here. Without it or a link
  // onward there is no direction to draw.
  auto before = std::ranges::find(board.extraGridData, cellId, &GridCellData::loopNextCell);
  if (!link || before == board.extraGridData.end()) return track->object->SetActive(false);
  using D = Direction;
  D in = board.Between(before->cellId, cellId), out = board.Between(cellId, link->loopNextCell);
  track->picture = in == out ? "timbrelle/track" : "timbrelle/track_corner";
  // Each call names one corner, travelled either way. Down then Right joins the upper and right
  // edges, which is the unturned corner at -90; Right then Up and Down then Left fall through to
  // 0.
  auto turns = [&](D a, D b, D c, D d) { return (in == a && out == b) || (in == c && out == d); };
  float degrees = in == out                                  ? (in == D::Up || in == D::Down ? 90.0f : 0.0f)
                  : turns(D::Down, D::Right, D::Left, D::Up) ? -90.0f
                  : turns(D::Right, D::Down, D::Up, D::Left) ? 90.0f
                  : turns(D::Up, D::Right, D::Left, D::Down) ? 180.0f
                                                             : 0.0f;
  track->transform().SetLocalRotation(degrees);
}

void GridCell::Refresh() {
  if (GamePlay* play = GamePlay::Instance()) Show(play->Game().Board());
}

void GridCell::Fill(BlockColorType color) {
  Tweens::Kill(this);
  block->object->SetActive(true);
  block->picture = PictureOf(color);
  block->color = Color();
  block->transform().SetLocalPosition({});
  block->transform().SetLocalScale(1.12f);
  Sequence(this).Append(ScaleTo(block, 1, 0.12f));
}

// Where two lines cross, a stone is cracked by the first and gone with the second: so none waits for the other's end.
void GridCell::Clear(bool cracked, float delay) {
  Sequence sequence(this);
  sequence.Interval(delay);
  // Decided now, not after the delay. The prefix fits the whole stone and both cracked ones; a
  // hidden block keeps its old picture, so it must also be active.
  if (block->object->IsActive() && block->picture->starts_with("timbrelle/stone"))
    sequence.Call([this] {
      chips->Play();
      WGSoundController::Play("Stone");
    });
  if (cracked) {
    sequence.Call([this] { ShowCracked(); }).Append(ShakePosition(block, 0.3f, {.strength = {5, 5}, .vibrato = 30}));
    // No Refresh after a crack: its Show would kill a second Clear still under way on this cell.
    return;
  }
  sequence.Append(FadeTo(block, 0, 0.3f)).Join(ScaleTo(block, 0, 0.35f).Ease(Ease::BackIn));
  if (dot->object->IsActive()) sequence.Join(FadeTo(dot, 0, 0.3f)).Join(ScaleTo(dot, 1.8f, 0.3f));
  sequence.Call([this] { Refresh(); });
}

// A fade begun by StopHighlighting would hide the highlight again, so glow is killed first. The
// colour's value is the index into the stains and must lie within 0 to 7.
void GridCell::SetHighlight(BlockColorType color) {
  // White for the bomb and the rainbow block, then the stains in their order.
  constexpr const char* stains[] = {"#FFFFFF", "#FFFFFF", "#9FCBF0", "#C4E08A",
                                    "#D0B0EA", "#F8A88C", "#98E0D4", "#FFE49A"};
  glow.Kill();
  highlight->object->SetActive(true);
  highlight->color = Colors::Find(stains[static_cast<int>(color)])->WithAlpha(0.6f);
}

void GridCell::StopHighlighting() {
  if (!highlight->object->IsActive()) return;
  glow.Kill();
  glow =
      FadeTo(highlight, 0, 0.2f).Ease(Ease::Linear).OnComplete(this, [this] { highlight->object->SetActive(false); });
}

void GridCell::PlayInitialAnimation(float delay) {
  if (!object->IsActive()) return;
  glow.Kill();
  highlight->object->SetActive(true);
  highlight->color = Color().WithAlpha(0);
  glow = Sequence(highlight.get())
             .Interval(delay)
             .Append(FadeTo(highlight, 0.65f, 0.15f))
             .Append(FadeTo(highlight, 0, 0.15f))
             .Call([this] { highlight->object->SetActive(false); });
}

// Block and dot stay faded out until the next Show; only the background comes back.
void GridCell::PlayLevelClearAnimation(float delay) {
  if (!object->IsActive()) return;
  Sequence(this)
      .Interval(delay)
      .Append(FadeTo(background, 0, 0.3f))
      .Join(FadeTo(block, 0, 0.3f))
      .Join(ScaleTo(block, 0, 0.35f))
      .Join(FadeTo(dot, 0, 0.3f))
      .Interval(0.3f)
      .Append(FadeTo(background, 1, 0.3f));
}

void GridCell::Describe(Members<GridCell>& m) {
  m.field("background", &GridCell::background)
      .field("dot", &GridCell::dot)
      .field("track", &GridCell::track)
      .field("block", &GridCell::block)
      .field("highlight", &GridCell::highlight)
      .field("chips", &GridCell::chips);
}
REGISTER(GridCell, Component);
}  // namespace Cubrix
