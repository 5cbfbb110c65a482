#include "titles/critterly/play/WordPicker.h"

#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "titles/critterly/levels/CRVWordList.h"

namespace Critterly {
namespace {
struct Choice {
  std::vector<TileAt> tiles;
  float worth = 0;
};

// What the board would be worth without these tiles: pets near the ground, and none below a balloon that flies.
float Worth(const CRVGameMode& game, const std::vector<TileAt>& tiles, bool seesBalloons) {
  CRVLevelData level = game.currentLeveldata;
  TurnStep cleared = CRVGameMode::ClearWord(level, tiles);
  float worth = 0.5f * static_cast<float>(cleared.freed.size() + cleared.tiles.size() - tiles.size());
  for (const ColData& column : level.colData) {
    if (!column.initialPet) continue;
    worth += column.letterData.empty() ? 100 : 20 / static_cast<float>(column.Height());
  }
  if (!seesBalloons) return worth;
  for (TileAt balloon : CRVGameMode::LooseBalloons(level))
    if (level.colData[static_cast<size_t>(balloon.column)].initialPet) worth -= 1000;
  return worth;
}

// Of tiles with the same letter, the one that helps most.
Choice Spell(const CRVGameMode& game, const std::vector<TileAt>& free, std::string_view word, bool seesBalloons) {
  Choice choice;
  const std::string letters = game.Word(free);
  for (char letter : word) {
    std::vector<TileAt> alike;
    for (size_t i = 0; i < free.size(); i++)
      if (letters[i] == letter && std::ranges::count(choice.tiles, free[i]) == 0) alike.push_back(free[i]);
    choice.tiles.push_back(alike.front());
    if (alike.size() == 1) continue;
    std::optional<float> most;
    TileAt best = alike.front();
    for (TileAt tile : alike) {
      choice.tiles.back() = tile;
      const float worth = Worth(game, choice.tiles, seesBalloons);
      if (most && worth <= *most) continue;
      most = worth;
      best = tile;
    }
    choice.tiles.back() = best;
  }
  choice.worth = Worth(game, choice.tiles, seesBalloons);
  return choice;
}
}  // namespace

// The 5,000 most spoken words up to five letters, and 8,000 up to six.
const WordPicker::Habits WordPicker::hurried{{350, 920, 1100}, 4, 4}, WordPicker::careful{{450, 1270, 1670, 1760}, 8};

WordPicker::WordPicker(const Habits& habits) : habits(habits) {
  for (size_t i = 0; i < habits.known.size(); i++) {
    const auto& common = CRVWordList::Words().common.OfLength(CRVWordList::shortest + static_cast<int>(i));
    for (size_t word = 0; word < std::min(habits.known[i], common.size()); word++) words.Add(common[word]);
  }
}

std::optional<std::vector<TileAt>> WordPicker::Choose(const CRVGameMode& game) {
  std::vector<std::string> seen =
      words.Spelled(Strings::Upper(game.FreeLetters()), CRVWordList::shortest, CRVWordList::longest);
  Random::Shared().Shuffle(seen);
  if (std::ssize(seen) > habits.compares) seen.resize(static_cast<size_t>(habits.compares));

  const bool seesBalloons = habits.forgetsBalloons == 0 || ++turns % habits.forgetsBalloons != 0;
  const std::vector<TileAt> free = game.FreeTiles();
  std::optional<Choice> best;
  for (const std::string& word : seen)
    if (Choice choice = Spell(game, free, word, seesBalloons); !best || choice.worth > best->worth)
      best = std::move(choice);
  if (!best) return {};
  return std::move(best->tiles);
}
}  // namespace Critterly
