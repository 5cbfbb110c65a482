// What the game server's record of the player changes in this one.

#include "core/NotificationCenter.h"
#include "engine/log/Log.h"
#include "engine/storage/Store.h"
#include "engine/values/Strings.h"
#include "phone/DeviceIdPlugin.h"
#include "player/JsonDictionary.h"
#include "player/Player.h"
#include "player/PlayerHooks.h"
#include "player/Synced.h"

namespace {
// A value that no player can have would do lasting harm here.
template <class Number>
void Take(Number& own, const Number& told, int least, const char* what,
          int64_t most = std::numeric_limits<int>::max()) {
  if (told >= least && told <= most)
    own = told;
  else
    Log::Warning(std::string("refused the server's ") + what + ", which nobody can have");
}
}  // namespace

void Player::UpdateData(const Json& serverData) {
  JsonDictionary server(serverData);
  if (id == noServerId) id = server.GetSafeString("id", id);
  support = server.GetString("support", support);
  if (server.Contains("troll")) isTroll = server.GetBool("troll");
  if (server.GetBool("client_upgrade")) GreetUpdatedClient();
  properties.UpdateData(serverData);

  if (!server.Contains("level")) return;
  if (server.GetBool("override_user_data") || std::exchange(forceUpdateFromServer, false) ||
      ShouldTakeServerData(serverData))
    TrustServerData(serverData);
}

// Who updates the game keeps what had been promised before.
void Player::GreetUpdatedClient() {
  Log::Info("Player: Client Update Found");
  if (totalPurchased <= 0) return;
  ClientUpdated::Run(DeviceIdPlugin::GetClientVersion());
}

// The side that has seen more of the player wins: a higher level or more spending.
bool Player::ShouldTakeServerData(const Json& serverData) const {
  JsonDictionary server(serverData);
  int told = server.GetInt("level");
  return (told > level && told <= mostLevel) || server.GetFloat("total_purchase") > totalPurchased;
}

void Player::TrustServerData(const Json& serverData) {
  JsonDictionary server(serverData);
  Take(level, server.GetInt("level", level), 1, "level", mostLevel);
  Take(credits, server.GetDecimal("credits", credits), 0, "coins");
  Take(gems, server.GetInt("gems", gems), 0, "gems");
  Take(food, server.GetInt("pet_food", food), 0, "pet food");
  Take(potions, server.GetInt("pet_potion", potions), 0, "potions");
  Take(dcStars, server.GetInt("dc_stars", dcStars), 0, "stars of daily puzzles");
  experience = server.Contains("experience_bind") ? server.GetDecimal("experience_bind", experience) : 0;

  // These only grow.
  stars = std::max(stars, server.GetInt("stars"));
  totalPurchased = std::max(totalPurchased, server.GetFloat("total_purchase"));
  if (server.GetInt("no_ads") > 1) SetRemovedAds(true);
  if (int plays = server.GetInt("lifetime_plays"); plays > lifetimePlays)
    lifetimePlays = std::min(plays, mostLifetimePlays - 1) + 1;
  if (server.Contains("free_item")) Store::SetInt("player_got_free_item", 1);

  if (server.Contains("same_purchases")) samePurchases = server.GetBool("same_purchases");
  challengeData = server.GetString("challenge_data", challengeData);
  networkPurchaser = Strings::Lower(server.GetString("network_purchaser", networkPurchaser));
  email = server.GetString("email", email);
  lastPurchase = server.GetTimestamp("last_purchase", lastPurchase);
  numPurchase = server.GetInt("num_purchases", numPurchase);

  properties.TrustServerData(serverData);
  Synced::TakeAll(serverData);
  SaveState();
  serverDataTrusted.Run(serverData);
  NotificationCenter::PostNotificationDelayed(nullptr, "TrustingServerData", {{"response", serverData}}, 3);
}
