#include "core/scenes/WGManagerLoader.h"

#include <map>

#include "engine/objects/Templates.h"

namespace {
Ref<WGManagerLoader> present;
std::map<std::string, Ref<SceneObject>> preserved;  // by the name of its template
}  // namespace

void WGManagerLoader::Created() {
  if (present) {
    object->Destroy();
    return;
  }
  present = this;
  object->SetParent(nullptr);
  object->Survive();
  for (const std::string& folder : managers)
    for (const SceneObject* each : Templates::LoadAll(folder)) {
      bool isPreserved = each->tag.find("PreserveInMinigames") != std::string::npos;
      if (isPreserved && preserved[each->name]) continue;  // it has outlived a minigame
      SceneObject* manager = each->Instantiate(object);
      if (!isPreserved) continue;
      preserved[each->name] = manager;
      manager->SetParent(nullptr);
      manager->Survive();
    }
}

void WGManagerLoader::KillYourself() {
  present = nullptr;
  object->Destroy();
}

void WGManagerLoader::Describe(Members<WGManagerLoader>& m) { m.field("managers", &WGManagerLoader::managers); }

REGISTER(WGManagerLoader, Component);
