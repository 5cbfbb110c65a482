/*
 * Gives a block of the store its title and hides the whole block while nothing in it shows. Setup
 * is for a block that has just been made; HideIfEmpty reads the state of the items, so it has to
 * run after they have been refreshed.
 */
#include "economy/store/GameStoreCategory.h"

#include <algorithm>

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/Goods.h"
#include "engine/values/Format.h"
#include "ui/Localization.h"

void GameStoreCategory::Setup(StoreBlock block) {
  static const std::map<StoreBlock, const char*> kinds = {
      {StoreBlock::Coins, "credits"}, {StoreBlock::Food, "pets_food"}, {StoreBlock::Potions, "pets_potions"},
      {StoreBlock::Gems, "gems"},     {StoreBlock::Lives, "lives"},    {StoreBlock::Tickets, "tickets"}};
  // A block that is missing from the table, such as Bundles, gets no goods and therefore no title.
  auto known = kinds.find(block);
  const Goods* goods = known == kinds.end() ? nullptr : Goods::Find(known->second);
  bool shown = goods && App::Title().StoreNamesItsBlocks();
  title->object->SetActive(shown);
  if (shown) title->text = FormatText(App::Title().GetTitleFormat(), goods->name.Localized());
}

void GameStoreCategory::HideIfEmpty() {
  // Without children any_of is false, so a block that holds nothing is hidden too.
  object->SetActive(std::ranges::any_of(contents->Children(), [](SceneObject* item) { return item->IsActive(); }));
}

void GameStoreCategory::Describe(Members<GameStoreCategory>& m) {
  m.field("title", &GameStoreCategory::title).field("contents", &GameStoreCategory::contents);
}
REGISTER(GameStoreCategory, Component);
