#pragma once

#include "core/Hook.h"
#include "economy/counters/GridCoinCollectAnimationInstantiator.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/widgets/DailyBonusBox.h"
#include "ui/windows/WGWindow.h"

class WGInviteManager;

// By the player, who may be shown something else now.
struct InviteClosed : Hook<InviteClosed> {
  using Hook::Hook;
};

// Sends invitations, thanks for them, and later hands over the coins for friends who have stayed.
class WGInvite : public WGWindow {
 public:
  enum class WGInviteStatus { INVITE, SENT, COLLECT };
  void SetStatus(WGInviteStatus status);

  static void Describe(Members<WGInvite>& m);

 private:
  void Created() override;
  void Disabled() override;
  void Connect(const Ref<PaneNetworkedButton>& button, void (WGInviteManager::*send)(Callback<bool>));
  void SetSending(bool value);
  void OnComposer(bool opened);
  Routine ThankSoon();
  void Collect();

  WGInviteStatus status = WGInviteStatus::INVITE;
  Ref<SceneObject> letter;  // the paper of the first two; coins come on one with a ribbon
  Ref<SceneObject> inviteSection, sentSection, collectSection;
  Ref<PaneNetworkedButton> emailButton, textButton, moreButton;
  Ref<Text> eachReward, info, sentInfo, collectAmount;
  Ref<Button> collectButton;
  Ref<DailyBonusBox> box;
  Ref<GridCoinCollectAnimationInstantiator> coins;
};
