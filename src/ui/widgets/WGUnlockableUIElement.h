#pragma once

#include "core/time/FrameSkipper.h"
#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/storage/Stored.h"

// Stands beside a feature's button: hides it, locks it up to a level, or opens it. A tap on a locked one tells the
// level. Each feature derives its own, which answers for its rules.
class WGUnlockableUIElement : public FrameSkipper, public ClickHandler {
 public:
  enum class UiLockedState { None, Hidden, Locked, Unlocked };

  void OnPointerClick(const PointerEvent&) override;
  static void Describe(Members<WGUnlockableUIElement>& m);

 protected:
  void Start() override;
  void UpdateLogic() override { CheckHiddenOrLocked(); }

  virtual bool FeatureLocked() const;
  virtual bool FeatureHidden() const { return false; }  // wins over locked
  virtual int UnlockLevel() const { return 0; }
  virtual std::string ToolTipText() const;
  virtual void OnClickLocked() { PlaceToolTip(ToolTipText()); }
  virtual void OnClickUnlocked() {}  // after what the template lets the button do
  virtual void UpdateButton() {}     // before each check, to renew what the button shows
  virtual void SetNewState(UiLockedState) {}
  Routine TellOnce(Stored<bool> told);  // that the feature has opened

  Ref<Button> buttonToLock;  // left out: the one beside it

 private:
  void CheckHiddenOrLocked();
  bool OnPreClickCheck();
  void Show(UiLockedState state);
  void PlaceToolTip(const std::string& text);

  Ref<Image> lockImage;
  std::vector<Ref<Text>> textToDarken;
  std::vector<Ref<Image>> imageToDarken;
  Color textLockedColor{0.7f, 0.7f, 0.7f, 1}, textUnlockedColor{1, 1, 1, 1};
  bool topToolTip = true;
  UiLockedState myLastUiState = UiLockedState::None;
  Ref<Component> currentToolTip;
};
