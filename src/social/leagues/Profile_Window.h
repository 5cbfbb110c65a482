#pragma once

#include "engine/controls/Button.h"
#include "iq/WordIQMilestoneDisplay.h"
#include "social/accounts/AvatarSlotGenericPane.h"
#include "social/leagues/LeaguesUIRows.h"
#include "social/leagues/LeaguesWindowManager.h"

// Who somebody is: face, name, how well they play and for which club. The player's own can be changed here, and leaders
// decide about their members. Others may add to it: the part "Actions" stacks what it holds.
class Profile_Window : public LeaguesWindow {
 public:
  static void ShowMember(int membershipId, Action back = {});  // to where the player came from

  static void Describe(Members<Profile_Window>& m);

 private:
  void Created() override;
  void Show();
  void ShowClub(const Profile& profile);
  void ShowActions(const Profile& profile);
  const Profile* Shown() const;

  void EditAvatar();
  void EditName();
  void ShowWordIQ();
  void ShowGuild();
  void AnswerRequest(bool accepted);
  void Accept() { AnswerRequest(true); }
  void Reject() { AnswerRequest(false); }
  void Kick();
  void Appoint(bool coLeader);
  void Promote() { Appoint(true); }
  void Demote() { Appoint(false); }
  Routine Tell(std::string text);

  int member = -1;
  Ref<AvatarSlotGenericPane> avatarSlot;
  Ref<Text> playerName, playerLevel, wordIQPoints, pears, currencyName, clubName, clubRank, flyoutText;
  Ref<Image> clubEmblem;
  Ref<WordIQMilestoneDisplay> milestone;
  Ref<SceneObject> wordIQ, club, noClub, flyout;
  Ref<SceneObject> accounts;  // only for their owner
  Ref<SceneObject> editAvatar, editName, accept, reject, kick, promote, demote;
};
