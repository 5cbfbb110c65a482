// How the player's balances begin and change, and who is told.

#include "core/app/App.h"
#include "core/config/CompanyDevices.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/GameBehavior.h"
#include "device/DeviceIdPlugin.h"
#include "economy/GameEcon.h"
#include "engine/controls/Button.h"
#include "engine/log/Log.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Random.h"
#include "net/ServerHandler.h"
#include "player/PetSpending.h"
#include "player/Player.h"
#include "player/PlayerHooks.h"
#include "player/PrettyPrint.h"
#include "tracking/TrackerManager.h"

namespace {
// The sum is made in 64 bits, so it cannot overflow before it is clamped to 0 and the largest int.
// A balance of 5 with -8 gives 0, and 2147483647 with 1 stays as it is. Spending too much is
// therefore cut off silently, and callers must check beforehand that the player can afford it.
int Sum(int balance, int amount) {
  return static_cast<int>(std::clamp<int64_t>(int64_t{balance} + amount, 0, std::numeric_limits<int>::max()));
}

// What the event already tells counts more than what the caller adds.
void AddMissing(Json& event, const Json& additional) {
  // Names the event has already are passed over, so an event's own fields must be set before this
  // runs; a caller's "Source" cannot replace the real one.
  for (auto& [name, value] : additional.Members())
    if (!event.Has(name)) event.Set(name, value);
}

// Non-coin awards put the reward type where coins put the balance before the gain.
std::string TraceLine(const std::string& before, const std::string& amount, const std::string& source,
                      const std::string& subSource) {
  return source + " " + subSource + " :\n\t " + before + " + " + amount;
}

// The second tap of a quick finger was meant for the first purchase, so its button sells nothing until that has shown.
void Spent() { Button::RestHeard(0.4f); }

// Without a source the gain goes untracked. The label only names the balance fields, so potions
// are sent as type "Potions" but with "Previous Potion". The amount is the one asked for, even if
// Sum cut the balance at its upper limit.
void TrackPetGain(const std::string& type, const std::string& label, int previous, int current, int amount,
                  const std::string& source, const std::string& subSource) {
  if (source.empty()) return;
  Player::TrackNonCoinReward(source, subSource, type, std::to_string(amount),
                             Json::Object({{"Previous " + label, previous},
                                           {"Current " + label, current},
                                           {"Daily Challenge", App::Title().InDailyChallenge()}}));
}
}  // namespace

// Coins and gems start from the economy settings, so App::GetGameEcon() must be usable before a
// Player is made. Nothing is saved here; the first setter does that.
Player::Player()
    : uuid(DeviceIdPlugin::GetDeviceId()),
      createdAt(DeviceClock::UtcNow()),
      playerBucket(Random::Shared().Range(1, 11) > 5 ? "B" : "A"),
      credits(App::GetGameEcon().initialPlayerCoins),
      gems(App::GetGameEcon().initialPlayerGems),
      food(initialFood),
      potions(initialPotions) {}

// Sets and saves only: no listener is told and nothing is tracked. Changes that others must hear
// of go through AddCredits.
void Player::SetCredits(const Decimal& amount) {
  credits = std::max(Decimal(0), amount);
  SoftSave();
}

// The old balance is kept before SetCredits overwrites it, because the tracking needs both.
// Listeners of creditsAdded run on spending too, with a negative amount, and find the new balance
// in place. The amount is passed on unclamped: 10 coins and -30 leave 0, but -30 is reported.
void Player::AddCredits(const Decimal& amount, const std::string& source, const std::string& subSource,
                        const Json& externalParams) {
  Decimal previous = credits;
  SetCredits(credits + amount);
  creditsAdded.Run(amount);
  if (amount < 0) {
    Spent();
    // Spending uses up purchased coins first: of 50 purchased, spending 30 leaves 20, and spending
    // 80 leaves 0 rather than -30.
    properties.creditsPurchased = std::max(Decimal(0), properties.creditsPurchased + amount);
    properties.lastCoinSpent = DateTimeCheat::UtcNow();
    properties.Save();
  }

  // An amount of 0 means that the reward was something other than coins, so it is tracked as a
  // non-coin award.
  if (amount < 0)
    App::Title().TrackCreditsSpent(amount, source, previous, externalParams);
  else if (amount == 0)
    TrackNonCoinReward(source, subSource);
  else
    TrackFreeCoins(amount, previous, source, subSource, externalParams);
}

// Runs after the balance has changed, so credits is already the new balance and the old one has to
// be passed in.
void Player::TrackFreeCoins(const Decimal& amount, const Decimal& previous, const std::string& source,
                            const std::string& subSource, const Json& externalParams) {
  // Stands before the return below, so that listeners hear of purchased and untracked coins too.
  // The cast drops fractions.
  onCreditsGained(static_cast<int>(amount));
  // Rewards::RewardPlayerPurchase grants coins under "PurchasesHandler", which keeps bought coins
  // out of the "Free Coins" event.
  if (source == "PurchasesHandler" || source == "Not Tracked") return;
  const MetaGameBehavior& title = App::Title();
  Json event = Json::Object({{"Source", source}});
  if (!subSource.empty()) event.Set("Sub Source", subSource);
  event.Set("Amount Collected", amount);
  event.Set("Current Coins", credits);
  event.Set("Previous Balance", previous);
  event.Set("Current Lvl", title.GetLevelForTracking());
  event.Set("Current Lvl Name", title.GetLevelNameForTracking());
  if (title.DailyChallengeSupported()) event.Set("Daily Challenge", App::Title().InDailyChallenge());
  AddMissing(event, externalParams);
  Log::Info("Attempting to track free coins!\n" + PrettyPrint::PrintJson(event));
  App::Tracker().Track("Free Coins", event);
  if (CompanyDevices::Instance().CompanyDevice())
    freeCoinsTrace.push_back(TraceLine(previous.ToText(), amount.ToText(), source, subSource));
}

