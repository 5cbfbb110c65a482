#pragma once

#include "engine/storage/Store.h"

// A small record that keeps itself in the store.
class Progression {
 public:
  virtual ~Progression() = default;
  virtual void Load() {}
  virtual void Save() {}
  virtual void Delete() {}

 protected:
  static void DeleteKey(std::string_view key) { Store::Delete(key); }
};
