#pragma once

#include "core/singletons/MonoSingletonSelfGenerating.h"
#include "engine/drawing/Picture.h"

// Shows friends what the player sees: a picture of the screen, and a link to the level that doesn't give it away.
class WGScreenshotter : public MonoSingletonSelfGenerating<WGScreenshotter> {
 public:
  void DoTakeScreenshot(bool share);
  Action onScreenshotTaken;  // also once it was shared; whoever uses the picture then clears it
  const Picture& Taken() const { return taken; }
  void ClearScreenshot() { taken = {}; }

  void ShareDefault();  // the title's own picture

  static std::string CurrentLevelLink();
  static std::string UrlShare();  // the title's page

 private:
  void Created() override { object->Survive(); }
  Routine Take(bool share);

  Picture taken;
  bool taking = false;
};
