#pragma once

#include <string>

namespace QZAUtils {
// Each subject has a picture that is called like it.
inline std::string GetCategoryIcon(const std::string& subCategory) { return "askerlane/subjects/" + subCategory; }
}  // namespace QZAUtils
