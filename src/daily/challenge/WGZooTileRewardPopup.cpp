#include "daily/WGDailyChallengeManager.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "ui/windows/WGWindowManager.h"

// The month's animal, when the player has won it.
class WGZooTileRewardPopup : public WGWindow {
 public:
  static void Describe(Members<WGZooTileRewardPopup>& m) {
    m.field("tileImage", &WGZooTileRewardPopup::tileImage)
        .field("tileName", &WGZooTileRewardPopup::tileName)
        .field("description", &WGZooTileRewardPopup::description);
  }

 private:
  void Start() override {
    const ZooTile* tile = std::exchange(WGDailyChallengeManager::Instance()->newZooTile, nullptr);
    if (!tile) return CloseWindow();
    tileImage->picture = tile->Picture();
    tileName->text = tile->title.Localized();
    description->text = FormatText(
        Localization::Localize("zoo_tile_reward_description", "You earned enough Stars to unlock the {0} Zoo Tile!"),
        tile->title.Localized());
  }

  Ref<Image> tileImage;
  Ref<Text> tileName, description;
};
REGISTER(WGZooTileRewardPopup, WGWindow);
