#pragma once

#include <string_view>

// Buys through the platform's store.
class InAppPurchasesManager {
 public:
  static InAppPurchasesManager& Instance() {
    static InAppPurchasesManager instance;
    return instance;
  }
  void Init(std::string_view /*key*/) { initialized = true; }
  bool Initialized() const { return initialized; }
  static inline bool inPurchaseIntent = false;  // one is under way

 private:
  bool initialized = false;
};
