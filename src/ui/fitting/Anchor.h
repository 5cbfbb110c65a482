/*
 * Turns a named place into a point between 0 and 1 and sets it as both anchor and pivot. The
 * rectangle's position is then measured from that place of the parent to the same place of the
 * rectangle.
 */
#pragma once

#include "engine/objects/Transform.h"

// A named place of the parent, for code that is told where to put something.
enum class Anchor {
  // The order matters: SetUIAnchor calculates with these values, row by row from the top and three
  // to a row, after none at 0.
  none,
  topLeft,
  topCenter,
  topRight,
  centerLeft,
  centerCenter,
  centerRight,
  bottomLeft,
  bottomCenter,
  bottomRight
};

inline auto Names(Anchor) {
  return std::to_array<std::pair<std::string_view, Anchor>>({{"none", Anchor::none},
                                                             {"topLeft", Anchor::topLeft},
                                                             {"topCenter", Anchor::topCenter},
                                                             {"topRight", Anchor::topRight},
                                                             {"centerLeft", Anchor::centerLeft},
                                                             {"centerCenter", Anchor::centerCenter},
                                                             {"centerRight", Anchor::centerRight},
                                                             {"bottomLeft", Anchor::bottomLeft},
                                                             {"bottomCenter", Anchor::bottomCenter},
                                                             {"bottomRight", Anchor::bottomRight}});
}

// Sets anchors and pivot; `none` leaves the rectangle alone.
inline void SetUIAnchor(Transform& rectangle, Anchor anchor) {
  if (anchor == Anchor::none) return;
  // For bottomCenter, 8, the place is 7: column 7 % 3 = 1 gives x 0.5, and row 7 / 3 = 2 gives y
  // 0, the bottom.
  int place = static_cast<int>(anchor) - 1;
  Vec2 point{static_cast<float>(place % 3) / 2, 1 - static_cast<float>(place / 3) / 2};
  rectangle.SetAnchor(point);
  rectangle.SetPivot(point);
}
