#pragma once

#include <string_view>

// Shows developers a line on the screen for a while.
class DebugMessageDisplay {
 public:
  static void DisplayMessage(std::string_view /*text*/, float /*seconds*/) {}
};
