#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"

// Shows developers a line on top of everything for a while; a tap sends it away.
class DebugMessageDisplay : public MonoSingleton<DebugMessageDisplay> {
 public:
  static void DisplayMessage(std::string_view msgTxt, float displayTime);  // in seconds
  void OnClick() { Fade(1, 0); }

  static void Describe(Members<DebugMessageDisplay>& m);

 private:
  void InitMonoSingleton() override { object->Survive(); }
  void Show(std::string_view text, float seconds);
  void Fade(float from, float to);
  Routine RunFade(float from, float to);
  Routine HideAfter(float seconds);

  Ref<Text> textMessage;
  Ref<CanvasGroup> canvasGroup;  // below this object, so that switching it off ends no routine
};
