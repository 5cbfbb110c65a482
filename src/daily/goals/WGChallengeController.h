#pragma once

#include <map>

#include "core/singletons/MonoSingletonSelfGenerating.h"
#include "daily/goals/ChallengeTask.h"

// The goals: they count along while the player plays, and each one reached pays coins and then begins anew, a little
// larger.
class WGChallengeController : public MonoSingletonSelfGenerating<WGChallengeController> {
 public:
  static int UnlockLevel();  // below 0 there are no goals
  static bool FeatureEnabled();
  static int ChallengeReward();
  static int GetExtraChallengeReward(ChallengeType kind);  // what a pet adds

  // What the player does.
  void OnExtraWordFound() { GainProgress(ChallengeType::ExtraWords, 1); }
  void OnAnyHintUsed() { GainProgress(ChallengeType::UseAnyHint, 1); }
  void OnDailyChallengeComplete() { GainProgress(ChallengeType::DailyChallenge, 1); }
  void OnInviteSent() { CountWhileOpen(ChallengeType::FriendInvite); }
  void OnTweetSent() { CountWhileOpen(ChallengeType::TwitterPost); }

  const std::vector<ChallengeTask>& GetAllTasks();
  bool CheckChallengeAvailable(ChallengeType kind);  // invitations and posts count only on some days
  bool WillOpen(ChallengeType kind) const;           // now or one day
  bool TryCompleteChallenge(ChallengeType kind);     // pays; false, with nothing changed, when the goal isn't reached
  void CheckSceneLoading();                          // the time to tell of the goals
  CallbackList<bool, ChallengeType> onAnyChallengeProgress;  // true when it has just reached its target

  void HackReach(ChallengeType kind);  // for developers

  static void Describe(Members<WGChallengeController>& m);

 private:
  struct Requirement {
    int initial, increment, most;
    int openDays = -1, restDays = -1;  // of goals that come and go
    bool ComesAndGoes() const { return openDays >= 0 && restDays >= 0; }
  };

  void Created() override;
  void ParseKnobs();
  ChallengeTask* Find(ChallengeType kind);
  void GainProgress(ChallengeType kind, int amount);
  void CountWhileOpen(ChallengeType kind);
  void OnSecondaryCurrencyGained(int pears) { GainProgress(ChallengeType::CollectSecondaryCurrency, pears); }
  void ReadData();
  void StoreData();
  static bool MayShowFlyout();
  static void ShowFlyout(const ChallengeTask* progress);

  std::map<ChallengeType, Requirement> requirements;
  std::vector<ChallengeTask> taskList;
  std::string known;  // the player's record as it was last read or written here
};
