#pragma once

#include <any>
#include <concepts>
#include <map>
#include <optional>
#include <string>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "engine/objects/Callback.h"
#include "engine/values/DateTime.h"
#include "engine/values/Decimal.h"
#include "engine/values/Geometry.h"
#include "engine/values/Json.h"
#include "engine/values/Strings.h"

class Component;
class SceneObject;

// Where a template's references are looked up: from the object that is being filled in, outwards.
struct Links {
  SceneObject* from = nullptr;
};

// Originals and their copies, to turn references inside a copied tree towards the copies.
using Copies = std::unordered_map<const Tracked*, Tracked*>;

// How a value of one type is read from a template or record, written to JSON, and turned after its owner was copied.
// Enumerations, plain records with a member table, lists and maps work by themselves; a new kind of value
// specialises this.
template <class T>
struct Field;

namespace FieldDetail {
Tracked* FindObject(const Links& links, const std::string& path);
void* FindComponent(const Links& links, const std::string& path, void* (*cast)(Component*));

// An operation as a template names it.
struct Wire {
  Tracked* target = nullptr;  // a scene object
  std::string operation;
  std::any argument;
};
Wire FindWire(const Links& links, const Json& value);
void Send(Tracked* object, const std::string& operation, const std::any& argument);
}  // namespace FieldDetail

template <class T>
requires(std::integral<T> && !std::same_as<T, bool>) struct Field<T> {
  static void Read(const Json& value, T& field, const Links&) {
    int64_t number = value.AsInteger(static_cast<int64_t>(field));
    if (std::in_range<T>(number)) field = static_cast<T>(number);
  }
  static Json Write(const T& field) { return static_cast<int64_t>(field); }
  static void Relink(T&, const Copies&) {}
};

template <std::floating_point T>
struct Field<T> {
  static void Read(const Json& value, T& field, const Links&) {
    if constexpr (std::same_as<T, float>)
      field = value.AsFloat(field);
    else
      field = value.AsDouble(field);
  }
  static Json Write(const T& field) { return field; }
  static void Relink(T&, const Copies&) {}
};

template <>
struct Field<bool> {
  static void Read(const Json& value, bool& field, const Links&) { field = value.AsBool(field); }
  static Json Write(const bool& field) { return field; }
  static void Relink(bool&, const Copies&) {}
};

template <>
struct Field<std::string> {
  static void Read(const Json& value, std::string& field, const Links&) { field = value.AsText(field); }
  static Json Write(const std::string& field) { return field; }
  static void Relink(std::string&, const Copies&) {}
};

template <>
struct Field<Json> {
  static void Read(const Json& value, Json& field, const Links&) { field = value; }
  static Json Write(const Json& field) { return field; }
  static void Relink(Json&, const Copies&) {}
};

template <>
struct Field<Vec2> {
  static void Read(const Json& value, Vec2& field, const Links&) {
    field = {value[size_t{0}].AsFloat(field.x), value[1].AsFloat(field.y)};
  }
  static Json Write(const Vec2& field) { return Json::Array({double{field.x}, double{field.y}}); }
  static void Relink(Vec2&, const Copies&) {}
};

template <>
struct Field<Vec3> {
  static void Read(const Json& value, Vec3& field, const Links&) {
    field = {value[size_t{0}].AsFloat(field.x), value[1].AsFloat(field.y), value[2].AsFloat(field.z)};
  }
  static Json Write(const Vec3& field) { return Json::Array({double{field.x}, double{field.y}, double{field.z}}); }
  static void Relink(Vec3&, const Copies&) {}
};

// Left, bottom, width, height.
template <>
struct Field<Rect> {
  static void Read(const Json& value, Rect& field, const Links&) {
    field = {value[size_t{0}].AsFloat(field.x), value[1].AsFloat(field.y), value[2].AsFloat(field.width),
             value[3].AsFloat(field.height)};
  }
  static Json Write(const Rect& field) {
    return Json::Array({double{field.x}, double{field.y}, double{field.width}, double{field.height}});
  }
  static void Relink(Rect&, const Copies&) {}
};

// "#RRGGBB", "#RRGGBBAA" or a name that the theme's palette or the language of colours knows.
template <>
struct Field<Color> {
  static void Read(const Json& value, Color& field, const Links&);
  static Json Write(const Color& field);
  static void Relink(Color&, const Copies&) {}
};

template <>
struct Field<Decimal> {
  static void Read(const Json& value, Decimal& field, const Links&) { Decimal::Parse(value.ToText(), field, true); }
  static Json Write(const Decimal& field) { return field; }
  static void Relink(Decimal&, const Copies&) {}
};

template <>
struct Field<DateTime> {
  static void Read(const Json& value, DateTime& field, const Links&) { DateTime::Parse(value.AsText(), field); }
  static Json Write(const DateTime& field) { return field.ToText(); }
  static void Relink(DateTime&, const Copies&) {}
};

