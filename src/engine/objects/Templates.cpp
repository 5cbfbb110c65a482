/*
 * Turns JSON into template objects, keeps them by path in `known`, and fills scenes with copies of
 * them. Load gets the text through Read, and a TemplateBuilder makes the whole tree before it
 * fills component fields, because a field may name an object that is defined further down.
 * Includes are copies, so the kept template stays as it was read. The FieldDetail functions
 * resolve the paths that fields use, searching outwards from the object in `links.from`.
 */
#include "engine/objects/Templates.h"

#include <cctype>
#include <map>
#include <set>

#include "engine/log/Log.h"
#include "engine/log/LogContext.h"
#include "engine/objects/Lifecycle.h"
#include "engine/objects/Scene.h"
#include "engine/storage/Resources.h"

namespace {
struct Anchors {
  Vec2 min, max;
};

// The two points are the lower and upper corner of the anchor area, with y growing upwards: "fill
// top" runs from 0, 1 to 1, 1, the whole upper edge.
const std::map<std::string, Anchors, std::less<>> anchorNames = {
    {"center", {{.5f, .5f}, {.5f, .5f}}}, {"top", {{.5f, 1}, {.5f, 1}}},     {"bottom", {{.5f, 0}, {.5f, 0}}},
    {"left", {{0, .5f}, {0, .5f}}},       {"right", {{1, .5f}, {1, .5f}}},   {"top left", {{0, 1}, {0, 1}}},
    {"top right", {{1, 1}, {1, 1}}},      {"bottom left", {{0, 0}, {0, 0}}}, {"bottom right", {{1, 0}, {1, 0}}},
    {"fill", {{0, 0}, {1, 1}}},           {"fill top", {{0, 1}, {1, 1}}},    {"fill bottom", {{0, 0}, {1, 0}}},
    {"fill left", {{0, 0}, {0, 1}}},      {"fill right", {{1, 0}, {1, 1}}},  {"fill across", {{0, .5f}, {1, .5f}}},
    {"fill down", {{.5f, 0}, {.5f, 1}}},
};

// Only the first letter tells components from the object's own settings. The cast is needed
// because isupper is undefined for negative char values.
bool IsComponentKey(const std::string& key) { return !key.empty() && std::isupper(static_cast<unsigned char>(key[0])); }
}  // namespace

// Makes the objects and components of one template first, and fills their fields once all of them exist.
class TemplateBuilder {
 public:
  SceneObject* Build(const Json& json, std::string name) {
    SceneObject* object = nullptr;
    if (json.Has("include")) {
      std::string path = json["include"].AsText();
      if (const SceneObject* included = Templates::Load(path))
        object = Twin(*included);
      else
        Log::Error(name + " includes " + path + ", which does not exist");
    }
    // A failed include leaves a plain object, so the remaining keys still apply.
    if (!object) object = new SceneObject(name);
    // This replaces the name that came with the include; a "name" key can replace it again in Lay.
    object->name = std::move(name);
    Lay(json, *object);
    return object;
  }

  void FillFields() {
    for (auto& [component, values] : pending)
      component->Class().Read(dynamic_cast<void*>(component), values, {component->object});
  }

 private:
  static SceneObject* Twin(const SceneObject& original) {
    Copies copies;
    return original.CopyLinked(copies);
  }

  // Keys take effect in the order Members yields them, so a "change" finds only children that came
  // with the include or were added before it.
  void Lay(const Json& json, SceneObject& object) {
    for (auto& [key, value] : json.Members())
      if (IsComponentKey(key))
        AddComponent(object, key, value);
      else if (!Place(object, key, value))
        Log::Error(object.name + " has an unknown key \"" + key + "\"");
  }

  // "Image#2" means the object's second Image, and a bare "Image" means the first. One that exists
  // is reused, a missing one is added, and null removes it. Only the exact class counts, not one
  // derived from it. The values are just noted here, for FillFields.
  void AddComponent(SceneObject& object, const std::string& key, const Json& values) {
    std::string className = key.substr(0, key.find('#'));
    const ClassInfo* info = ClassInfo::Find(className);
    if (!info) {
      Log::Error(object.name + " names the component " + className + ", which is not registered");
      return;
    }
    // Of a component that came with the include only the given fields change.
    size_t number = key.size() > className.size() ? std::stoul(key.substr(className.size() + 1)) : 1, seen = 0;
    Component* component = nullptr;
    for (Component* own : object.Components())
      if (&own->Class() == info && ++seen == number) component = own;
    if (values.IsNull())
      return void(std::erase_if(object.components, [=](auto& own) { return own.get() == component; }));
    if (!component) component = object.Add(*info);
    if (component) pending.emplace_back(component, values);
  }

