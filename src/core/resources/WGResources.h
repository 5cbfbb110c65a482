#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/values/Json.h"

class SceneObject;

// The title's own folder among the resources. What it lacks comes from the main title's; what is missing there too
// reads as none, with a warning in the log.
namespace WGResources {
std::string GameResourcesPath();  // "game/Quillora/"

bool Has(const std::string& name);
// The path of what lies in the folder or in one of its sub-folders, such as a feature's own; empty when it is missing.
std::string Find(const std::string& folder, const std::string& name);
SceneObject* Template(const std::string& name);
std::vector<SceneObject*> Templates(const std::string& folder);
std::optional<std::string> Text(const std::string& name);
Json Json(const std::string& name);
}  // namespace WGResources