// Written as its number; read from its number or, where `Names(E)` exists beside the enumeration, from its name.
template <class T>
requires std::is_enum_v<T>
struct Field<T> {
  static void Read(const Json& value, T& field, const Links&) {
    if constexpr (requires { Names(field); }) {
      if (value.IsText()) {
        for (auto& [name, named] : Names(field))
          if (name == value.AsText()) return void(field = named);
        return Log::Error("\"" + value.AsText() + "\" is none of the choices there are");
      }
    }
    field = static_cast<T>(value.AsInteger(static_cast<int64_t>(field)));
  }
  static Json Write(const T& field) { return static_cast<int64_t>(field); }
  static void Relink(T&, const Copies&) {}
};

template <class T>
struct Field<std::vector<T>> {
  static void Read(const Json& value, std::vector<T>& field, const Links& links) {
    field.clear();
    for (const Json& item : value.Items()) {
      T element{};
      Field<T>::Read(item, element, links);
      field.push_back(std::move(element));
    }
  }
  static Json Write(const std::vector<T>& field) {
    std::vector<Json> items;
    for (const T& element : field) items.push_back(Field<T>::Write(element));
    return Json::Array(std::move(items));
  }
  static void Relink(std::vector<T>& field, const Copies& copies) {
    if constexpr (!std::same_as<T, bool>)
      for (T& element : field) Field<T>::Relink(element, copies);
  }
};

// In JSON the keys are texts; those that are no number where numbers are wanted are left out.
template <class Key, class T>
struct Field<std::map<Key, T>> {
  static void Read(const Json& value, std::map<Key, T>& field, const Links& links) {
    field.clear();
    for (auto& [name, item] : value.Members()) {
      Key key{};
      if constexpr (std::integral<Key>) {
        if (!Strings::Parse(name, key)) continue;
      } else {
        key = name;
      }
      Field<T>::Read(item, field[key], links);
    }
  }
  static Json Write(const std::map<Key, T>& field) {
    std::vector<Json::Item> members;
    for (auto& [key, element] : field) {
      if constexpr (std::integral<Key>)
        members.emplace_back(std::to_string(key), Field<T>::Write(element));
      else
        members.emplace_back(key, Field<T>::Write(element));
    }
    return Json::Object(std::move(members));
  }
  static void Relink(std::map<Key, T>& field, const Copies& copies) {
    for (auto& [key, element] : field) Field<T>::Relink(element, copies);
  }
};

// In a template a reference is the name (or the end of the name path) of an object near the one that holds it.
template <class T>
struct Field<Ref<T>> {
  static void Read(const Json& value, Ref<T>& field, const Links& links) {
    std::string path = value.AsText();
    if (path.empty()) return;
    if constexpr (std::same_as<T, SceneObject>)
      field = static_cast<T*>(FieldDetail::FindObject(links, path));
    else
      field = static_cast<T*>(FieldDetail::FindComponent(
          links, path, [](Component* component) -> void* { return dynamic_cast<T*>(component); }));
  }
  static Json Write(const Ref<T>&) { return nullptr; }
  static void Relink(Ref<T>& field, const Copies& copies) {
    if (auto copy = copies.find(field.get()); copy != copies.end()) field = static_cast<T*>(copy->second);
  }
};

// {"on": "PlayButton", "call": "Open", "with": "Lobby"}, or just "Open" for the object itself. Without "with" the
// operation gets what the caller has to tell, such as a slider's new value.
template <class... Args>
struct Field<Callback<Args...>> {
  static void Read(const Json& value, Callback<Args...>& field, const Links& links) {
    FieldDetail::Wire wire = FieldDetail::FindWire(links, value);
    field = {};
    if (!wire.target) return;
    field =
        Callback<Args...>(wire.target, typename Callback<Args...>::ByTarget{}, [wire](Tracked* object, Args... told) {
          std::any argument = wire.argument;
          if constexpr (sizeof...(Args) == 1)
            if (!argument.has_value()) argument = std::any(std::decay_t<Args>(told)...);
          FieldDetail::Send(object, wire.operation, argument);
        });
  }
  static Json Write(const Callback<Args...>&) { return nullptr; }
  static void Relink(Callback<Args...>& field, const Copies& copies) {
    if (auto copy = copies.find(field.Target()); copy != copies.end()) field = field.On(copy->second);
  }
};

// One callback or an array of them; they take the place of those that were there.
template <class... Args>
struct Field<CallbackList<Args...>> {
  static void Read(const Json& value, CallbackList<Args...>& field, const Links& links) {
    field.Clear();
    for (const Json& item : value.IsArray() ? value.Items() : std::vector<Json>{value}) {
      Callback<Args...> callback;
      Field<Callback<Args...>>::Read(item, callback, links);
      if (callback) field.Add(std::move(callback));
    }
  }
  static Json Write(const CallbackList<Args...>&) { return nullptr; }
  static void Relink(CallbackList<Args...>& field, const Copies& copies) {
    field.Change([&](Callback<Args...> callback) {
      Field<Callback<Args...>>::Relink(callback, copies);
      return callback;
    });
  }
};
