#include "titles/critterly/board/CRVPowerupButton.h"

#include "titles/critterly/play/CRVLevelRun.h"
#include "ui/Localization.h"

namespace Critterly {
void CRVPowerupButton::Refresh(bool usable) {
  const int cost = CRVLevelRun::CostOf(type);
  coin->SetActive(cost > 0);
  label->text = cost > 0                     ? std::to_string(cost)
                : type == Powerup::Shuffle   ? Localization::Localize("crv_refresh_upper", "REFRESH")
                : type == Powerup::NewColumn ? Localization::Localize("free_upper", "FREE")
                                             : Localization::Localize("hint_upper", "HINT");
  button->interactable = usable;
}

void CRVPowerupButton::Describe(Members<CRVPowerupButton>& m) {
  m.field("type", &CRVPowerupButton::type)
      .field("button", &CRVPowerupButton::button)
      .field("label", &CRVPowerupButton::label)
      .field("coin", &CRVPowerupButton::coin);
}
REGISTER(CRVPowerupButton, Component);
}  // namespace Critterly
