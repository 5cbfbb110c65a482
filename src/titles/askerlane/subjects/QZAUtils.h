#pragma once

#include <string>

namespace QZAUtils {
// Each subject has a picture that is called like it.
inline std::string GetCategoryIcon(const std::string& subCategory) { return "askerlane/subjects/" + subCategory; }
// What it is called on the screen. Players' progress is stored under the other name.
inline std::string GetCategoryName(const std::string& subCategory) {
  return subCategory == "Cartoon Classics" ? "Story Classics" : subCategory;
}
}  // namespace QZAUtils
