#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/values/DateTime.h"

class DebugPage;
class WGDailyBonusPopup;

// What the daily bonus shows.
enum class DailyBonusUIState {
  DEFAULT,         // a box may be opened
  PICK_ANOTHER,    // one more for a video
  EXTRA_REWARD,    // the video was watched
  FORCE_CONTINUE,  // there is no video
  FTUX_SHOW,       // like DEFAULT, and like what follows it, for players who see all this for the first time
  FTUX_REWARD
};

struct DailyBonusRevealedRewardInfo {
  int revealedReward = 0;  // which box
  int revealedRewardAmount = 0;
};

// Coins for those who come back every day, hidden in one of some boxes.
class WGDailyBonusManager : public MonoSingleton<WGDailyBonusManager> {
 public:
  static bool IsAvailable();     // the player has come far enough
  static bool CheckAvailable();  // to be collected, or not shown yet in this run
  static void Greet();           // where a box may be opened

  bool IsReadyToCollect() const;
  bool HasBox() const;  // free, or owed for a video
  DateTime NextBonus() const { return GetLastCollectTime().AddDays(1); }
  static bool IsReadyToShowRewardedVideo();

  // The window's side. A box that was opened stays so until a further one may be.
  void UpdateUIState();
  int GetReward() const;
  void Collect(int amount, const std::string& source);
  void ShowVideo(bool connected);  // for another box
  void AfterClose();               // an offer may follow, some levels later
  void ShowOffer();
  DailyBonusUIState bonusUIstate = DailyBonusUIState::DEFAULT;
  std::optional<DailyBonusRevealedRewardInfo> revealedRewardInfo;
  Ref<WGDailyBonusPopup> bonusPopup;

 private:
  void InitMonoSingleton() override;
  static DateTime GetLastCollectTime();
  static void SetLastCollectTime(const DateTime& time);
  void ShowDailyBonusPopup();
  DailyBonusUIState StateAfterPick() const;
  void OnVideoWatched();

  bool hasSeenThisSession = false;
  bool justCollectedReward = false;  // since the window opened
  bool owesOffer = false;
  static const DebugPage page;
};
