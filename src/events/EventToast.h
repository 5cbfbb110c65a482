#pragma once

#include "engine/input/Pointer.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "ui/windows/WGFlyoutManager.h"

class WGEventHandler;

// How far an event has come with the level that was just finished. It drops in from above, stays for three seconds and
// gives way to a touch.
class EventToast : public WGFlyoutWindow {
 public:
  static void Show(const WGEventHandler& handler, const std::string& words, const std::string& note);

  static void Describe(Members<EventToast>& m);

 private:
  void Start() override;
  void Update() override;
  Routine Fall();

  Ref<SceneObject> card;
  Ref<Text> words, note;
  Ref<Image> emblem, emblemGround;
  bool showing = false;
};
