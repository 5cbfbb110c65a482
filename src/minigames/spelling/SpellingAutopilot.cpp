#include "minigames/shell/MinigameAutopilot.h"
#include "minigames/spelling/SpellingScreen.h"

// Knows the word, and taps what is left of it once letters that don't belong there have gone back.
class SpellingAutopilot : public MinigameAutopilot {
  void RunAction() override {
    SpellingScreen* game = Objects::First<SpellingScreen>();
    if (!game->Puzzle() || game->IsJudged()) return;
    if (int wrong = game->Puzzle()->WrongPlace(); wrong != SpelledWord::none) game->OnTileDeselected(wrong);
    for (SpelledWord word = *game->Puzzle(); !word.IsFull(); word.Take(word.NextKey())) Tap(game->Key(word.NextKey()));
  }
};
REGISTER(SpellingAutopilot, MinigameAutopilot);
