#pragma once

#include "engine/interface/Image.h"
#include "engine/objects/Component.h"

// Somebody's picture: {"include": "ui/social/Avatar", "name": "Face", "size": [84, 84]}
class AvatarSlotGenericPane : public Component {
 public:
  void Setup(int avatarId, const std::string& socialId = {});  // whose photo takes the avatar's place, if any

  static void Describe(Members<AvatarSlotGenericPane>& m);

 private:
  Ref<Image> avatarImage;
};
