#pragma once

#include "engine/storage/Store.h"

// A whole number, a choice or a yes and no of a store, to be read and written like a variable. A list of these tells
// what a feature keeps: static constexpr Stored<int, EncryptedStore> extraTarget{"extra_target"};
template <class T, class In = Store>
class Stored {
 public:
  constexpr explicit Stored(const char* key, T fallback = {}) : key(key), fallback(fallback) {}

  bool IsStored() const { return In::Has(key); }  // otherwise it reads as the fallback
  operator T() const { return static_cast<T>(In::GetInt(key, static_cast<int>(fallback))); }
  const Stored& operator=(T value) const {
    In::SetInt(key, static_cast<int>(value));
    return *this;
  }

 private:
  const char* key;
  T fallback;
};
