#pragma once

#include "engine/interface/Image.h"
#include "engine/objects/Component.h"
#include "social/LeaguesManager.h"

// Somebody's picture: {"include": "ui/social/Avatar", "name": "Face", "size": [84, 84]}
class AvatarSlotGenericPane : public Component {
 public:
  void Setup(const Profile& profile) { Setup(profile.avatarId); }
  void Setup(int avatarId);
  void SetupGuild(const Guild& guild);

  static void Describe(Members<AvatarSlotGenericPane>& m);

 private:
  void Enabled() override;

  Ref<Image> avatarImage;
  bool alwaysMe = false;  // shows the player
};
