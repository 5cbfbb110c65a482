#pragma once

#include "core/singletons/MonoSingletonSelfGenerating.h"

// The base of the handlers of which the program has one each, from their first use to its end.
template <class T>
class DefaultHandler : public MonoSingletonSelfGenerating<T> {
 protected:
  virtual void AwakeLogic() {}  // in place of Created

 private:
  void Created() final {
    this->object->SetParent(nullptr);
    this->object->Survive();
    AwakeLogic();
  }
};
