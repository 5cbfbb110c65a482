/*
 * Shows the current picture of a puzzle event under a grid of covers, and takes the covers off the
 * pieces the player has found. Start() looks up the handler, remembers which picture it is showing
 * and starts Uncover(), while progress notifications bring ShowPuzzle() back in case the picture
 * comes late.
 */
#include "core/NotificationCenter.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "events/WordGameEventsController.h"
#include "events/puzzle/PuzzleCollectionHandler.h"
#include "ui/lists/Repeated.h"
#include "ui/windows/WGWindow.h"

// An event's window with the picture, as far as the player has it. What is new in it is uncovered before their eyes.
class WGPuzzleProgressPopup : public WGWindow {
 public:
  static void Describe(Members<WGPuzzleProgressPopup>& m) {
    using P = WGPuzzleProgressPopup;
    m.field("puzzleImage", &P::puzzleImage)
        .field("covers", &P::covers)
        .handler("OnGameEventHandlerProgress", &P::ShowPuzzle);
  }

 private:
  void Start() override {
    event = WordGameEventsController::Find<PuzzleCollectionHandler>();
    if (!event) return CloseWindow();
    name = event->CurrentPuzzleName();
    ShowPuzzle();
    NotificationCenter::AddObserver(this, "OnGameEventHandlerProgress");
    Uncover();
  }

  // Until it has come, the game's own picture hangs there.
  void ShowPuzzle() {
    // Once the event has moved on to another picture, later notifications leave the one on show
    // alone.
    if (!event || event->CurrentPuzzleName() != name) return;
    if (Picture picture = event->CurrentPuzzle()) puzzleImage->Show(picture);
  }

  Routine Uncover() {
    constexpr int side = 4;
    // A copy from before SeeNewPuzzlePieces(), so both loops work on the same squares.
    const std::string squares = event->CurrentPuzzleProgress();
    event->SeeNewPuzzlePieces();
    covers.Show(squares.size());
    for (size_t i = 0; i < squares.size(); i++) {
      // Anchors count from the bottom, squares from the top. Square 5 has left 0.25 and top 0.75,
      // and spans (0.25, 0.5) to (0.5, 0.75).
      float left = float(i % side) / side, top = 1 - float(i / side) / side;
      covers[i].transform().SetAnchors({left, top - 1.f / side}, {left + 1.f / side, top});
      covers[i].object->SetActive(squares[i] != PuzzleCollectionHandler::seen);
    }
    co_await Seconds{0.5f};
    for (size_t i = 0; i < squares.size(); i++) {
      if (squares[i] != PuzzleCollectionHandler::found) continue;
      ScaleTo(&covers[i], 1.25f, 0.6f);
      FadeTo(Ref<Graphic>(&covers[i]), 0, 0.6f);
      co_await Seconds{0.15f};
    }
  }

  Ref<RawImage> puzzleImage;
  Repeated<Image> covers;  // row by row
  Ref<PuzzleCollectionHandler> event;
  std::string name;
};
REGISTER(WGPuzzleProgressPopup, WGWindow);
