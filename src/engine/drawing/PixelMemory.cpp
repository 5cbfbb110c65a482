#include "engine/drawing/PixelMemory.h"

#include <sys/mman.h>

#include <cstdint>
#include <map>
#include <mutex>
#include <thread>

namespace {
#if __has_feature(address_sanitizer)
constexpr size_t Smallest = SIZE_MAX;  // the sanitizer watches over its own blocks only
#else
constexpr size_t Smallest = 64 << 10;  // below, the usual memory is as good
#endif
constexpr size_t Step = 64, Reserved = size_t(1) << 30;
constexpr size_t Usual = size_t(40) << 20;  // a lobby and its first window

// A stretch of addresses that is filled from below; only the part that was ever written to takes up memory. It asks for
// large pages, which cost a twentieth of small ones.
class Stretch {
 public:
  Stretch() {
    void* memory = mmap(nullptr, Reserved, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS | MAP_NORESERVE, -1, 0);
    if (memory == MAP_FAILED) return;
    madvise(memory, Reserved, MADV_HUGEPAGE);
    // Touched ahead, and beside the game: the first window of an evening would wait for it.
    std::thread([memory] { madvise(memory, Usual, MADV_POPULATE_WRITE); }).detach();
    begin = static_cast<char*>(memory);
    unused[begin] = Reserved;
  }

  void* Take(size_t bytes) {
    std::lock_guard lock(mutex);
    for (auto at = unused.begin(); at != unused.end(); ++at) {
      auto [block, size] = *at;
      if (size < bytes) continue;
      unused.erase(at);
      if (size > bytes) unused[block + bytes] = size - bytes;
      return block;
    }
    return nullptr;
  }

  bool Return(char* block, size_t bytes) {
    if (!begin || block < begin || block >= begin + Reserved) return false;
    std::lock_guard lock(mutex);
    auto after = unused.upper_bound(block);
    if (after != unused.end() && after->first == block + bytes) {
      bytes += after->second;
      after = unused.erase(after);
    }
    auto before = after == unused.begin() ? unused.end() : std::prev(after);
    if (before != unused.end() && before->first + before->second == block)
      before->second += bytes;
    else
      unused[block] = bytes;
    return true;
  }

 private:
  std::mutex mutex;
  char* begin = nullptr;
  std::map<char*, size_t> unused;  // sizes by place; neighbours are always one
};

Stretch& Blocks() {
  static Stretch& blocks = *new Stretch;  // some bitmaps outlive all other static objects
  return blocks;
}

size_t Rounded(size_t bytes) { return (bytes + Step - 1) / Step * Step; }
}  // namespace

void* PixelBlocks::Take(size_t bytes) {
  void* block = bytes < Smallest ? nullptr : Blocks().Take(Rounded(bytes));
  return block ? block : ::operator new(bytes);
}

void PixelBlocks::Return(void* block, size_t bytes) {
  if (bytes < Smallest || !Blocks().Return(static_cast<char*>(block), Rounded(bytes))) ::operator delete(block);
}
