#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "titles/critterly/shelter/CRVShelter.h"
#include "ui/windows/WGWindow.h"

namespace Critterly {
// Somebody comes by for pets, and it tells when.
class CRVPetPickupPopup : public WGWindow {
 public:
  static void Describe(Members<CRVPetPickupPopup>& m) {
    using W = CRVPetPickupPopup;
    m.field("collectButton", &W::collectButton).field("timerGroup", &W::timerGroup).field("timerText", &W::timerText);
  }

 private:
  void Enabled() override {
    WGWindow::Enabled();
    Run();
  }

  Routine Run() {
    while (!CRVShelter::IsPickupReady()) {
      Show(false);
      co_await RealSeconds(1);
    }
    Show(true);
  }

  void Show(bool ready) {
    collectButton->object->SetActive(ready);
    timerGroup->SetActive(!ready);
    timerText->text = CRVShelter::GetTimeTillPickupString();
  }

  Ref<Button> collectButton;
  Ref<SceneObject> timerGroup;
  Ref<Text> timerText;
};
REGISTER(CRVPetPickupPopup, WGWindow);
}  // namespace Critterly
