#pragma once

#include <vector>

#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"

// A part of a template that is there as often as it is needed. The field names the first one; the others are copies
// beside it. T is a component, or SceneObject.
template <class T>
class Repeated {
 public:
  void Show(size_t count) {
    if (all.empty()) all.push_back(first);
    while (all.size() < count) all.push_back(Copy());
    for (size_t i = 0; i < all.size(); i++) Object(*all[i])->SetActive(i < count);
  }
  T& operator[](size_t place) const { return *all[place]; }

 private:
  friend Field<Repeated>;
  static SceneObject* Object(T& part) {
    if constexpr (std::same_as<T, SceneObject>)
      return &part;
    else
      return part.object;
  }
  T* Copy() const {
    SceneObject* copy = Object(*first)->Instantiate(Object(*first)->Parent());
    if constexpr (std::same_as<T, SceneObject>)
      return copy;
    else
      return copy->template Get<T>();
  }

  Ref<T> first;
  std::vector<Ref<T>> all;
};

template <class T>
struct Field<Repeated<T>> {
  static void Read(const Json& value, Repeated<T>& field, const Links& links) {
    Field<Ref<T>>::Read(value, field.first, links);
  }
  static Json Write(const Repeated<T>& field) { return Field<Ref<T>>::Write(field.first); }
  static void Relink(Repeated<T>& field, const Copies& copies) {
    Field<Ref<T>>::Relink(field.first, copies);
    for (Ref<T>& each : field.all) Field<Ref<T>>::Relink(each, copies);  // a list in a repeated part comes with its copies
  }
};