  bool Place(SceneObject& object, const std::string& key, const Json& value) {
    Transform& place = object.transform;
    Vec2 pair{value[size_t{0}].AsFloat(), value[1].AsFloat()};
    // Build has already dealt with "include"; it is accepted here so that Lay does not report it
    // as unknown.
    if (key == "include" || key == "name") {
      if (key == "name") object.name = value.AsText();
    } else if (key == "tag") {
      object.tag = value.AsText();
    } else if (key == "layer") {
      object.layer = value.AsText();
    } else if (key == "active") {
      object.active = value.AsBool(true);
    } else if (key == "anchor") {
      PlaceAnchor(place, value);
    } else if (key == "pivot") {
      place.SetPivot(pair);
    } else if (key == "size") {
      place.SetSizeDelta(pair);
    } else if (key == "at") {
      place.SetAnchoredPosition(pair);
    } else if (key == "inset") {  // left, top, right, bottom, for an object that fills its parent
      // SetInsets is given left and bottom, then right and top: [10, 20, 30, 40] becomes {10, 40}
      // and {30, 20}.
      place.SetInsets({pair.x, value[3].AsFloat()}, {value[2].AsFloat(), value[1].AsFloat()});
    } else if (key == "depth") {
      Vec3 at = place.LocalPosition();
      place.SetLocalPosition({at.x, at.y, value.AsFloat()});
    } else if (key == "scale") {
      // A single number scales x and y alike: 2 gives 2, 2, 1, while [2, 3] gives 2, 3, 1.
      place.SetLocalScale(value.IsArray() ? Vec3(pair, 1) : Vec3(value.AsFloat(1), value.AsFloat(1), 1));
    } else if (key == "rotation") {
      place.SetLocalRotation(value.AsFloat());
    } else if (key == "children") {
      for (const Json& child : value.Items()) AddChild(object, child);
    } else if (key == "change") {
      for (auto& [path, changes] : value.Members()) {
        if (SceneObject* child = object.Find(path))
          Lay(changes, *child);
        else
          Log::Error(object.name + " changes " + path + ", which does not exist");
      }
    } else {
      return false;
    }
    return true;
  }

  static void PlaceAnchor(Transform& place, const Json& value) {
    if (value.IsText()) {
      auto named = anchorNames.find(value.AsText());
      if (named == anchorNames.end())
        Log::Error("there is no anchor \"" + value.AsText() + "\"");
      else
        place.SetAnchors(named->second.min, named->second.max);
      return;
    }
    Vec2 min{value[size_t{0}].AsFloat(), value[1].AsFloat()};
    // Two numbers put both corners on one point; four give the corners separately.
    place.SetAnchors(min, value.Count() > 2 ? Vec2{value[2].AsFloat(), value[3].AsFloat()} : min);
  }

  void AddChild(SceneObject& object, const Json& child) {
    if (child.Has("folder")) {
      // A folder entry adds a copy of each template in it; its other keys are not read.
      for (const SceneObject* each : Templates::LoadAll(child["folder"].AsText())) Twin(*each)->Place(&object);
      return;
    }
    std::string path = child["include"].AsText();
    // A child that includes "ui/Button" and has no name is called "Button"; with neither it is
    // "Object".
    std::string name = child["name"].AsText(path.empty() ? "Object" : path.substr(path.rfind('/') + 1));
    Build(child, std::move(name))->Place(&object);
  }

  std::vector<std::pair<Component*, Json>> pending;
};

SceneObject* Templates::FromJson(const Json& json, std::string name) {
  TemplateBuilder builder;
  SceneObject* object = builder.Build(json, std::move(name));
  builder.FillFields();
  return object;
}

namespace {
std::map<std::string, SceneObject*> known;
}  // namespace

// When the nearest version includes the plain path, this runs again for that path: Read finds the
// null entry of the version still being read, and the plain template is used.
SceneObject* Templates::Load(const std::string& path) {
  std::string own = Resources::Nearest(path);
  if (own != path)
    if (SceneObject* object = Read(own)) return object;  // none also while it is being read and includes `path`
  return Read(path);
}

