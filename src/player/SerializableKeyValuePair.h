#pragma once

#include "engine/objects/ClassInfo.h"

// A key and its value, for lists in templates and records.
template <class TKey, class TValue>
struct SerializableKeyValuePair {
  TKey key{};
  TValue value{};

  static void Describe(Members<SerializableKeyValuePair>& m) {
    m.field("Key", &SerializableKeyValuePair::key).field("Value", &SerializableKeyValuePair::value);
  }
};
