#include "core/scenes/WGManagerLoader.h"

#include "engine/objects/Templates.h"

namespace {
Ref<WGManagerLoader> present;
}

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
      SceneObject* manager = each->Instantiate(object);
      if (manager->tag.find("PreserveInMinigames") == std::string::npos) continue;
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
