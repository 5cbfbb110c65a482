/*
 * Remembers the MonoUtils that was created last, so that other code can reach the objects its
 * scene lends out.
 */
#include "core/scenes/MonoUtils.h"

#include "engine/objects/SceneObject.h"

namespace {
Ref<MonoUtils> latest;
}

MonoUtils* MonoUtils::Instance() { return latest.get(); }
// A newly created instance takes the place of the former one without any check.
void MonoUtils::Created() { latest = this; }

void MonoUtils::Describe(Members<MonoUtils>& m) {
  m.field("letter", &MonoUtils::letter)
      .field("lineWord", &MonoUtils::lineWord)
      .field("textFlyTransform", &MonoUtils::textFlyTransform)
      .field("rubyFly", &MonoUtils::rubyFly)
      .field("levelButton", &MonoUtils::levelButton)
      .field("tileTrailEffect", &MonoUtils::tileTrailEffect);
}

REGISTER(MonoUtils, Component);
