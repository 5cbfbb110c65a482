#include "titles/foilrush/sweepstakes/SweepstakesConfig.h"

#include "engine/storage/Resources.h"

SweepstakesConfig SweepstakesConfig::Read() {
  Json own = Resources::Json("game/Foilrush/config/Sweepstakes"), keys = Resources::Json("keys/sweepstakes");
  return {own["serverUrl"].AsText(), keys["apiKey"].AsText(), keys["apiSecret"].AsText(), own["campaignId"].AsInt(1)};
}
