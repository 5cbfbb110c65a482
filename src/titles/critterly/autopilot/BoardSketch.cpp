#include "titles/critterly/autopilot/BoardSketch.h"

#include "core/Command.h"
#include "titles/critterly/board/CRVGameUIController.h"

namespace Critterly {
CRVLevelData SketchLevel(int number, const std::vector<std::string>& columns) {
  CRVLevelData level;
  level.level = number;
  for (const std::string& told : columns) {
    ColData column = *ColData::Parse(static_cast<int>(level.colData.size()), Json::Object());
    for (char sign : told) {
      const int top = column.Height() - 1;
      if (sign == 'P') column.initialPet = true;
      if (sign == '#') column.SetTileCrate(top, true);
      if (sign == '%') column.SetTileSpiderweb(top, true);
      if (sign == '*') column.SetTileBalloon(top, true);
      if (sign >= 'a' && sign <= 'z') column.AddTile(sign);
    }
    column.letters = column.letterData;
    column.maxHeight = column.Height();
    level.totalInitialPets += column.initialPet;
    level.colData.push_back(std::move(column));
  }
  return level;
}

namespace {
// "towers dogP cate" puts these columns on the board.
const Script::Command towers("towers", [](const Script::Words& words) {
  CRVGameUIController* board = CRVGameUIController::Instance();
  if (!board) throw Script::Failure("there is no board");
  board->Run().Begin(SketchLevel(App::Player().level, {words.begin() + 1, words.end()}), false);
  board->Run().SaveGame();
  board->Init();
  return Script::Frames(1);
});
}  // namespace
}  // namespace Critterly
