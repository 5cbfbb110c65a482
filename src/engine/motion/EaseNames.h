#pragma once

#include "engine/motion/Ease.h"

// For templates and animations.
constexpr std::pair<std::string_view, Ease> easeNames[] = {
    {"Linear", Ease::Linear},       {"QuadIn", Ease::QuadIn},     {"QuadOut", Ease::QuadOut},
    {"QuadInOut", Ease::QuadInOut}, {"QuintOut", Ease::QuintOut}, {"BackOut", Ease::BackOut},
    {"CircIn", Ease::CircIn},
};
constexpr auto& Names(Ease) { return easeNames; }
