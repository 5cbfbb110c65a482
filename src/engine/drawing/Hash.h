/*
 * Mixes the bytes of any number of trivially copyable values into 64 bits, one after another, so
 * that their order counts.
 */
#pragma once

#include <cstdint>
#include <cstring>
#include <type_traits>

// A fingerprint of values, to find out whether a drawing is still the same.
class Hash {
 public:
  template <class... Values>
  explicit Hash(const Values&... values) {
    (Add(values), ...);
  }

  template <class T>
  Hash& Add(const T& value) {
    static_assert(std::is_trivially_copyable_v<T>);
    return Add(&value, sizeof value);
  }
  // Takes eight bytes at a time and fills up the last part with zeros: 12 bytes make two steps.
  Hash& Add(const void* data, size_t size) {
    auto* bytes = static_cast<const char*>(data);
    for (; size > 0; bytes += 8, size -= size < 8 ? size : 8) {
      uint64_t part = 0;
      std::memcpy(&part, bytes, size < 8 ? size : 8);
      value = (value ^ part) * 0x9e3779b97f4a7c15;
      value ^= value >> 32;
    }
    return *this;
  }
  operator uint64_t() const { return value; }

 private:
  uint64_t value = 0x243f6a8885a308d3;
};
