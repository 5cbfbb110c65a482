#pragma once

#include <cstddef>
#include <new>
#include <utility>

// Blocks for pixels, of which what has been returned is handed out again: the first touch of fresh memory can take
// longer than drawing into it. Any thread may ask.
namespace PixelBlocks {
void* Take(size_t bytes);
void Return(void* block, size_t bytes);
}  // namespace PixelBlocks

// Lets a vector use them, and leave its elements as they are where no value is given.
template <class T>
struct PixelMemory {
  using value_type = T;

  PixelMemory() = default;
  template <class U>
  PixelMemory(const PixelMemory<U>&) {}

  T* allocate(size_t count) { return static_cast<T*>(PixelBlocks::Take(count * sizeof(T))); }
  void deallocate(T* block, size_t count) { PixelBlocks::Return(block, count * sizeof(T)); }
  template <class U, class... Values>
  void construct(U* element, Values&&... values) {
    if constexpr (sizeof...(Values) == 0)
      ::new (element) U;
    else
      ::new (element) U(std::forward<Values>(values)...);
  }
  bool operator==(const PixelMemory&) const { return true; }
};
