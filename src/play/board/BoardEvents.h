#pragma once

#include "engine/objects/Callback.h"

// Who follows the play on a board. Whoever is on the list already is not added again.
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
