#pragma once

#include "core/singletons/MonoSingleton.h"
#include "ui/windows/WGWindowManager.h"

// The level's hint buttons with their prices. A title may lack one.
class HintButtons : public MonoSingleton<HintButtons> {
 public:
  static SceneObject* Letter() { return Instance() ? Instance()->letter.get() : nullptr; }
  static SceneObject* Mega() { return Instance() ? Instance()->mega.get() : nullptr; }
  static SceneObject* Picker() { return Instance() ? Instance()->picker.get() : nullptr; }

  static void Describe(Members<HintButtons>& m);

 private:
  Ref<SceneObject> letter, mega, picker;
};

// Shows the player a hint that he has never used: all but its button lies in the dark, and that one costs nothing.
class WGHintButtonDemoPopup : public WGWindow {
 public:
  static bool IsShowing() { return IsShowing("WGHintButtonDemoPopup"); }
  static bool CheckAvailable();  // for a player who has never used a letter hint, once he has come far enough

  virtual void OnKeyBoardPress();  // asks for the hint in place of its button

  static void Describe(Members<WGHintButtonDemoPopup>& m);

 protected:
  static bool IsShowing(std::string_view window);
  void Enabled() override;
  void Disabled() override;
  void LateUpdate() override { SetPosition(); }
  virtual SceneObject* ButtonGroup() const;
  virtual void UpdatePrice();  // which is "FREE" as long as this is open
  void PutAwayMask();

 private:
  void SetPosition();

  Ref<SceneObject> targetButtonObject, pointer, hand;
};

class WGHintMegaDemoPopup : public WGHintButtonDemoPopup {
 public:
  static bool IsShowing() { return WGHintButtonDemoPopup::IsShowing("WGHintMegaDemoPopup"); }
  void OnKeyBoardPress() override;

 private:
  SceneObject* ButtonGroup() const override;
  void UpdatePrice() override {}
};

// The player then chooses a cell. Until he has, this stays open and out of his way.
class WGHintPickerDemoPopup : public WGHintButtonDemoPopup {
 public:
  static bool IsShowing() { return WGHintButtonDemoPopup::IsShowing("WGHintPickerDemoPopup"); }
  void OnKeyBoardPress() override;

 private:
  void Enabled() override;
  SceneObject* ButtonGroup() const override;
  void UpdatePrice() override;
  void OnPickOverlayStateChanged(bool open);
};
