#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "levels/LevelScene.h"
#include "menus/complete/LevelCompletePopup.h"

// The level of a title that has none of its own yet: its one button wins it.
class FirstLevel : public LevelScene {
 public:
  void GoOn(bool) override { App::Title().LoadScene(SceneType::Game, false); }

  static void Describe(Members<FirstLevel>& m) { m.handler("Win", &FirstLevel::Win); }

 private:
  void Win() {
    if (std::exchange(won, true)) return;
    Complete();
    LevelCompletePopup::Open();
  }

  bool won = false;
};
REGISTER(FirstLevel, Component);
