#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/log/Log.h"

// Topics of log lines.
namespace DFilters {
inline constexpr const char *All = "all", *Default = "default", *UI = "UI & User Control", *App = "General APP",
                            *Data = "Data / Save & Load", *Localization = "Localization & Language",
                            *Scene = "Scene Management", *Communication = "External Communication";
}

// Log lines that name their topic and author.
namespace D {
// Always written, as an error.
void LogClientError(std::string_view developer, std::string_view filter = DFilters::Default,
                    std::string_view text = {});

// Written only for the topics in `typeList`; the text is not even made for others.
void Log(std::string_view developer, std::string_view filter, ::Log::Level level,
         const std::function<std::string()>& text);
extern std::vector<std::string> typeList;
}  // namespace D
