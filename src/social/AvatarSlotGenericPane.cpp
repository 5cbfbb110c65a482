#include "social/AvatarSlotGenericPane.h"

#include "social/AvatarConfig.h"
#include "social/SocialManager.h"

void AvatarSlotGenericPane::Setup(int avatarId) { avatarImage->picture = AvatarConfig::GetAvatarSpriteByID(avatarId); }
void AvatarSlotGenericPane::SetupGuild(const Guild& guild) {
  avatarImage->picture = AvatarConfig::GetGuildSpriteByID(guild.avatarId);
}

void AvatarSlotGenericPane::Enabled() {
  if (alwaysMe) Setup(SocialManager::AvatarID());
}

void AvatarSlotGenericPane::Describe(Members<AvatarSlotGenericPane>& m) {
  m.field("avatarImage", &AvatarSlotGenericPane::avatarImage).field("alwaysMe", &AvatarSlotGenericPane::alwaysMe);
}
REGISTER(AvatarSlotGenericPane, Component);
