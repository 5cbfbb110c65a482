/*
 * Wraps a field so that assigning a different value raises a counter of Stage: repaints for a
 * Color, changes for everything else. Constructing one counts nothing. Field reads or relinks a
 * copy of the value and then assigns it back, so loading goes through the same comparison and
 * counting.
 */
#pragma once

#include <utility>

#include "engine/interface/Stage.h"
#include "engine/objects/Fields.h"

// A field that can be seen. Assigning another value has the picture drawn anew; otherwise it is just its value:
//   image->color = red;  if (text->text == "7") …  image->color->a
template <class T>
class Shown {
 public:
  using Value = T;
  Shown() = default;
  Shown(T value) : value(std::move(value)) {}
  Shown(const Shown&) = default;
  Shown& operator=(const Shown& other) { return *this = other.value; }
  Shown& operator=(T other) {
    // An equal value must not count, or code that writes the same thing each frame would have the
    // picture drawn each time.
    if (value == other) return *this;
    value = std::move(other);
    (std::is_same_v<T, Color> ? Stage::repaints : Stage::changes)++;
    return *this;
  }

  operator const T&() const { return value; }
  const T& operator*() const { return value; }
  const T* operator->() const { return &value; }
  bool operator==(const Shown& other) const { return value == other.value; }
  template <class U>
  bool operator==(const U& other) const {
    return value == other;
  }

 private:
  T value{};
};

template <class T>
struct Field<Shown<T>> {
  static void Read(const Json& json, Shown<T>& field, const Links& links) {
    T value = field;
    Field<T>::Read(json, value, links);
    field = std::move(value);
  }
  static Json Write(const Shown<T>& field) { return Field<T>::Write(field); }
  static void Relink(Shown<T>& field, const Copies& copies) {
    T value = field;
    Field<T>::Relink(value, copies);
    field = std::move(value);
  }
};
