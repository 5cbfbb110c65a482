#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/values/Json.h"

class SceneObject;

// The title's own folder among the resources. What is missing there reads as none, with a warning in the log.
namespace WGResources {
std::string GameResourcesPath();  // "game/Quillora/"

SceneObject* Template(const std::string& name);
std::vector<SceneObject*> Templates(const std::string& folder);
std::optional<std::string> Text(const std::string& name);
Json Json(const std::string& name);
}  // namespace WGResources
