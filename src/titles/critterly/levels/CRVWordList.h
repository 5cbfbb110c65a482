#pragma once

#include <optional>

#include "levels/WordLists.h"

namespace Critterly {
// The words of 3 to 9 letters. Everything counts as a word; only common ones are ever proposed, the shortest first and
// of each length the most spoken first. Letters may be given in small type.
class CRVWordList {
 public:
  static constexpr int shortest = 3, longest = 9;

  static const WordLists& Words();
  static bool IsWord(std::string_view word);
  // A common word that these letters can spell; with `required`, one that has all those.
  static std::optional<std::string> TryFormWord(std::string_view letters, std::string_view required = {});
  // One that goes on from what is selected, or else uses the most of it.
  static std::optional<std::string> TryWordHint(std::string_view selected, std::string_view letters);
};
}  // namespace Critterly
