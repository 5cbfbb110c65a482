#pragma once

#include <string_view>
#include <vector>

// Lists of numbers as one text of the device store; Store::GetTexts and SetTexts are the same for texts.
namespace PrefsExtension {
void SetIntArray(std::string_view key, const std::vector<int>& numbers);
// What is no number in it is left out. A missing list reads as `defaultSize` times the default.
std::vector<int> GetIntArray(std::string_view key, int defaultValue = 0, size_t defaultSize = 0);
}  // namespace PrefsExtension
