#pragma once

#include "core/singletons/MonoSingletonSelfGenerating.h"

// Runs callbacks later, whatever scene is there by then.
class AsyncExecution : public MonoSingletonSelfGenerating<AsyncExecution> {
 public:
  // After so many seconds of game time, if the callback's target still exists.
  Routine Async(Action callback, float when);

  // Hands out the elements over the next frames, `batchSize` in each; what is left over goes with the first ones.
  template <class T>
  void MultiAsync(const std::vector<T>& collection, std::function<void(const T&)> collectionAction, int batchSize) {
    size_t size = static_cast<size_t>(std::max(batchSize, 1)), batches = std::max<size_t>(collection.size() / size, 1);
    for (size_t i = 0; i < collection.size(); i++)
      AfterFrames(static_cast<int>(i / size % batches),
                  [collectionAction, element = collection[i]] { collectionAction(element); });
  }

  void HaltActions() { StopRoutines(); }
  static void StopAllExecution();

 private:
  void Created() override { object->Survive(); }
  Routine AfterFrames(int frames, std::function<void()> action);
};
