#include "services/adverts/WGRewardedVideoUI.h"

#include "services/adverts/ApplovinMaxPlugin.h"

void WGRewardedVideoUI::SetUp() {
  bool paid = begun && !startGroup->IsActive();
  begun = true;
  WGFreeHintPopup::SetUp();
  if (paid) completeCallback();
}
REGISTER(WGRewardedVideoUI, WGFreeHintPopup);

// Free coins for titles whose players often have no video: it says so before they ask.
class WGIncentivizedPopup : public WGFreeHintPopup {
 public:
  static void Describe(Members<WGIncentivizedPopup>& m) {
    m.field("videoNotAvailableText", &WGIncentivizedPopup::videoNotAvailableText);
  }

 private:
  void UpdateLogic() override {
    WGFreeHintPopup::UpdateLogic();
    ApplovinMaxPlugin* service = ApplovinMaxPlugin::Instance();
    bool available = service && service->IsVideoAvailable();
    freeHintButton->object->SetActive(available);
    videoNotAvailableText->SetActive(!available);
  }

  Ref<SceneObject> videoNotAvailableText;
};
REGISTER(WGIncentivizedPopup, WGFreeHintPopup);
