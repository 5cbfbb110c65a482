#pragma once

#include "engine/objects/SceneObject.h"

// Makes the objects of one folder of the title's templates, as children of its own object: the windows of a family or
// the rows of a list. Templates are called like their component's class and may differ from theme to theme.
class PrefabsFromFolder : public Component {
 public:
  enum class FilterMode { None = 0, Include = 10, Exclude = 20 };

  std::string folder;
  std::vector<std::string> allowedSubFolders;  // further folders for a single template
  bool disableByDefault = true;                // whoever asked for an instance switches it on
  bool instantiateAllOnAwake = true;
  bool instantiateAsChild = true;               // of the whole folder; otherwise the instances stand by themselves
  FilterMode tagFilterMode = FilterMode::None;  // of the whole folder
  std::vector<std::string> tagFilter;

  // The one instance below this object, made when it is missing; with `allowMultiple` a new one each time.
  template <class T>
  T* LoadStrictlyTypeNamedPrefab(bool allowMultiple = false) {
    return dynamic_cast<T*>(LoadStrictlyTypeNamedPrefab(ClassDetail::Of<T>().name, allowMultiple));
  }
  Component* LoadStrictlyTypeNamedPrefab(std::string_view className, bool allowMultiple = false);

  void Init();  // makes the whole folder, once
  bool IsComplete() const { return initialized; }

  static void Describe(Members<PrefabsFromFolder>& m);

 private:
  void Start() override;
  void LoadAll();
  bool ShouldLoadAsset(const SceneObject& prefab) const;
  SceneObject* InstantiateBelow(const SceneObject& prefab, std::optional<bool> active);

  bool initialized = false;
};

inline auto Names(PrefabsFromFolder::FilterMode) {
  using Mode = PrefabsFromFolder::FilterMode;
  return std::to_array<std::pair<std::string_view, Mode>>(
      {{"None", Mode::None}, {"Include", Mode::Include}, {"Exclude", Mode::Exclude}});
}
