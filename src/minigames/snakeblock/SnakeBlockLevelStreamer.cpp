/*
 * Keeps a window of the track's rows in the scene around the snake. nextRow counts up through the
 * data, and the deque holds the spawned rows in rising order, so the oldest are at its front.
 * Spawnlevel starts the window over, and Follow shifts it with the snake's height. As nextRow
 * waits where the data ends, rows appended later are picked up without further ado.
 */
#include "minigames/snakeblock/SnakeBlockLevelStreamer.h"

#include "engine/objects/SceneObject.h"
#include "engine/values/AnyOf.h"

void SnakeBlockLevelStreamer::Spawnlevel(const SnakeTrack& track) {
  object->DestroyChildren();
  rows.clear();
  nextRow = 0;
  for (int i = 0; i < ahead; i++) SpawnNext(track);
}

void SnakeBlockLevelStreamer::Follow(const SnakeTrack& track, float snakeHeight) {
  // A row's index is also its height. At height 10 the window reaches from row 2 to row 21.
  if (static_cast<float>(nextRow) < snakeHeight + ahead) SpawnNext(track);
  while (!rows.empty() && static_cast<float>(rows.front().row) < snakeHeight - behind) {
    rows.front().holder->Destroy();
    rows.pop_front();
  }
}

void SnakeBlockLevelStreamer::SpawnNext(const SnakeTrack& track) {
  if (nextRow >= std::ssize(track.LevelData())) return;
  const int row = nextRow++;
  SceneObject* holder = SceneObject::Create("Row" + std::to_string(row), object);
  holder->SetSiblingIndex(0);  // behind those that are nearer
  holder->transform.SetPosition({0, static_cast<float>(row)});
  rows.push_back({row, holder});
  for (int column = 0; column < SnakeTrack::columns; column++) {
    SceneObject* original = TemplateOf(track.LevelData()[static_cast<size_t>(row)].cells[static_cast<size_t>(column)]);
    if (!original) continue;
    SceneObject* thing = original->Instantiate(holder, true);
    thing->transform.SetPosition({ColumnPlace(column), static_cast<float>(row)});
    thing->Get<SnakeBlockBlock>()->SetupFromData(track, row, column);
    // Remembered for HideAvoidText, which does nothing as long as no message cell has been
    // spawned.
    if (original == ftuxMessageBlank) avoidText = thing;
  }
}

SceneObject* SnakeBlockLevelStreamer::TemplateOf(SnakeGridSpaceType kind) const {
  using Kind = SnakeGridSpaceType;
  switch (kind) {
    case Kind::blank:
      return nullptr;
    case Kind::obstacle:
      return AnyOf(blockerObjects).get();
    case Kind::foodSpace:
      return foodObject.get();
    case Kind::finishLine:
      return finishLinePart.get();
    case Kind::blankFtuxMessage:
      return ftuxMessageBlank.get();
    // The four kinds of sign share one template; SetupFromData tells them apart afterwards.
    default:
      return wordSign.get();
  }
}

void SnakeBlockLevelStreamer::OpenRow(const SnakeBlockBlock& block) {
  // The parent is the holder of the whole row, so this reaches the block itself and its
  // neighbours. Those that have already left ignore the call.
  for (auto* each : block.object->Parent()->GetAllBelow<SnakeBlockBlock>()) each->Leave();
}

void SnakeBlockLevelStreamer::HideAvoidText() {
  if (avoidText) avoidText->SetActive(false);
}

void SnakeBlockLevelStreamer::Describe(Members<SnakeBlockLevelStreamer>& m) {
  using S = SnakeBlockLevelStreamer;
  m.field("blockerObjects", &S::blockerObjects)
      .field("wordSign", &S::wordSign)
      .field("foodObject", &S::foodObject)
      .field("finishLinePart", &S::finishLinePart)
      .field("ftuxMessageBlank", &S::ftuxMessageBlank);
}
REGISTER(SnakeBlockLevelStreamer, Component);
