#include "economy/store/GameStoreCategory.h"

#include <algorithm>

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "ui/Localization.h"

void GameStoreCategory::Setup(StoreBlock block) {
  static const std::map<StoreBlock, Phrase> titles = {{StoreBlock::Coins, Phrase{"coin_deals_upper", "COIN DEALS"}},
                                                      {StoreBlock::Food, Phrase{"food_upper", "FOOD"}},
                                                      {StoreBlock::Potions, Phrase{"potions_upper", "POTIONS"}},
                                                      {StoreBlock::Gems, Phrase{"gems_upper", "GEMS"}}};
  auto known = titles.find(block);
  bool shown = known != titles.end() && App::Title().StoreNamesItsBlocks();
  title->object->SetActive(shown);
  if (shown) title->text = FormatText(App::Title().GetTitleFormat(), known->second.Localized());
}

void GameStoreCategory::HideIfEmpty() {
  object->SetActive(std::ranges::any_of(contents->Children(), [](SceneObject* item) { return item->IsActive(); }));
}

void GameStoreCategory::Describe(Members<GameStoreCategory>& m) {
  m.field("title", &GameStoreCategory::title).field("contents", &GameStoreCategory::contents);
}
REGISTER(GameStoreCategory, Component);
