#pragma once

#include "engine/motion/Ease.h"

// For templates and animations.
constexpr std::pair<std::string_view, Ease> easeNames[] = {
    {"QuadOut", Ease::QuadOut},       {"Linear", Ease::Linear},       {"QuadIn", Ease::QuadIn},
    {"QuadInOut", Ease::QuadInOut},   {"SineIn", Ease::SineIn},       {"SineOut", Ease::SineOut},
    {"SineInOut", Ease::SineInOut},   {"CubicIn", Ease::CubicIn},     {"CubicOut", Ease::CubicOut},
    {"CubicInOut", Ease::CubicInOut}, {"QuartIn", Ease::QuartIn},     {"QuartOut", Ease::QuartOut},
    {"QuartInOut", Ease::QuartInOut}, {"QuintOut", Ease::QuintOut},   {"ExpoIn", Ease::ExpoIn},
    {"ExpoOut", Ease::ExpoOut},       {"ExpoInOut", Ease::ExpoInOut}, {"CircIn", Ease::CircIn},
    {"CircOut", Ease::CircOut},       {"BackIn", Ease::BackIn},       {"BackOut", Ease::BackOut},
    {"BounceOut", Ease::BounceOut},   {"Flash", Ease::Flash},
};
constexpr auto& Names(Ease) { return easeNames; }
