#include "player/PrefsExtension.h"

#include "engine/storage/Store.h"
#include "engine/values/Strings.h"

void PrefsExtension::SetIntArray(std::string_view key, const std::vector<int>& numbers) {
  std::string text = numbers.empty() ? "," : "";
  for (int number : numbers) text += std::to_string(number) + ",";
  Store::SetText(key, text);
}

std::vector<int> PrefsExtension::GetIntArray(std::string_view key, int defaultValue, size_t defaultSize) {
  if (!Store::Has(key)) return std::vector<int>(defaultSize, defaultValue);
  std::vector<int> numbers;
  for (const std::string& piece : Strings::Split(Store::GetText(key), ",")) {
    int number = 0;
    if (Strings::Parse(piece, number)) numbers.push_back(number);
  }
  return numbers;
}
