#pragma once

#include <string>
#include <vector>

// Themes that came up lately don't come again soon. With a key the device remembers them.
class CategoryHistory {
 public:
  explicit CategoryHistory(std::string storeKey = {});

  // One of those that fit the board. When all of them came up lately, the one that was away longest.
  std::string Draw(const std::vector<std::string>& fitting);

 private:
  static constexpr size_t most = 50;
  std::string storeKey;
  std::vector<std::string> used;  // the last one last
};
