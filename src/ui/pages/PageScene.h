#pragma once

#include "core/Hook.h"
#include "core/scenes/SceneType.h"
#include "engine/interface/CanvasGroup.h"

struct PageOpened : Hook<PageOpened, SceneObject*> {
  using Hook::Hook;
};

// A place to go to, such as a shop: a scene of its own that lies above the lobby or a level. Nothing below it is drawn
// meanwhile, and the back key leads out.
class PageScene : public Component {
 public:
  static void Open(SceneType type);  // nothing happens when it is there already
  static bool IsAnyOpen();
  void Leave();

  static void Describe(Members<PageScene>& m);

 private:
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void Destroyed() override;
  Routine Answer();
  void Unload();

  SceneType type = SceneType::Special;
  bool leaving = false, unloaded = false;
};
