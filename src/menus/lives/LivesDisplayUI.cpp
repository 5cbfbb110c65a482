#include "menus/lives/LivesDisplayUI.h"

#include "menus/lives/PlayerWithLives.h"
#include "ui/Localization.h"
#include "ui/widgets/Countdown.h"

Routine LivesDisplayUI::Run() {
  while (PlayerWithLives* player = PlayerWithLives::Instance()) {
    player->RefreshPlayerLives();
    livesCounter->text = std::to_string(player->LivesBalance());
    livesCooldownTimer->text = player->IsLivesMaxed()
                                   ? Localization::Localize("max_upper", "MAX")
                                   : Countdown::ToText(player->NextLifeIn(), Countdown::Format::Short);
    co_await RealSeconds{0.2f};
  }
}

void LivesDisplayUI::Describe(Members<LivesDisplayUI>& m) {
  m.field("livesCounter", &LivesDisplayUI::livesCounter)
      .field("livesCooldownTimer", &LivesDisplayUI::livesCooldownTimer);
}
REGISTER(LivesDisplayUI, Component);
