/*
 * Instantiates templates either singly by class name or as a whole folder. A single request first
 * looks for a living child to reuse, then searches through PrefabLoader. The whole folder is
 * listed by WGResources, filtered by tag and made at most once, which the initialized flag ensures
 * between Start and Init.
 */
#include "core/resources/PrefabsFromFolder.h"

#include "core/resources/PrefabLoader.h"
#include "core/resources/WGResources.h"
#include "core/themes/ThemesHandler.h"
#include "engine/log/Log.h"

namespace {
Component* ComponentOf(const SceneObject& object, std::string_view className) {
  for (Component* component : object.Components())
    if (component->Class().Is(className)) return component;
  return nullptr;
}
}  // namespace

Component* PrefabsFromFolder::LoadStrictlyTypeNamedPrefab(std::string_view className, bool allowMultiple) {
  // The child must still bear the template's bare name to be found again, so renaming an instance
  // leads to a second one. Doomed children are passed over, as they are about to go.
  std::string name = PrefabLoader::BareName(className);
  // By its name too: a window of a derived class is another window.
  if (!allowMultiple)
    for (SceneObject* child : object->Children())
      if (child->name == name && !child->IsDoomed())
        if (Component* present = ComponentOf(*child, className)) return present;

  // The component's own folder comes first, so its template wins over one of the same name in the
  // further folders.
  std::vector<std::string> folders = {folder};
  folders.insert(folders.end(), allowedSubFolders.begin(), allowedSubFolders.end());
  SceneObject* prefab = PrefabLoader::LoadThemed(folders, name, "LoadStrictlyTypeNamedPrefab()");
  return prefab ? ComponentOf(*InstantiateBelow(*prefab, !disableByDefault), className) : nullptr;
}

// The flag is set even when nothing was loaded. With instantiateAllOnAwake off, Init therefore has
// an effect only before Start.
void PrefabsFromFolder::Start() {
  if (instantiateAllOnAwake) Init();
  initialized = true;
}

void PrefabsFromFolder::Init() {
  // The flag is set before loading, so a call to Init from within LoadAll does not load again.
  // IsComplete is already true by then.
  if (!std::exchange(initialized, true)) LoadAll();
}

void PrefabsFromFolder::LoadAll() {
  // Children whose name is already found below the object are left out, but instances that stand
  // by themselves are made without that check.
  for (SceneObject* prefab : WGResources::Templates(ThemesHandler::AddThemeFolder(folder))) {
    if (!ShouldLoadAsset(*prefab)) continue;
    if (!instantiateAsChild)
      prefab->Instantiate();
    else if (!object->Find(prefab->name))
      InstantiateBelow(*prefab, {});
  }
}

bool PrefabsFromFolder::ShouldLoadAsset(const SceneObject& prefab) const {
  if (tagFilterMode == FilterMode::None) return true;
  bool listed = std::find(tagFilter.begin(), tagFilter.end(), prefab.tag) != tagFilter.end();
  // Include keeps listed tags and Exclude the others. With "Ad" in the list, Exclude drops an "Ad"
  // template (true against false) and keeps a "Shop" one (false against false). Include with an
  // empty list keeps nothing.
  return listed == (tagFilterMode == FilterMode::Include);
}

SceneObject* PrefabsFromFolder::InstantiateBelow(const SceneObject& prefab, std::optional<bool> active) {
  SceneObject* instance = prefab.Instantiate(object, active);
  // The layer comes from the parent of this object, or from the object itself when it is a root.
  instance->layer = (object->Parent() ? object->Parent() : object)->layer;
  return instance;
}

void PrefabsFromFolder::Describe(Members<PrefabsFromFolder>& m) {
  m.field("folder", &PrefabsFromFolder::folder)
      .field("allowedSubFolders", &PrefabsFromFolder::allowedSubFolders)
      .field("disableByDefault", &PrefabsFromFolder::disableByDefault)
      .field("instantiateAllOnAwake", &PrefabsFromFolder::instantiateAllOnAwake)
      .field("instantiateAsChild", &PrefabsFromFolder::instantiateAsChild)
      .field("tagFilterMode", &PrefabsFromFolder::tagFilterMode)
      .field("tagFilter", &PrefabsFromFolder::tagFilter);
}

REGISTER(PrefabsFromFolder, Component);
