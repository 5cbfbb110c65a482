#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

// A title that can't be played without the game server. Where it plays itself it brings one along; the others are
// offline then.
//   static const PlaysOnline foilrush("Foilrush");
class PlaysOnline {
 public:
  explicit PlaysOnline(std::string title) { All().push_back(std::move(title)); }
  static bool Has(std::string_view title) { return std::ranges::find(All(), title) != All().end(); }

 private:
  static std::vector<std::string>& All() {
    static std::vector<std::string> all;  // filled while static objects are made
    return all;
  }
};
