#pragma once

#include <string>
#include <vector>

#include "engine/objects/SceneObject.h"

// Object trees written as data. A template is a JSON file; its object is made once and copied with Instantiate.
//
//   {
//     "include": "ui/PrimaryButton",          // start from that template; the rest is laid over it
//     "name": "PlayButton", "tag": "…", "active": true,
//     "anchor": "bottom", "at": [0, 300], "size": [620, 190],
//     "Button": {"clicked": {"on": "Menu", "call": "Open"}},         // a component by its class, with its fields
//     "change": {"Label": {"Text": {"text": "Play"}}},               // an included child, by name
//     "children": [{"name": "Icon", …}, {"folder": "lobby/entries"}] // a folder brings all its templates
//   }
//
// Lower-case keys place the object, capitalised ones are components ("Text#2" is a second one of a class). Null takes
// an included component away. Where a record is wanted, the path of a file that holds it does too.
class Templates {
 public:
  // None when there is no such file. The object lives outside every scene and is never destroyed.
  static SceneObject* Load(const std::string& path);
  static std::vector<SceneObject*> LoadAll(const std::string& folder);  // in the order of their names
  static void Forget();  // reads every file anew from now on: its colours may mean others in another theme
  static SceneObject* FromJson(const Json& json, std::string name);

  template <class T>
  static T* Load(const std::string& path) {
    SceneObject* object = Load(path);
    return object ? object->Get<T>() : nullptr;
  }

 private:
  friend class Scenes;
  friend class TemplateBuilder;
  static SceneObject* Read(const std::string& path);
  static void Fill(Scene& scene, const SceneObject& content);
};
