#pragma once

#include "engine/objects/SceneObject.h"

// Finds a feature's templates in the title's folder: those of the current theme, or else of the default theme. They may
// lie in sub-folders. They are to be instantiated by the caller; a missing one is logged.
namespace PrefabLoader {
SceneObject* LoadPrefab(const std::string& feature, const std::string& name);

// The template that is called like the class.
template <class T>
T* LoadPrefab(const std::string& feature);

// The same below any folders. The caller's name goes into the log.
SceneObject* LoadThemed(const std::vector<std::string>& folders, const std::string& name, const std::string& caller);
std::string BareName(std::string_view className);  // without its namespace
}  // namespace PrefabLoader

template <class T>
T* PrefabLoader::LoadPrefab(const std::string& feature) {
  SceneObject* prefab = LoadPrefab(feature, BareName(ClassDetail::Of<T>().name));
  return prefab ? prefab->Get<T>() : nullptr;
}
