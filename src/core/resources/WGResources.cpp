/*
 * Resolves names of resources in the title's folder and falls back to the main title's. Names go
 * in and out without that root, and Path adds it just before the engine is asked. Template, Text
 * and Json pass through Exists, which logs what is missing, while Has, Find and Templates add no
 * warning here.
 */
#include "core/resources/WGResources.h"

#include <algorithm>
#include <set>

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Resources.h"

namespace {
const std::string mainTitle = "game/Quillora/";

// When neither folder has the name, the result is still a path, the main title's, so callers have
// to test with Has.
std::string Path(const std::string& name) {
  std::string own = WGResources::GameResourcesPath() + name;
  return Resources::Has(own) ? own : mainTitle + name;
}

bool Exists(const std::string& name) {
  if (WGResources::Has(name)) return true;
  Log::Warning("WordGameResources: Could not load " + WGResources::GameResourcesPath() + name);
  return false;
}
}  // namespace

std::string WGResources::GameResourcesPath() { return "game/" + App::Configuration().appConfig.gamePathName + "/"; }

bool WGResources::Has(const std::string& name) { return Resources::Has(Path(name)); }

// The folder itself comes before its sub-folders, and the title's sub-folders before the main
// title's. "Row" in "Prefabs/Shop" is tried as "Prefabs/Shop/Row" and then as
// "Prefabs/Shop/<inner>/Row".
std::string WGResources::Find(const std::string& folder, const std::string& name) {
  if (Has(folder + "/" + name)) return folder + "/" + name;
  for (const std::string& root : {GameResourcesPath(), mainTitle})
    for (const std::string& inner : Resources::Folders(root + folder))
      if (std::string path = folder + "/" + inner + "/" + name; Has(path)) return path;
  return {};
}

SceneObject* WGResources::Template(const std::string& name) {
  return Exists(name) ? ::Templates::Load(Path(name)) : nullptr;
}

std::vector<SceneObject*> WGResources::Templates(const std::string& folder) {
  std::vector<std::string> names = Resources::List(mainTitle + folder);
  std::ranges::copy(Resources::List(GameResourcesPath() + folder), std::back_inserter(names));
  std::vector<SceneObject*> all;
  // The set merges both lists in order of name. A name in both is loaded once, and Path picks the
  // title's own version.
  for (const std::string& name : std::set(names.begin(), names.end()))
    if (SceneObject* object = ::Templates::Load(Path(folder + "/" + name))) all.push_back(object);
  return all;
}

std::optional<std::string> WGResources::Text(const std::string& name) {
  return Exists(name) ? Resources::Text(Path(name)) : std::nullopt;
}

// Within this namespace Json means the function, so the type needs the leading colons.
Json WGResources::Json(const std::string& name) { return Exists(name) ? Resources::Json(Path(name)) : ::Json(); }
