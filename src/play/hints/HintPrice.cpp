/*
 * Works out what hints cost now from the economy settings and the discounts that apply.
 */
#include "play/hints/HintPrice.h"

#include <algorithm>

#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "play/board/WordRegion.h"
#include "play/difficulty/DifficultySettingManager.h"

Decimal HintPrice::Letter(const GameEcon& econ, bool challenging, const Decimal& petDiscount) {
  // With a cost of 100, a pet discount of 30 and a challenge discount of 80 this comes to -10, and
  // the player pays 0.
  Decimal price = econ.hintCost - petDiscount;
  if (challenging) price -= econ.difficultySettingHintDiscount;
  return std::max(price, Decimal());
}

Decimal HintPrice::Letter() {
  WordRegion* board = WordRegion::Instance();
  bool challenging = board && board->GetLevel() && board->GetLevel()->isChallengingLevel;
  // Either sign of a challenge is enough, and both together still take the discount off only once.
  challenging |= DifficultySettingManager::IsPlayingChallengingLevels();
  return Letter(App::GetGameEcon(), challenging, App::Title().HintDiscount());
}

Decimal HintPrice::Picker() { return std::max(App::GetGameEcon().hintPickerCost, Decimal()); }
Decimal HintPrice::Mega() { return std::max(App::GetGameEcon().hintMegaCost, Decimal()); }
