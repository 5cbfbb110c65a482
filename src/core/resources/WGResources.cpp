#include "core/resources/WGResources.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Resources.h"

namespace {
bool Exists(const std::string& path) {
  if (Resources::Has(path)) return true;
  Log::Warning("WordGameResources: Could not load " + path);
  return false;
}
}  // namespace

std::string WGResources::GameResourcesPath() { return "game/" + App::Configuration().appConfig.gamePathName + "/"; }

SceneObject* WGResources::Template(const std::string& name) {
  std::string path = GameResourcesPath() + name;
  return Exists(path) ? ::Templates::Load(path) : nullptr;
}

std::vector<SceneObject*> WGResources::Templates(const std::string& folder) {
  return ::Templates::LoadAll(GameResourcesPath() + folder);
}

std::optional<std::string> WGResources::Text(const std::string& name) {
  std::string path = GameResourcesPath() + name;
  return Exists(path) ? Resources::Text(path) : std::nullopt;
}

Json WGResources::Json(const std::string& name) {
  std::string path = GameResourcesPath() + name;
  return Exists(path) ? Resources::Json(path) : ::Json();
}
