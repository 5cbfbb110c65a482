#include "ui/widgets/WGUnlockableUIElement.h"

#include "core/app/App.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/layouts/Layout.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "ui/Localization.h"
#include "ui/tooltips/DynamicToolTip.h"
#include "ui/tooltips/PaneDynamicPlacementManager.h"

// It has a template of its own.
class FeatureNews : public DynamicToolTip {
 public:
  static void Describe(Members<FeatureNews>&) {}
};
REGISTER(FeatureNews, DynamicToolTip);

void WGUnlockableUIElement::Start() {
  framesToSkip = 60;
  if (!buttonToLock) buttonToLock = object->Get<Button>();
  if (!buttonToLock) {
    Log::Error("make sure " + object->name + " has a button for the WGUnlockableUIElement to work with");
    SetEnabled(false);
    return;
  }
  // The level may have changed since the last look.
  buttonToLock->guard = [element = Ref(this)] { return !element || element->OnPreClickCheck(); };
  buttonToLock->clicked.Add(this, &WGUnlockableUIElement::OnClickUnlocked);
  CheckHiddenOrLocked();
}

bool WGUnlockableUIElement::FeatureLocked() const { return App::Player().level < UnlockLevel(); }

std::string WGUnlockableUIElement::ToolTipText() const {
  return FormatText(Localization::Localize("unlock_tooltip", "Unlocks at level {0}"), UnlockLevel());
}

void WGUnlockableUIElement::CheckHiddenOrLocked() {
  UpdateButton();
  UiLockedState state = FeatureHidden()   ? UiLockedState::Hidden
                        : FeatureLocked() ? UiLockedState::Locked
                                          : UiLockedState::Unlocked;
  if (state == myLastUiState) return;
  myLastUiState = state;
  Show(state);
  SetNewState(state);
}

void WGUnlockableUIElement::Show(UiLockedState state) {
  bool hidden = state == UiLockedState::Hidden, locked = state == UiLockedState::Locked;
  // Switched off, the element could not notice when the feature opens. So it turns transparent, and its neighbours
  // close the gap.
  auto* group = object->GetOrAdd<CanvasGroup>();
  group->alpha = hidden ? 0 : 1;
  group->blocksTaps = !hidden;
  object->GetOrAdd<LayoutElement>()->ignored = hidden;
  if (lockImage) lockImage->object->SetActive(locked);
  buttonToLock->interactable = state == UiLockedState::Unlocked;
  if (hidden) return;
  for (auto& text : textToDarken)
    if (text) text->color = locked ? textLockedColor : textUnlockedColor;
  for (auto& image : imageToDarken)
    if (image) image->color = locked ? Color(0.5f, 0.5f, 0.5f, 1) : Color(1, 1, 1, 1);
}

bool WGUnlockableUIElement::OnPreClickCheck() {
  CheckHiddenOrLocked();
  return myLastUiState == UiLockedState::Unlocked;
}

void WGUnlockableUIElement::OnPointerClick(const PointerEvent&) {
  if (buttonToLock && !buttonToLock->interactable && !FeatureHidden() && FeatureLocked()) OnClickLocked();
}

// Once the layout has given the button its place.
Routine WGUnlockableUIElement::TellOnce(Stored<bool> told) {
  if (told) co_return;
  co_await EndOfFrame{};
  if (auto* places = PaneDynamicPlacementManager::Instance())
    if (auto* news = places->PlaceGameObject<FeatureNews>())
      news->ShowToolTip(buttonToLock->object,
                        Localization::Localize("new_feature_unlocked_e_upper", "NEW FEATURE UNLOCKED!"),
                        {.displayDuration = 3.5f});
  told = true;
}

void WGUnlockableUIElement::PlaceToolTip(const std::string& text) {
  PaneDynamicPlacementManager* places = PaneDynamicPlacementManager::Instance();
  if (currentToolTip || !places) return;
  auto* tooltip = places->PlaceGameObject<DynamicToolTip>();
  if (!tooltip) return;
  currentToolTip = tooltip;
  bool onLock = lockImage && lockImage->object->IsActive();
  tooltip->ShowToolTip(onLock ? lockImage->object : buttonToLock->object, text,
                       {.above = topToolTip, .displayDuration = 3.5f});
}

void WGUnlockableUIElement::Describe(Members<WGUnlockableUIElement>& m) {
  using E = WGUnlockableUIElement;
  m.field("buttonToLock", &E::buttonToLock)
      .field("lockImage", &E::lockImage)
      .field("textToDarken", &E::textToDarken)
      .field("imageToDarken", &E::imageToDarken)
      .field("textLockedColor", &E::textLockedColor)
      .field("textUnlockedColor", &E::textUnlockedColor)
      .field("topToolTip", &E::topToolTip);
}
REGISTER(WGUnlockableUIElement, FrameSkipper);
