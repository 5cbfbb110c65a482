#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/motion/Particles.h"
#include "engine/physics/Physics.h"
#include "minigames/snakeblock/SnakeTrack.h"

// What stands on the track: a crate, an apple, a sign.
class SnakeBlockBlock : public Component {
 public:
  SnakeGridSpaceType myType = SnakeGridSpaceType::blank;  // a sign of the first row is one like all others

  int row = 0;

  void SetupFromData(const SnakeTrack& track, int row, int column);

  bool IsWord() const { return IsRightWord() || myType == SnakeGridSpaceType::wordBlockadeInvalid; }
  bool IsRightWord() const { return myType == SnakeGridSpaceType::wordBlockadeValid; }
  bool StopsSideways() const {
    return myType == SnakeGridSpaceType::obstacle || myType == SnakeGridSpaceType::wordBlockadeInvalid;
  }
  bool StopsHead() const { return IsWord() || myType == SnakeGridSpaceType::obstacle; }

  const std::string& Word() const { return *wordText->text; }
  void SetWord(std::string word) { wordText->text = std::move(word); }
  void Shake();
  void Leave();  // it holds nobody up any more

  static void Describe(Members<SnakeBlockBlock>& m);

 private:
  Ref<Collider> body;
  Ref<CanvasGroup> look;
  Ref<Text> wordText;
  Ref<Image> stall;
  Ref<SceneObject> ftuxLight;
  Ref<Particles> burst;
};
