#pragma once

#include <functional>
#include <vector>

#include "engine/log/Guard.h"

// A moment that a lower floor tells of without knowing who listens. It stands beside the class that runs it, and each
// feature joins in its own source file:
//   struct AfterPurchase : Hook<AfterPurchase> { using Hook::Hook; };                // and AfterPurchase::Run();
//   static const AfterPurchase noAdverts([] { AdsManager::HandlePurchase(); });
// They are called in no particular order, so none may rely on another.
template <class Moment, class... Args>
class Hook {
 public:
  explicit Hook(std::function<void(Args...)> call) { All().push_back(std::move(call)); }

  static void Run(Args... args) {
    for (auto& call : All()) Guard([&] { call(args...); });
  }

 private:
  static auto& All() {
    static std::vector<std::function<void(Args...)>> all;  // filled while static objects are made
    return all;
  }
};
