#pragma once

#include <string>
#include <vector>

#include "engine/values/Json.h"

// The web page around a game that runs in a browser. A desktop has none, so it only keeps what the page was asked.
namespace HostingPage {
struct Call {
  std::string function;  // of the page's scripts
  Json arguments;
};
inline std::vector<Call> calls;

inline void Ask(const std::string& function, std::vector<Json> arguments = {}) {
  calls.push_back({function, Json::Array(std::move(arguments))});
}
}  // namespace HostingPage
