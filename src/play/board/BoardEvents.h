#pragma once

#include "engine/objects/Callback.h"

// A callback list that ignores callbacks it already has, since several parts of the game add the same ones.
template <class... Args>
class BoardEvents : public CallbackList<Args...> {
 public:
  void Add(Callback<Args...> callback) {
    bool known = !callback;
    this->Change([&](Callback<Args...> present) {
      known = known || present == callback;
      return present;
    });
    if (!known) CallbackList<Args...>::Add(std::move(callback));
  }
  template <class T, class Operation>
  void Add(T* target, Operation operation) {
    Add(Callback<Args...>(target, operation));
  }
};
