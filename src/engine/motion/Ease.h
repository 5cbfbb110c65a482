#pragma once

// How a movement speeds up and slows down.
enum class Ease { QuadOut, Linear, QuadIn, QuadInOut, QuintOut, BackOut, CircIn };

// The share of the way done after the share `t` of the time; exactly 0 and 1 at the two ends.
float Eased(Ease ease, float t);
