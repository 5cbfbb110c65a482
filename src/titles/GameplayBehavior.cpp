#include "core/titles/GameplayBehavior.h"

#include "core/app/App.h"
#include "engine/log/Log.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Format.h"
#include "ui/Localization.h"

namespace {
void ReportMissing(std::string_view what) {
  Log::Error("No behavior set for " + std::string(what) + " in " + std::string(EnumNames::Of(App::Game())));
}
}  // namespace

void GameplayBehavior::OnClick_UseHint() { ReportMissing("onclick Use hint"); }
void GameplayBehavior::OnClick_UseMegaHint() { ReportMissing("onclick Use mega hint"); }
void GameplayBehavior::OnClick_UsePickerHint() { ReportMissing("onclick Use picker hint"); }

std::string GameplayBehavior::StoreBonusAmountText(const Decimal& share) const {
  return FormatText(Localization::Localize("#_pct_extra_upper", "{0}% EXTRA"), (share * 100).Round().ToText());
}

std::string GameplayBehavior::InfinityText() const {
  return FormatText(Localization::Localize("level_#", "Level {0}"), "<b><size=15>∞</size></b>");
}
