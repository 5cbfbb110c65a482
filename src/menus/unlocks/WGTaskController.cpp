#include "menus/unlocks/WGTaskController.h"

#include <map>

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "play/PlayingLevel.h"
#include "player/Player.h"
#include "ui/unlocks/UnlockTask.h"

namespace {
struct Entry {
  Phrase name;
  std::function<std::optional<int>()> level;
};

std::map<TaskPlace, Entry>& Entries() {
  static std::map<TaskPlace, Entry> entries;  // filled while static objects are made
  return entries;
}
}  // namespace

UnlockTask::UnlockTask(TaskPlace place, Phrase name, std::function<std::optional<int>()> level) {
  Entries().emplace(place, Entry{name, std::move(level)});
}

std::optional<int> UnlockTask::LevelOf(TaskPlace place) {
  auto entry = Entries().find(place);
  return entry == Entries().end() ? std::nullopt : entry->second.level();
}

std::optional<WGTaskController::Task> WGTaskController::Next() const {
  int level = App::Player().level, first = App::GetGameEcon().newUserTaskUnlock;
  if (first < 0 || level < first || PlayingLevel::CurrentGameplayMode() != GameplayMode::NormalProgression) return {};
  const Entry* next = nullptr;
  int opens = 0;
  for (auto& [place, entry] : Entries()) {
    int at = entry.level().value_or(0);
    if (at > level && (!next || at < opens)) next = &entry, opens = at;
  }
  if (!next) return {};
  return Task{next->name.Localized(), opens};
}
REGISTER(WGTaskController, Component);

// The line that tells it. It goes when there is nothing to say.
class WGTaskDisplay : public Component {
 public:
  static void Describe(Members<WGTaskDisplay>& m) {
    m.field("taskText", &WGTaskDisplay::taskText);
    for (const char* name : news) m.handler(name, &WGTaskDisplay::Show);
  }

 private:
  static constexpr const char* news[] = {"OnLocalize", "OnLevelUp", "OnServerSync"};

  void Created() override {
    for (const char* name : news) NotificationCenter::AddObserver(this, name);
  }
  void Enabled() override { Show(); }
  void Show() {
    WGTaskController* tasks = WGTaskController::Instance();
    auto next = tasks ? tasks->Next() : std::nullopt;
    object->SetActive(next.has_value());
    if (!next) return;
    taskText->text = FormatText(Localization::Localize("new_user_task_field", "Complete Level {0} to unlock {1}"),
                                next->level - 1, next->name);
  }

  Ref<Text> taskText;
};
REGISTER(WGTaskDisplay, Component);
