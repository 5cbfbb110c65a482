/*
 * Turns the time spent leaning on something into lost lives and, on a sign, lost letters.
 */
#include "minigames/snakeblock/SnakeLives.h"

#include "economy/Knob.h"
#include "engine/values/Strings.h"

float SnakeLives::LiveDeductionInterval(const Json& knobs) {
  constexpr float usual = 0.33f;
  float told = 0;
  KnobValue::Parse((knobs.Has("econ") ? knobs["econ"] : knobs)["ctt"], told);
  return told > 0 ? told : usual;
}

SnakeLives::Contact SnakeLives::Lean(float seconds, float interval, std::string* word) {
  removeTailProgress += seconds;
  // After LetGo the progress is infinite, so the first step of a new contact exceeds a finite
  // interval and costs a life at once.
  if (removeTailProgress < interval || left == 0) return {};
  removeTailProgress = 0;
  left--;
  used++;
  Contact contact{.lost = true, .failed = left == 0};
  // A run that ends here doesn't get through as well: the last letter stays.
  size_t letters = word ? Strings::Length(*word) : 0;
  // With lives left, a word of one letter becomes empty and lets the snake pass; on the last life
  // it keeps that letter.
  if (letters > (contact.failed ? 1 : 0)) *word = Strings::Cut(*word, 0, letters - 1);
  contact.passed = word && word->empty();
  return contact;
}
