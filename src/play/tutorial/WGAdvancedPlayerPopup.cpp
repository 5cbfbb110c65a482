#include "core/app/App.h"
#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "play/tutorial/WGFTUXManager.h"
#include "player/Player.h"
#include "ui/Localization.h"
#include "ui/windows/DuePopup.h"
#include "ui/windows/WGWindowManager.h"

// Offers an experienced player to skip the first levels.
class WGAdvancedPlayerPopup : public WGWindow {
 public:
  static void Describe(Members<WGAdvancedPlayerPopup>& m) {
    m.field("skipButton", &WGAdvancedPlayerPopup::skipButton)
        .field("levels", &WGAdvancedPlayerPopup::levels)
        .handler("SkipLevels", &WGAdvancedPlayerPopup::SkipLevels);
  }

 private:
  void Start() override {
    WGFTUXManager* manager = WGFTUXManager::Instance();
    if (!manager) return CloseWindow();  // only levels have one
    std::string text = Localization::Localize(
        "advanced_player_offer", "If word games are old friends of yours, you can jump straight to level {0}.");
    levels->text = FormatText(text, manager->AdvancedPlayerLevelSkip());
  }

  void SkipLevels() {
    skipButton->interactable = false;
    int target = WGFTUXManager::Instance()->AdvancedPlayerLevelSkip();
    if (target > App::Player().level) {
      PlayerProperties& properties = App::Player().Properties();
      properties.advancedSkipLevel = target;
      properties.Save();
      WGFTUXManager::Instance()->SkipToLevel(target);
    }
    CloseWindow();
  }

  Ref<Button> skipButton;
  Ref<Text> levels;
};

static const DuePopup offer(PopupTurn::AdvancedPlayer, PopupKind::Help, [](PopupRound& round) {
  WGFTUXManager* manager = WGFTUXManager::Instance();
  if (!manager || !manager->CheckAvailable()) return;
  manager->ShowAdvancedPlayerPopup();
  round.ended = true;
});
REGISTER(WGAdvancedPlayerPopup, WGWindow);
