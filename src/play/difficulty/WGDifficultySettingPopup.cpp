/*
 * Lets the player switch between normal and challenging levels. The window holds no selection of
 * its own: its buttons compare their mode with the stored one and draw themselves accordingly. A
 * choice is saved through the manager first, and then all buttons are set up again.
 */
#include "core/NotificationCenter.h"
#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "play/difficulty/DifficultySettingManager.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindowManager.h"

// The parameter has no name because its value is not used; its type alone selects this overload.
inline auto Names(DifficultyMode) {
  return std::to_array<std::pair<std::string_view, DifficultyMode>>(
      {{"normal", DifficultyMode::Normal}, {"challenging", DifficultyMode::Challenging}});
}

// One difficulty to choose.
class DifficultyTapToSelectButton : public Component {
 public:
  void Setup() {
    // The stored setting is read on each call, so after a change both the old and the new choice
    // need a Setup to swap their looks.
    bool selected = mode == DifficultySettingManager::GetMode();
    overlay->color = overlay->color->WithAlpha(selected ? 1 : 0.2f);
    // The mode already chosen takes no taps, neither on its overlay nor on its button.
    overlay->takesTaps = !selected;
    selectButton->interactable = !selected;
    selectButtonText->text = selected ? Localization::Localize("selected_upper", "SELECTED")
                                      : Localization::Localize("tap_to_select_upper", "TAP TO SELECT");
  }

  static void Describe(Members<DifficultyTapToSelectButton>& m) {
    m.field("mode", &DifficultyTapToSelectButton::mode)
        .field("selectButton", &DifficultyTapToSelectButton::selectButton)
        .field("selectButtonText", &DifficultyTapToSelectButton::selectButtonText)
        .field("overlay", &DifficultyTapToSelectButton::overlay);
  }

 private:
  DifficultyMode mode = DifficultyMode::Normal;
  Ref<Button> selectButton;
  Ref<Text> selectButtonText;
  Ref<Image> overlay;
};

// Normal or challenging levels.
class WGDifficultySettingPopup : public WGWindow {
 public:
  static void Describe(Members<WGDifficultySettingPopup>& m) {
    m.field("modeButtons", &WGDifficultySettingPopup::modeButtons)
        .handler("ChooseNormal", &WGDifficultySettingPopup::ChooseNormal)
        .handler("ChooseChallenging", &WGDifficultySettingPopup::ChooseChallenging);
  }

 private:
  void Enabled() override {
    WGWindow::Enabled();
    // The setting may have changed since the buttons were last drawn, so they are redrawn on
    // enabling.
    UpdateModeButtons();
  }

  void ChooseNormal() { Choose(DifficultyMode::Normal); }
  void ChooseChallenging() { Choose(DifficultyMode::Challenging); }
  void Choose(DifficultyMode mode) {
    // Going on with an unchanged mode would still move the starting level. A player with harder
    // levels since 41 who is in level 50 would get 51, and 50 would no longer count as one of
    // them.
    if (mode == DifficultySettingManager::GetMode()) return;
    DifficultySettingManager::UpdateSetting(mode);
    // Has to follow the update, because the buttons read the saved mode.
    UpdateModeButtons();
    NotificationCenter::PostNotification(this, "UpdateDifficultySettingIcon_Leagues");
  }

  void UpdateModeButtons() {
    for (auto& button : modeButtons) button->Setup();
  }

  std::vector<Ref<DifficultyTapToSelectButton>> modeButtons;
};

REGISTER(DifficultyTapToSelectButton, Component);
REGISTER(WGDifficultySettingPopup, WGWindow);
