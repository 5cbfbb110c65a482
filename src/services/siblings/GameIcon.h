#pragma once

#include "engine/interface/Image.h"

// The icon of another of the studio's games. It comes from the content server once, and then from the device; until it
// is there a sign takes its place.
class GameIcon : public Component {
 public:
  void Load(const std::string& asset);  // the file's name, as the game server tells it
  static void Describe(Members<GameIcon>& m);

 private:
  void OnArrived(const std::string& fileName, const Picture& picture);

  Ref<RawImage> icon;
  Ref<SceneObject> sign;
  std::string wanted;
};
