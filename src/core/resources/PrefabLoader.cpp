/*
 * Turns folders and a template name into a template. The folders are tried in order, each in the
 * current theme and then in Skeuomorphic, and the first hit wins. When none has it, the error is
 * logged with the caller's name and the result is null.
 */
#include "core/resources/PrefabLoader.h"

#include "core/resources/WGResources.h"
#include "core/themes/ThemesHandler.h"
#include "engine/log/Log.h"

namespace {
// A theme has templates of its own only for what is built differently in it, and some titles have no themes.
std::string Find(const std::string& folder, const std::string& name) {
  // Without a theme the template is looked for directly in the folder, not in its sub-folders. The
  // search in Skeuomorphic follows in either case.
  std::string theme = ThemesHandler::CurrentThemeName();
  std::string path = theme.empty() ? folder + "/" + name : WGResources::Find(folder + "/" + theme, name);
  return WGResources::Has(path) ? path : WGResources::Find(folder + "/Skeuomorphic", name);
}
}  // namespace

SceneObject* PrefabLoader::LoadPrefab(const std::string& feature, const std::string& name) {
  return LoadThemed({"Prefabs/" + feature}, name, "PrefabLoader.LoadPrefab()");
}

SceneObject* PrefabLoader::LoadThemed(const std::vector<std::string>& folders, const std::string& name,
                                      const std::string& caller) {
  for (const std::string& folder : folders)
    if (std::string path = Find(folder, name); !path.empty()) return WGResources::Template(path);
  // The message names the first folder, so the list must not be empty.
  Log::Error(caller + " No prefab found for type " + ThemesHandler::AddThemeFolder(folders[0]) + "/" + name);
  return nullptr;
}

// "Shop::Window" gives "Window"; a name without a colon comes back whole.
std::string PrefabLoader::BareName(std::string_view className) {
  size_t space = className.rfind(':');
  return std::string(space == className.npos ? className : className.substr(space + 1));
}
