#pragma once

#include "titles/timbrelle/play/PieceHolder.h"

namespace Cubrix {
// Plays with the pieces as a player's finger does, for scripts and automated play. False while they can't be touched.
namespace PieceFinger {
// Turned by so many taps before; on the way for so many frames.
bool Place(const PieceHolder& holder, const Shape& shape, int cell, int taps = 0, int frames = 6);
bool Tap(const PieceHolder& holder);
bool ThrowAway(const PieceHolder& holder);
}  // namespace PieceFinger
}  // namespace Cubrix
