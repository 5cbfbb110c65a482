/*
 * Keeps the state of the letter tile in Store, one key for each field, and tells whether it
 * belongs to the level being played. SetLevel stamps level, mode and pack, and IsOfThisLevel
 * compares the same three. SetLevel changes only the object, so Save must follow for the stamp to
 * last.
 */
#include "collections/letters/AlphabetTileState.h"

#include "engine/storage/Store.h"
#include "levels/packs/CategoryPacksManager.h"

namespace {
std::string CurrentPack() {
  return PlayingLevel::InCategoryPack() ? std::to_string(CategoryPacksManager::CurrentPackId()) : "";
}
}  // namespace

AlphabetTileState AlphabetTileState::Load() {
  // Line and cell fall back to -1, since 0 is a valid place.
  return {.letter = Store::GetText("ab_curr_coll_ltr"),
          .line = Store::GetInt("ab_curr_lineword", -1),
          .cell = Store::GetInt("ab_curr_cell", -1),
          .level = Store::GetInt("ab_last_lvl"),
          .mode = static_cast<GameplayMode>(Store::GetInt("ab_last_gmode", 1)),
          .pack = Store::GetText("ab_last_gsubmode"),
          .rarity = Store::GetText("ab_last_rarity"),
          .collected = Store::GetText("ab_collected_last") == "True",
          .levelsLapsed = Store::GetInt("ab_lvls_lapsed")};
}

void AlphabetTileState::Save() const {
  Store::SetText("ab_curr_coll_ltr", letter);
  Store::SetInt("ab_curr_lineword", line);
  Store::SetInt("ab_curr_cell", cell);
  Store::SetInt("ab_last_lvl", level);
  Store::SetInt("ab_last_gmode", static_cast<int>(mode));
  Store::SetText("ab_last_gsubmode", pack);
  Store::SetText("ab_last_rarity", rarity);
  // Load compares with exactly "True", so the spelling must stay the same in both.
  Store::SetText("ab_collected_last", collected ? "True" : "False");
  Store::SetInt("ab_lvls_lapsed", levelsLapsed);
}

void AlphabetTileState::SetLevel() {
  level = PlayingLevel::GetCurrentPlayerLevelNumber();
  mode = PlayingLevel::CurrentGameplayMode();
  pack = CurrentPack();
}

bool AlphabetTileState::IsOfThisLevel() const {
  // The same level number in another mode or pack doesn't match.
  return mode == PlayingLevel::CurrentGameplayMode() && pack == CurrentPack() &&
         level == PlayingLevel::GetCurrentPlayerLevelNumber();
}
