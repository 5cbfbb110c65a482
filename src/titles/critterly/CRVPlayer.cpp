#include "titles/critterly/CRVPlayer.h"

#include "engine/objects/Maker.h"
#include "titles/critterly/CRVGameEcon.h"

namespace Critterly {
namespace {
const LivesRules lives{[] { return CRVGameEcon::maxPlayerLives; }, [] { return CRVGameEcon::lifeRechargeTimeMins; },
                       [] { return CRVGameEcon::maxLivesCost; }, HeyZapAdTag::rewarded_ads_out_of_lives,
                       "Out of Lives Ads"};
}  // namespace

CRVPlayer::CRVPlayer() : PlayerWithLives(lives) {}

int CRVPlayer::PowerupsUsed(Powerup type) const {
  return type == Powerup::Shuffle     ? powerupUsageShuffleCurrentLevel
         : type == Powerup::NewColumn ? powerupUsageNewColumnCurrentLevel
                                      : powerupUsageHintCurrentLevel;
}

void CRVPlayer::CountPowerup(Powerup type) {
  auto count = [type](Powerup counted, int& ever, int& inLevel) {
    if (type == counted) ever++, inLevel++;
  };
  count(Powerup::Shuffle, powerupUsageShuffle, powerupUsageShuffleCurrentLevel);
  count(Powerup::NewColumn, powerupUsageNewColumn, powerupUsageNewColumnCurrentLevel);
  count(Powerup::Hint, powerupUsageHint, powerupUsageHintCurrentLevel);
  powerupUsageLifetime++;
}

void CRVPlayer::ForgetAttempt() {
  powerupUsageShuffleCurrentLevel = powerupUsageNewColumnCurrentLevel = powerupUsageHintCurrentLevel = 0;
}

Json CRVPlayer::AttemptProperties() const {
  return Json::Object({{"Total Hints Used", powerupUsageHintCurrentLevel},
                       {"Total New Columns Used", powerupUsageNewColumnCurrentLevel},
                       {"Total Shuffles Used", powerupUsageShuffleCurrentLevel}});
}

void CRVPlayer::Describe(Members<CRVPlayer>& m) {
  using P = CRVPlayer;
  DescribeLives(m, "crv_plives", "crv_life_topuptime");
  m.field("tutorialCompleted", &P::tutorialCompleted).saved("crv_tuts").server("keys");
  m.field("powerupUsageLifetime", &P::powerupUsageLifetime).saved("crv_pwup_ult");
  m.field("powerupUsageNewColumn", &P::powerupUsageNewColumn).saved("crv_pwup_ucl");
  m.field("powerupUsageShuffle", &P::powerupUsageShuffle).saved("crv_pwup_ulr");
  m.field("powerupUsageHint", &P::powerupUsageHint).saved("crv_pwup_hnt");
  m.field("powerupUsageNewColumnCurrentLevel", &P::powerupUsageNewColumnCurrentLevel).saved("crv_pwup_ucl_lvl");
  m.field("powerupUsageShuffleCurrentLevel", &P::powerupUsageShuffleCurrentLevel).saved("crv_pwup_ulr_lvl");
  m.field("powerupUsageHintCurrentLevel", &P::powerupUsageHintCurrentLevel).saved("crv_pwup_hnt_lvl");
}

REGISTER(CRVPlayer, Player);
static const Maker<Player, std::string>::Of<CRVPlayer> player("CRVPlayer");
}  // namespace Critterly
