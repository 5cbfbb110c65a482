#include "core/resources/PrefabLoader.h"

#include "core/resources/WGResources.h"
#include "engine/log/Log.h"
#include "ui/themes/ThemesHandler.h"

SceneObject* PrefabLoader::LoadPrefab(const std::string& feature, const std::string& name) {
  return LoadThemed("Prefabs/" + feature, name, "PrefabLoader.LoadPrefab()");
}

SceneObject* PrefabLoader::LoadThemed(const std::string& folder, const std::string& name, const std::string& caller) {
  constexpr const char* defaultTheme = "Skeuomorphic";
  std::string theme = ThemesHandler::CurrentThemeName();
  std::string path = ThemesHandler::AddThemeFolder(folder) + "/" + name;
  // A theme has templates of its own only for what is built differently in it.
  if (!theme.empty() && theme != defaultTheme && !WGResources::Has(path)) {
    path = folder + "/" + defaultTheme + "/" + name;
    Log::Info(caller + " Attempting to load backup prfab from " + path);
  }
  SceneObject* prefab = WGResources::Template(path);
  if (!prefab) Log::Error(caller + " No prefab found for type " + path);
  return prefab;
}

std::string PrefabLoader::BareName(std::string_view className) {
  size_t space = className.rfind(':');
  return std::string(space == className.npos ? className : className.substr(space + 1));
}
