#pragma once

#include "economy/purchases/TrackerPurchasePoints.h"
#include "engine/interface/CanvasGroup.h"
#include "minigames/shell/MinigameProgress.h"
#include "minigames/shell/MinigamesCheckpointSlider.h"

// What every minigame derives from. The shell around it has ranks, prices, windows, the pause and the header; the game
// has only its puzzles:
//
//   class Echo : public MinigameScreen {
//     void Begin(int level) override { Show(puzzles.Next(level)); }
//     void Resume() override { Show(puzzles.Next(Level())); }
//     Routine Judge(bool right) {
//       if (right) {
//         Solved(0.5f);
//         co_return;
//       }
//       co_await Played(0.5f);
//       Failed();
//     }
//   };
//   REGISTER(Echo, MinigameScreen);
//
// `Begin`, `Next` and `Resume` come when nothing covers the game any more, so clocks may start at once.
class MinigameScreen : public Component {
 public:
  static MinigameScreen* Instance();
  bool IsCovered() const { return covered; }    // by the pause or another window
  int PuzzlesSolved() const { return solved; }  // in this visit

  // What another try brings, as the window that sells it shows and counts it.
  struct AnotherTry {
    std::string picture = "minigames/lamps/heart";
    std::string count;                                               // on the picture: "+3"
    bool isLives = false;                                            // and not just the same puzzle again
    TrackerPurchasePoints ifShort = TrackerPurchasePoints::Unknown;  // of coins
    static void Describe(Members<AnotherTry>& m);
  };
  AnotherTry anotherTry;

  static void Describe(Members<MinigameScreen>& m);

 protected:
  virtual void Begin(int level) = 0;              // a fresh run: the first, or after a restart
  virtual void Next(int level) { Begin(level); }  // the run goes on: override it where something lasts, such as hearts
  virtual void Resume() = 0;                      // another try was bought; same level
  virtual void Halt(bool /*on*/) {}               // on with the first pause or window, off when the last has gone
  virtual void Report(Json& /*session*/) {}       // its own entries of "Mini Game Session"

  // Called as soon as a puzzle is solved, so that whoever leaves during the cheer has won all the same. After so many
  // seconds of play `Next` follows: at once or, where this is true, after the window for a chest.
  bool Solved(float cheer = 0);
  void Failed();  // once the player has seen the verdict; `Resume` or `Begin` follows, if the player stays

  // Pays and counts it. False without the coins: then the store has opened.
  bool BuyHint(TrackerPurchasePoints ifShort);

  int Level() const;
  // For routines: so many seconds of play, which stands still while something covers the game. All of the game's
  // routines end before its next puzzle.
  Until Played(float seconds) const;

  // Whoever overrides these calls them too.
  void Start() override;
  void LateUpdate() override;

 private:
  enum class Step { None, Begin, Next, Resume };
  void Want(Step next) { step = next; }
  Routine Conclude(MinigameProgress::Reached reached, float cheer);
  void OnBack();
  void Pause();
  void Hide(bool hidden);
  void ShowState();

  Ref<MinigamesCheckpointSlider> header;
  Ref<CanvasGroup> play;    // all that a window may hide
  Ref<CanvasGroup> puzzle;  // what nobody shall study in a pause, while the clock rests; not every game has that
  Ref<Text> hintCostText;   // in games that sell hints
  Step step = Step::Begin;
  bool covered = false;
  double played = 0;
  int solved = 0;
};

// For developers' buttons: calls an operation of a minigame that is being played.
template <class Game, class... Values>
auto IfPlayed(void (Game::*change)(Values...), Values... values) {
  return [=] {
    if (auto* game = Objects::First<Game>()) (game->*change)(values...);
  };
}
