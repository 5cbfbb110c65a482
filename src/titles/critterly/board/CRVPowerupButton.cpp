/*
 * Fills a button with the name and the price of its powerup; without a cost the coin gives way to
 * the word for free. Nothing here watches the price, so Refresh has to be called after a change.
 */
#include "titles/critterly/board/CRVPowerupButton.h"

#include "titles/critterly/play/CRVLevelRun.h"
#include "ui/Localization.h"

namespace Critterly {
void CRVPowerupButton::Refresh(bool usable) {
  static constexpr Phrase names[] = {{"crv_shuffle", "Shuffle"}, {"crv_new_column", "New column"}, {"hint", "Hint"}};
  const int cost = CRVLevelRun::CostOf(type);
  // The value of type is the index, so the names must stand in the order of Powerup's values.
  nameLabel->text = names[static_cast<size_t>(type)].Localized();
  coin->SetActive(cost > 0);
  costLabel->text = cost > 0 ? std::to_string(cost) : Localization::Localize("free", "Free");
  button->interactable = usable;
}

void CRVPowerupButton::Describe(Members<CRVPowerupButton>& m) {
  m.field("type", &CRVPowerupButton::type)
      .field("button", &CRVPowerupButton::button)
      .field("nameLabel", &CRVPowerupButton::nameLabel)
      .field("costLabel", &CRVPowerupButton::costLabel)
      .field("coin", &CRVPowerupButton::coin);
}
REGISTER(CRVPowerupButton, Component);
}  // namespace Critterly
