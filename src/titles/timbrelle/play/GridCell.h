#pragma once

#include "engine/interface/Image.h"
#include "engine/motion/Particles.h"
#include "engine/motion/Sequence.h"
#include "titles/timbrelle/board/Level.h"

namespace Cubrix {
// A cell of the board, with what is in it.
class GridCell : public Component {
 public:
  int cellId = 0;

  void Show(const PlayerGridLayout& board);  // as it is now
  void Fill(BlockColorType color);           // a piece was set down here
  // After a while the line reaches it: a stone may only crack, all else goes. Then it shows what the board says by now.
  void Clear(bool cracked, float delay);
  void SetHighlight(BlockColorType color);  // of the piece above it
  void StopHighlighting();

  void PlayInitialAnimation(float delay);
  void PlayLevelClearAnimation(float delay);

  static std::string PictureOf(BlockColorType color);

  static void Describe(Members<GridCell>& m);

 private:
  void ShowTrack(const PlayerGridLayout& board);
  void ShowCracked();
  void Refresh();

  Ref<Image> background, dot, track, block, highlight;
  Ref<Particles> chips;
  Tween glow;
  std::string crackedPicture;  // each stone cracks in its own way, and stays so
};
}  // namespace Cubrix
