/*
 * Shows the title, explanation and picture of one helper, all picked by the number behind its
 * type.
 */
#include "titles/timbrelle/helpers/KBXPowerupInfoPopup.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "ui/Localization.h"

namespace Cubrix {
namespace {
struct Info {
  Phrase title, text;
};
// The order must follow PowerUpType, because Open uses the type's number as an index without a
// range check. A new helper needs its entry here and a page at the same place.
const Info infos[] = {
    {{"trash_can_upper", "TRASH CAN"},
     {"trash_can_info",
      "Use Trash to remove pieces you don't want to use. Drag pieces to the trash, or drag trash to a piece."}},
    {{"bomb_block_upper", "BOMB BLOCK"},
     {"bomb_block_info", "Drag and place a bomb block to clear all spaces around it."}},
    {{"rainbow_block_upper", "RAINBOW BLOCK"},
     {"rainbow_block_info", "Drag and place a Rainbow Block when you need a 1x1 block! It counts as all colors."}},
};
}  // namespace

void KBXPowerupInfoPopup::Open(PowerUpType type) {
  auto* window = App::Title().ShowPaneMonolith<KBXPowerupInfoPopup>(false);
  if (!window) return;
  size_t index = static_cast<size_t>(type);
  window->titleText->text = infos[index].title.Localized();
  window->infoText->text = infos[index].text.Localized();
  // With index 1, page 1 is switched on and the others off.
  for (size_t i = 0; i < window->pages.size(); i++) window->pages[i]->SetActive(i == index);
}

REGISTER(KBXPowerupInfoPopup, WGWindow);
}  // namespace Cubrix
