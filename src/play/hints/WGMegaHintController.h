#pragma once

#include "core/singletons/MonoSingleton.h"
#include "play/board/LineWord.h"

// The mega hint: several letters at once, spread over the open words. All of them are won before the first is seen.
class WGMegaHintController : public MonoSingleton<WGMegaHintController> {
 public:
  // A free one is a lesson: all but the letters that it shows lies in the dark.
  void OnMegaHintPressed(bool freeHint);

  static void Describe(Members<WGMegaHintController>& m);

 private:
  struct Letter {
    Ref<LineWord> row;
    Ref<Cell> cell;
  };
  std::vector<Letter> ChooseLetters() const;
  void Count(bool free);
  Routine Present(std::vector<Letter> letters, bool lesson);
  Routine FlyIn(Cell& cell);

  int numMegaHints = 5;
  float timePerAnim = 0.1f, timePerSecondary = 0.1f;  // of a letter's flight, and of its landing
  Ref<SceneObject> ray;                               // to copy; shines behind the letters of a lesson
};
