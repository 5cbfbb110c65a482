#pragma once

#include <deque>

#include "minigames/snakeblock/SnakeBlockBlock.h"

// Sets up the track's rows as the snake comes near, one a frame, and clears away those that it has left behind.
class SnakeBlockLevelStreamer : public Component {
 public:
  static constexpr float spriteWidth = 1.5f;  // of a column; a row is 1 high
  static float ColumnPlace(int column) { return (static_cast<float>(column) - 1.5f) * spriteWidth; }

  void Spawnlevel(const SnakeTrack& track);                 // from its beginning
  void Follow(const SnakeTrack& track, float snakeHeight);  // every frame
  void OpenRow(const SnakeBlockBlock& block);               // all that stands beside it goes too
  void HideAvoidText();

  static void Describe(Members<SnakeBlockLevelStreamer>& m);

 private:
  static constexpr int ahead = 12, behind = 8;  // more than the longest screen shows
  void SpawnNext(const SnakeTrack& track);
  SceneObject* TemplateOf(SnakeGridSpaceType kind) const;

  struct Spawned {
    int row;
    Ref<SceneObject> holder;
  };
  std::deque<Spawned> rows;
  int nextRow = 0;

  std::vector<Ref<SceneObject>> blockerObjects;
  Ref<SceneObject> wordSign, foodObject, finishLinePart, ftuxMessageBlank;
  Ref<SceneObject> avoidText;
};