SceneObject* Templates::Read(const std::string& path) {
  if (auto found = known.find(path); found != known.end()) return found->second;
  std::optional<std::string> text = Resources::Text(path);
  // A missing or unparsable file is not remembered, so the next call tries it again.
  if (!text) return nullptr;
  LogContext context(path + ".json");
  Json json;
  std::string error;
  if (!Json::Parse(*text, json, &error, true)) {
    Log::Error(error);
    return nullptr;
  }
  known[path] = nullptr;  // a template that includes itself finds nothing
  return known[path] = FromJson(json, path.substr(path.rfind('/') + 1));
}

void Templates::Forget() { known.clear(); }

std::vector<SceneObject*> Templates::LoadAll(const std::string& folder) {
  std::vector<SceneObject*> all;
  // The set merges both folders: a name found in each is loaded once, and the result is in name
  // order.
  std::set<std::string> names;
  for (const std::string& place : {folder, Resources::OwnFolder() + folder})
    for (const std::string& name : Resources::List(place)) names.insert(name);
  for (const std::string& name : names)
    if (SceneObject* object = Load(folder + "/" + name)) all.push_back(object);
  return all;
}

// The content's children become the scene's roots; no step runs before all of them are there.
void Templates::Fill(Scene& scene, const SceneObject& content) {
  Copies copies;
  std::unique_ptr<SceneObject> copy(content.CopyLinked(copies));
  // The copied top object is only a carrier and is deleted at the end, so its children must be
  // moved out first. The list is copied because Place erases from the original.
  std::vector<SceneObject*> roots = copy->children;
  for (SceneObject* root : roots) {
    root->Place(nullptr);
    root->scene = &scene;
    scene.roots.push_back(root);
  }
  Lifecycle::Activate(roots);
}

namespace {
// Compares from the end: "Panel/Title" fits a Title whose parent is Panel, whatever lies above
// that.
bool Matches(const SceneObject& object, std::string_view path) {
  size_t slash = path.rfind('/');
  if (object.name != (slash == path.npos ? path : path.substr(slash + 1))) return false;
  return slash == path.npos || (object.Parent() && Matches(*object.Parent(), path.substr(0, slash)));
}

// The nearest object of that name that also satisfies `accept`: below the asking one, then below each object above it.
template <class Accept>
SceneObject* Nearest(SceneObject* from, const std::string& path, Accept accept) {
  if (path == "." && accept(*from)) return from;
  for (SceneObject* at = from; at; at = at->Parent()) {
    SceneObject* found = nullptr;
    at->Walk(true, [&](SceneObject& object) {
      if (Matches(object, path) && accept(object)) found = &object;
      return !found;
    });
    if (found) return found;
  }
  return nullptr;
}

void ReportMissing(const Links& links, const std::string& path) {
  Log::Error(links.from->Path() + " refers to " + path + ", which does not exist there");
}
}  // namespace

Tracked* FieldDetail::FindObject(const Links& links, const std::string& path) {
  // Without an object to start from, the result is null and nothing is logged.
  if (!links.from) return nullptr;
  SceneObject* found = Nearest(links.from, path, [](SceneObject&) { return true; });
  if (!found) ReportMissing(links, path);
  return found;
}

void* FieldDetail::FindComponent(const Links& links, const std::string& path, void* (*cast)(Component*)) {
  if (!links.from) return nullptr;
  void* component = nullptr;
  // The test also stores the result, so what Nearest returns is not needed. An object of the right
  // name without a fitting component does not end the search.
  Nearest(links.from, path, [&](SceneObject& object) {
    for (Component* own : object.Components())
      if (!component) component = cast(own);
    return component != nullptr;
  });
  if (!component) ReportMissing(links, path);
  return component;
}

// Plain text is the operation's name itself. Otherwise "call" holds the name, "on" the path of the
// target, with the asking object as default, and "with" an argument that is passed on as Json.
FieldDetail::Wire FieldDetail::FindWire(const Links& links, const Json& value) {
  std::string operation = value.IsText() ? value.AsText() : value["call"].AsText();
  if (!links.from || operation.empty()) return {};
  Tracked* target = FindObject(links, value["on"].AsText("."));
  return {target, operation, value.Has("with") ? std::any(value["with"]) : std::any()};
}

// The object must be a SceneObject, as FindObject returns, since the cast checks nothing. Its path
// is taken before components run, so the message names where it stood at the call.
void FieldDetail::Send(Tracked* object, const std::string& operation, const std::any& argument) {
  auto& target = *static_cast<SceneObject*>(object);
  std::string path = target.Path();
  if (!target.Send(operation, argument)) Log::Error("no component of " + path + " has an operation " + operation);
}
