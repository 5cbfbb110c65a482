#pragma once  // kept by menus/unlocks/WGTaskController.cpp, which shows the next one

#include <functional>
#include <optional>

#include "ui/Localization.h"

// A feature that new players can look forward to, as an entry in the feature's own file. It is asked anew each time and
// answers the level at which it opens, or nothing while it is not there:
//   static const UnlockTask goals(TaskPlace::Goals, Phrase{…}, []() -> std::optional<int> { … });
enum class TaskPlace { DailyBonus, Events, PickerHint, Goals, Leagues, Alphabet, Categories };

struct UnlockTask {
  UnlockTask(TaskPlace place, Phrase name, std::function<std::optional<int>()> level);
  static std::optional<int> LevelOf(TaskPlace place);
};
