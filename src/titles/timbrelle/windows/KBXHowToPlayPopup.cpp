#include "titles/timbrelle/windows/KBXHowToPlayPopup.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "ui/Localization.h"

namespace Cubrix {
void KBXHowToPlayPopup::OpenFirstPage() {
  if (auto* window = App::Title().ShowPaneMonolith<WGHowToPlayPopup>(false))
    window->object->Get<KBXHowToPlayPopup>()->pages.resize(1);
}

void KBXHowToPlayPopup::Start() {
  OpenPage(0);
  if (pages.size() > 1) return;
  backButton->object->SetActive(false);
  forwardButtonText->text = Localization::Localize("play_upper", "PLAY");
}

void KBXHowToPlayPopup::OpenPage(size_t index) {
  currentIndex = index;
  for (size_t i = 0; i < pages.size(); i++) pages[i]->SetActive(i == index);
  backButton->interactable = index > 0;
  std::string action = index + 1 < pages.size() ? Localization::Localize("next_upper", "NEXT")
                                                : Localization::Localize("close_upper", "CLOSE");
  forwardButtonText->text = FormatText("{0} ({1}/{2})", action, index + 1, pages.size());
}

void KBXHowToPlayPopup::OnForwardPressed() {
  if (currentIndex + 1 < pages.size())
    OpenPage(currentIndex + 1);
  else
    CloseWindow();
}

void KBXHowToPlayPopup::Describe(Members<KBXHowToPlayPopup>& m) {
  using W = KBXHowToPlayPopup;
  m.field("pages", &W::pages)
      .field("backButton", &W::backButton)
      .field("forwardButtonText", &W::forwardButtonText)
      .handler("OnBackwardPressed", &W::OnBackwardPressed)
      .handler("OnForwardPressed", &W::OnForwardPressed);
}
REGISTER(KBXHowToPlayPopup, WGHowToPlayPopup);
}  // namespace Cubrix
