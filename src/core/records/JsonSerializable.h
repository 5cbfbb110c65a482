#pragma once

#include "engine/objects/ClassInfo.h"

// A record that is kept as JSON text: an object of the members in its table.
template <class T>
class JsonSerializable {
 public:
  std::string Serialize(bool indented = false) const {
    return Field<T>::Write(static_cast<const T&>(*this)).Write(indented);
  }

  // None for text that holds no object.
  static std::optional<T> Deserialize(std::string_view text) {
    Json json;
    if (!Json::Parse(text, json) || !json.IsObject()) return std::nullopt;
    T record;
    Field<T>::Read(json, record, {});
    return record;
  }
};
