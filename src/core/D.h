#pragma once

#include <string>
#include <string_view>

#include "engine/log/Log.h"

// Log lines that carry a topic and an author.
namespace D {
inline void LogClientError(std::string_view developer, std::string_view filter = "default",
                           std::string_view text = {}) {
  Log::Error(std::string(filter) + " : " + std::string(developer) + " : " + std::string(text));
}
}  // namespace D
