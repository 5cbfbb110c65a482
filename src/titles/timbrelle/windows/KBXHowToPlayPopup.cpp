#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "menus/settings/WGHowToPlayPopup.h"
#include "ui/Localization.h"

namespace Cubrix {
// How Timbrelle is played, page by page.
class KBXHowToPlayPopup : public WGHowToPlayPopup {
 public:
  static void Describe(Members<KBXHowToPlayPopup>& m) {
    using W = KBXHowToPlayPopup;
    m.field("pages", &W::pages)
        .field("backButton", &W::backButton)
        .field("forwardButtonText", &W::forwardButtonText)
        .handler("OnBackwardPressed", &W::OnBackwardPressed)
        .handler("OnForwardPressed", &W::OnForwardPressed);
  }

 private:
  void Start() override { OpenPage(0); }

  void OpenPage(size_t index) {
    currentIndex = index;
    for (size_t i = 0; i < pages.size(); i++) pages[i]->SetActive(i == index);
    backButton->interactable = index > 0;
    std::string action = index + 1 < pages.size() ? Localization::Localize("next_upper", "NEXT")
                                                  : Localization::Localize("close_upper", "CLOSE");
    forwardButtonText->text = FormatText("{0} ({1}/{2})", action, index + 1, pages.size());
  }

  void OnBackwardPressed() { OpenPage(currentIndex > 0 ? currentIndex - 1 : 0); }
  void OnForwardPressed() {
    if (currentIndex + 1 < pages.size())
      OpenPage(currentIndex + 1);
    else
      CloseWindow();
  }

  std::vector<Ref<SceneObject>> pages;
  Ref<Button> backButton;
  Ref<Text> forwardButtonText;
  size_t currentIndex = 0;
};
REGISTER(KBXHowToPlayPopup, WGHowToPlayPopup);
}  // namespace Cubrix
