/*
 * Builds the catalogue of goods. Each Goods object puts a copy of itself into one shared, sorted
 * list while it is constructed, and All and Find read that list. The entries carry plain functions
 * that ask the player object for the balance or add to it, so callers need not know which kind
 * they handle.
 */
#include "economy/Goods.h"

#include "core/app/App.h"
#include "player/Player.h"

namespace {
// Being local, the list is made on first use, so it is ready whichever file's static objects are
// constructed first.
std::vector<Goods>& Entries() {
  static std::vector<Goods> all;  // filled while static objects are made
  return all;
}

int Whole(const Decimal& amount) { return static_cast<int>(amount); }

const Goods coins(
    "credits", Phrase{"coin_deals_upper", "COIN DEALS"}, "rewards/coin", [] { return App::Player().Credits(); },
    [](const Decimal& amount, const std::string& source) { App::Player().AddCredits(amount, source); });
const Goods pears(
    "golden_currency", Phrase{"golden_pears_upper", "GOLDEN PEARS"}, "rewards/pear",
    [] { return Decimal(App::Player().Stars()); },
    [](const Decimal& amount, const std::string&) { App::Player().AddStars(Whole(amount)); });
const Goods gems(
    "gems", Phrase{"gems_upper", "GEMS"}, "rewards/gem", [] { return Decimal(App::Player().Gems()); },
    [](const Decimal& amount, const std::string& source) { App::Player().AddGems(Whole(amount), source); });
const Goods food(
    "pets_food", Phrase{"food_upper", "FOOD"}, "pets/food", [] { return Decimal(App::Player().Food()); },
    [](const Decimal& amount, const std::string& source) { App::Player().AddPetsFood(Whole(amount), source); });
const Goods potions(
    "pets_potions", Phrase{"potions_upper", "POTIONS"}, "pets/potion", [] { return Decimal(App::Player().Potions()); },
    [](const Decimal& amount, const std::string& source) { App::Player().AddPetsPotions(Whole(amount), source); });
}  // namespace

Goods::Goods(std::string kind, Phrase name, std::string picture, Balance balance, Grant grant)
    : kind(std::move(kind)), name(name), picture(std::move(picture)), balance(balance), grant(grant) {
  // False sorts before true, so "credits" comes first and the rest follow by key, "gems" before
  // "golden_currency".
  auto place = [](const Goods& one) { return std::pair(one.kind != "credits", one.kind); };
  // Inserting at the upper bound keeps the list sorted at every step. An equal key lands behind
  // the earlier one, which Find then returns.
  Entries().insert(std::ranges::upper_bound(Entries(), place(*this), {}, place), *this);
}

const std::vector<Goods>& Goods::All() { return Entries(); }

// The pointer leads into the list itself, so constructing another Goods may invalidate it.
const Goods* Goods::Find(std::string_view kind) {
  auto found = std::ranges::find(Entries(), kind, &Goods::kind);
  return found == Entries().end() ? nullptr : &*found;
}