// Unlike the other setters this one does not clamp; AddStars passes a value that Sum has already
// limited. StarsChanged gets the new total, not the difference.
void Player::SetStars(int amount) {
  stars = amount;
  StarsChanged::Run(amount);
  SoftSave();
}

void Player::AddStars(int amount) {
  if (amount < 0) Spent();
  SetStars(Sum(stars, amount));
}

// Only spending is tracked here; a gain changes and saves the balance without an event.
void Player::AddGems(int amount, const std::string& source) {
  if (amount < 0) Spent();
  int previous = gems;
  gems = Sum(gems, amount);
  SoftSave();
  if (amount < 0) App::Title().TrackGemsSpent(amount, source, previous);
}

void Player::SetPetsFood(int amount) {
  food = std::max(0, amount);
  SoftSave();
}

void Player::SetPetsPotions(int amount) {
  potions = std::max(0, amount);
  SoftSave();
}

// A gain tells the pet listeners and is tracked if it has a source. A loss is tracked only when
// the caller passes the details in spent, which may be null; an amount of 0 just saves.
void Player::AddPetsFood(int amount, const std::string& source, const std::string& subSource, const FoodSpent* spent) {
  int previous = food;
  SetPetsFood(Sum(food, amount));
  if (amount > 0) {
    PetsGained::Run(amount, 0);
    TrackPetGain("Food", "Food", previous, food, amount, source, subSource);
  } else if (amount < 0 && spent) {
    App::Tracker().Track("Food Spent", Json::Object({{"Amount Spent", spent->amountSpent},
                                                     {"Pet Fed", spent->pet},
                                                     {"Previous Food", spent->previousFood},
                                                     {"Current Food", spent->currentFood}}));
  }
}

void Player::AddPetsPotions(int amount, const std::string& source, const std::string& subSource,
                            const PotionsSpent* spent) {
  int previous = potions;
  SetPetsPotions(Sum(potions, amount));
  if (amount > 0) {
    // PetsGained takes food first and potions second.
    PetsGained::Run(0, amount);
    TrackPetGain("Potions", "Potion", previous, potions, amount, source, subSource);
  } else if (amount < 0 && spent) {
    Json event =
        Json::Object({{"Amount Spent", spent->actualPayment}, {"Pet", spent->pet}, {"Level Up", spent->leveledUp}});
    // How many potions are still lacking makes sense only when the pet did not level up.
    if (!spent->leveledUp) event.Set("Potions Needed", spent->amountLackingToLevelUp);
    // The potions are already deducted at this point, so the earlier balance is found by adding
    // the payment back: 3 paid with 7 left gives 10.
    event.Set("Previous Potions", spent->actualPayment + potions);
    event.Set("Current Potions", potions);
    App::Tracker().Track("Potions Spent", event);
  }
}

// NonCoinRewarded runs while the event holds nothing but its source. Empty texts leave their
// fields out, and the caller's own parameters come last, so they only fill gaps.
void Player::TrackNonCoinReward(const std::string& source, const std::string& subSource, const std::string& rewardType,
                                const std::string& rewardAmount, const Json& additionalParams) {
  Json event = Json::Object({{"Source", source}});
  NonCoinRewarded::Run(source, event);
  if (!subSource.empty()) event.Set("Sub Source", subSource);
  if (!rewardAmount.empty()) event.Set("Amount", rewardAmount);
  if (!rewardType.empty()) event.Set("Type", rewardType);
  AddMissing(event, additionalParams);
  App::Tracker().Track("NonCoin Award", event);
  // This method is static, as TrackPetGain calls it without a player, so the trace has to be
  // reached through App::Player().
  if (CompanyDevices::Instance().CompanyDevice())
    App::Player().nonCoinsAwardTrace.push_back(TraceLine(rewardType, rewardAmount, source, subSource));
}

// Finds what a reward gave by comparing all balances before and after pay(), so pay() must change
// them before it returns. Going from 100 to 150 is noted as "50", a loss gets a minus sign, and
// unchanged balances are left out.
void Player::PayOnce(const std::string& reward, const std::function<void()>& pay) {
  std::map<std::string, Decimal> before;
  ForEachBalance([&](const char* name, const auto& balance) { before[name] = balance; });
  pay();
  Json gains = Json::Object();
  ForEachBalance([&](const char* name, const auto& balance) {
    if (balance != before[name]) gains.Set(name, (balance - before[name]).ToText());
  });
  // The payment is noted before the server is told. Without a server handler it is still noted,
  // and nothing is sent from here.
  NotePaid(reward, gains);
  if (ServerHandler* server = ServerHandler::Instance()) server->TellNews();
}
