#pragma once

#include "engine/input/Pointer.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "ui/windows/WGFlyoutManager.h"

class WGEventHandler;

// A few words of an event: how far it has come with the level that was just finished, or what begins now. They drop in
// from above, stay for three seconds and give way to a touch.
class EventToast : public WGFlyoutWindow {
 public:
  static constexpr float afterPraise = 2.5f;  // at the end of a level
  static void Show(const WGEventHandler& handler, const std::string& words, const std::string& note,
                   float delay = afterPraise);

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
