/*
 * Reads prizes from JSON, describes them for the screen and pays them out. One table ties each
 * kind that can be read to its key, its picture and, for games, the window class; Read, Picture
 * and Give go by it. Amounts are credited directly, whereas a game hands source and callback to
 * its window.
 */
#include "events/EventPrize.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "engine/values/Strings.h"
#include "events/games/BonusGameWindow.h"
#include "play/pears/GoldenPearsManager.h"
#include "player/Player.h"
#include "ui/Localization.h"

namespace {
struct Look {
  EventPrize::Kind kind;
  const char* key;
  const char* picture;
  const char* window = nullptr;  // in which the game is played
};
// The order counts: Read takes the first row that fits, so {"potions": 3, "coins": 50} gives 50
// coins. The first row also stands in for a kind without a row, such as None.
constexpr Look looks[] = {
    {EventPrize::Kind::Coins, "coins", "rewards/coin"},
    {EventPrize::Kind::GoldenCurrency, "golden", "rewards/pear"},
    {EventPrize::Kind::BonusSlots, "bonus_spin", "events/prizes/slots", "BonusGameSlotMachinePopup"},
    {EventPrize::Kind::BonusWheel, "bonus_wheel", "events/prizes/wheel", "BonusGameWheelPopup"},
    {EventPrize::Kind::Potions, "potions", "pets/potion"},
};
const Look& Of(EventPrize::Kind kind) {
  auto look = std::ranges::find(looks, kind, &Look::kind);
  return look == std::end(looks) ? looks[0] : *look;
}
}  // namespace

EventPrize EventPrize::Read(const Json& object, const EventPrize& fallback) {
  for (const Look& look : looks) {
    bool exists = !look.window || ClassInfo::Find(look.window);
    int amount = 0;
    // ToText lets 50 and "50" read alike. An absent key gives "", which does not parse, so the
    // next row is tried.
    if (exists && Strings::Parse(object[look.key].ToText(), amount) && amount > 0) return {look.kind, amount};
  }
  return fallback;
}

EventPrize EventPrize::ReadFirst(const Json& object, const EventPrize& fallback) {
  for (const auto& [key, amount] : object.Members()) {
    // One member at a time goes through Read, under its tidied key, so the object's order decides
    // and not the table's.
    EventPrize prize = Read(Json::Object({{Strings::Lower(Strings::Trim(key)), amount}}), {});
    if (prize.kind == Kind::Coins || prize.IsGame()) return prize;
  }
  return fallback;
}

std::string EventPrize::Picture() const { return Of(kind).picture; }

std::string EventPrize::Words() const {
  if (kind == Kind::BonusWheel) return Localization::Localize("bonus_wheel_upper", "BONUS WHEEL");
  if (kind == Kind::BonusSlots) return Localization::Localize("bonus_spin_upper", "BONUS SPIN");
  return std::to_string(amount) + (canGrow ? "+" : "");
}

void EventPrize::Give(const std::vector<EventPrize>& prizes, const std::string& source, const Action& onGiven) {
  if (auto won = std::ranges::find_if(prizes, &EventPrize::IsGame); won != prizes.end()) {
    auto* game = dynamic_cast<BonusGameWindow*>(App::Title().ShowPaneMonolith(Of(won->kind).window, true));
    // Without the window onGiven does not run, so the prize stays owed.
    if (!game) return;
    game->trackEventSource = source;
    game->OnRewarded = onGiven;
    return;
  }
  onGiven();  // all of this is saved together, at the end of the frame
  for (const EventPrize& won : prizes) {
    if (won.kind == Kind::Coins) CurrencyController::CreditBalance(won.amount, source);
    if (won.kind == Kind::GoldenCurrency)
      GoldenPearsManager::AwardPear(won.amount, source, {.ignoreSubscriptionBonus = true});
    if (won.kind == Kind::Potions) App::Player().AddPetsPotions(won.amount, source);
  }
}
