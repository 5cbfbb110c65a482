#include "core/Command.h"
#include "engine/input/Eyes.h"
#include "engine/input/Hands.h"
#include "levels/LevelScene.h"
#include "minigames/spelling/SpellingScreen.h"

using namespace Script;

namespace {
int WrongKey(const SpelledWord& word) {
  char right = word.Word()[word.NextPlace()];
  int free = SpelledWord::none;
  for (int key = 0; key < static_cast<int>(word.Tray().size()); key++) {
    if (word.IsUsed(key)) continue;
    free = key;
    if (word.Tray()[key] != right) break;
  }
  return free;
}

// "spell CAT": taps the word's letters in a level that has them lying about, and sends it.
Work SpellInLevel(const std::string& word) {
  auto begin = Patiently(
      [word] {
        LevelScene* level = LevelScene::Instance();
        return level && level->Swipe(word);
      },
      [word] { return word + " can't be spelled"; });
  return [begin, begun = false]() mutable { return (begun = begun || begin()) && !Hands::Busy(); };
}

// "spell": taps the letters of the word that a minigame asks for. "spell wrong" fills the row with others, "spell 2"
// taps only so many.
const Command spell("spell", [](const Words& words) -> Work {
  if (words.size() > 1 && words[1][0] >= 'A' && words[1][0] <= 'Z') return SpellInLevel(words[1]);
  bool right = words.size() < 2 || words[1] != "wrong";
  int letters = words.size() > 1 && right ? std::stoi(words[1]) : 100;
  // Each tap may change which letters can be taken next.
  auto next = [=] {
    SpellingScreen* game = Objects::First<SpellingScreen>();
    const SpelledWord* word = game && !game->IsCovered() && !game->IsJudged() ? game->Puzzle() : nullptr;
    const int key = !word ? SpelledWord::none : right ? word->NextKey() : WrongKey(*word);
    auto point = key == SpelledWord::none ? std::nullopt : Eyes::TapPoint(game->Key(key)->object);
    if (point) Hands::Tap(*point);
    return point.has_value();
  };
  auto begin = Patiently(next, [] { return "there is no word to be spelled"; });
  return [=, begun = false, left = letters - 1]() mutable {
    if (!begun && !(begun = begin())) return false;
    if (Hands::Busy()) return false;
    return left-- <= 0 || !next();
  };
});
}  // namespace
