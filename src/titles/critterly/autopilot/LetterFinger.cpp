/*
 * Finds the tiles that spell a word and plays them by tapping the screen. Find matches each letter
 * against the free tiles of the current run, and Spell turns the tiles into screen points, taps
 * them in order and then taps the submit button.
 */
#include "titles/critterly/autopilot/LetterFinger.h"

#include "engine/input/Eyes.h"
#include "engine/input/Hands.h"
#include "engine/interface/Canvas.h"
#include "engine/values/Strings.h"
#include "titles/critterly/board/CRVGameUIController.h"

namespace Critterly {
bool LetterFinger::Spell(const std::vector<TileAt>& tiles) {
  const CRVGameUIController* board = CRVGameUIController::Instance();
  if (!board || board->IsBusy() || Hands::Busy() || tiles.empty()) return false;
  // All points are worked out before the first tap, so a tile that can't be reached ends the call
  // with nothing touched.
  std::vector<Vec2> points;
  for (TileAt tile : tiles) {
    auto point = Eyes::TapPoint(board->TileAtPlace(tile)->object);
    if (!point) return false;
    points.push_back(*point);
  }
  // The button is there as soon as the last letter is chosen.
  const SceneObject* button = board->SubmitButton()->object;
  points.push_back(Canvas::CameraOf(button)->WorldToScreen(button->transform.Position()).xy());
  for (Vec2 point : points) Hands::Tap(point);
  return true;
}

std::vector<TileAt> LetterFinger::Find(const std::string& word) {
  const CRVLevelRun& run = CRVLevelRun::Current();
  std::vector<TileAt> tiles;
  for (char letter : Strings::Upper(word)) {
    // No growth means that no unused tile has this letter. A word with a double letter therefore
    // needs two tiles.
    const size_t before = tiles.size();
    for (TileAt tile : run.FreeTiles())
      if (run.Word({tile})[0] == letter && std::ranges::count(tiles, tile) == 0) {
        tiles.push_back(tile);
        break;
      }
    if (tiles.size() == before) return {};
  }
  return tiles;
}
}  // namespace Critterly
