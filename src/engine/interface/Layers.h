#pragma once

#include <string_view>

// The layers of canvases, lines and particles, lowest first. A further one is a line here.
constexpr std::string_view Layers[] = {"Default", "MyLineRenderer", "Foreground", "Immediate"};

// A name that is no layer counts as the first, with a log line.
int LayerIndex(std::string_view name);
