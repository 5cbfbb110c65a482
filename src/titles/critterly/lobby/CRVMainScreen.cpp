#include "engine/values/Format.h"
#include "menus/ButtonPlayGame.h"
#include "ui/Localization.h"

namespace Critterly {
// The way into the next level, from the first one on by its number.
class CRVMainScreen : public ButtonPlayGame {
  std::string Label(int level) const override {
    return FormatText(Localization::Localize("level_number", "Level {0}"), level);
  }
};
REGISTER(CRVMainScreen, ButtonPlayGame);
}  // namespace Critterly
