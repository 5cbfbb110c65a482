#pragma once

#include <climits>
#include <set>
#include <string>

#include "core/singletons/MonoSingleton.h"
#include "economy/OwedCoins.h"

// Invites friends into the game, and thanks the player with coins once they have stayed. The game server knows who was
// invited by whom; the code of an invitation is the number by which it knows the player who sent it.
class WGInviteManager : public MonoSingleton<WGInviteManager> {
 public:
  static bool IsEnabled();
  static bool IsInvited();    // by somebody else
  static bool InviteSent();   // from the window, which ends all recommending
  static void SetInviteSent();
  static int InvitesSend();   // how many
  static const OwedCoins reward;  // for friends who have stayed

  // Whose invitation has brought the player; kept until the game server hears of it.
  static void SafeSaveAndSend(const std::string& code);

  // Each opens one of the phone's composers; tells false when there is no way to, for want of a connection.
  void SendEmail(Callback<bool> opened) { Send(&WGInviteManager::ComposeEmail, std::move(opened)); }
  void SendText(Callback<bool> opened) { Send(&WGInviteManager::ComposeText, std::move(opened)); }
  void ShareMore(Callback<bool> opened) { Send(&WGInviteManager::ComposeAnything, std::move(opened)); }
  static inline CallbackList<> onInviteSent;

  void Greet();  // the feature's turn among the windows that greet the player
  static bool IsRecommendPopupAvailable();
  static void ShowRecommendPopupWhenReady();

  static void Describe(Members<WGInviteManager>& m);

 private:
  using Composer = void (WGInviteManager::*)(const std::string& link);

  void InitMonoSingleton() override;
  void OnServerSync();
  void OnServerImportResponded();

  // Of those who were invited.
  void AskForInviter();
  void SaveAndSend(const std::string& code);
  void SendRecruit();

  // Of those who invite.
  void AskForProfile();
  void OnProfile(const Json& reply);
  void FindRewards(const Json& invites);
  void SaveCoinedFriends() const;
  void OfferReward();
  bool CanShowFTUX() const;
  void ShowFTUX();

  void Send(Composer composer, Callback<bool> opened);
  void FinishSending();
  void ComposeEmail(const std::string& link);
  void ComposeText(const std::string& link);
  void ComposeAnything(const std::string& link);

  static constexpr int unknown = INT_MIN;
  int memberId = unknown;
  std::string installCode, toldCode;  // whose invitation it was, and whose the server has judged
  std::set<int> coinedFriends;        // paid for
  std::vector<int> needCoinedFriends;
  bool hasSession = false;     // with the game server
  bool profileAsked = false;   // since the last synchronisation
  bool hasRequested = false;   // who has invited the player
  bool wasGreeted = false;     // so that rewards may be offered

  Composer waiting = nullptr;  // for the profile
  Callback<bool> onOpened;
};
