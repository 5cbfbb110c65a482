#include <set>

#include "engine/objects/SceneObject.h"

// Keeps its object through all scenes, and only one for each path of names: a scene that is loaded again brings copies.
class PersistentGameObject : public Component {
 public:
  bool makeRootPersistent = false;  // the whole tree in place of the object itself
  bool unparentFromRootOnStart = false;

  static void Describe(Members<PersistentGameObject>& m) {
    m.field("makeRootPersistent", &PersistentGameObject::makeRootPersistent)
        .field("unparentFromRootOnStart", &PersistentGameObject::unparentFromRootOnStart);
  }

 private:
  void Created() override {
    SceneObject* kept = makeRootPersistent ? object->Root() : object;
    std::string path = object->Path();
    if (!persistentObjects.insert(path).second) {
      kept->Destroy();
      return;
    }
    superName = path;
    if (unparentFromRootOnStart) kept->SetParent(nullptr);
    kept->Survive();
    kept->name += " (Persistent)";
  }
  void Destroyed() override { persistentObjects.erase(superName); }

  std::string superName;  // the path it is kept under; empty for a copy, which must not free it
  static inline std::set<std::string> persistentObjects;
};
REGISTER(PersistentGameObject, Component);
