#pragma once

#include "events/WGEventHandler.h"
#include "player/Synced.h"

// What both lightning events have in common. Now and then something in a level has to be done in time; whoever manages
// that often enough wins a prize.
class LightningHandler : public WGEventHandler {
 public:
  void Init(std::shared_ptr<GameEventV2> event) override;

  bool EventCompleted() const override { return IsRewarded() || Paid() == Run(); }
  std::string GetMainMenuButtonText() const override { return GetEventDisplayName() + " " + GetGameButtonText(); }
  std::string GetGameButtonText() const override;
  float GetProgress() const override { return Share(Completed(), Goal()); }
  bool TakesButtonPlace() const override { return secondsLeft > 0; }

  bool IsRewardReadyToCollect() const override { return !EventCompleted() && Completed() >= Goal(); }
  std::vector<EventPrize> GetPrizes() const override;
  void Pay(const std::function<void()>& pay) override;
  void OnPrizeCollected() override;

  // What is left of the time, with the second that is shown as 0; nothing while there is no lightning in the level. The
  // countdown there lets it pass while the player can play, and says when it stands still and runs on.
  float SecondsLeft() const { return secondsLeft; }
  int GetLightningCountDown() const { return static_cast<int>(std::ceil(secondsLeft)) - 1; }
  virtual float SecondsInAll() const = 0;
  virtual std::string GetTimeText() const = 0;
  void Pass(float seconds);
  virtual void Hold(bool held) = 0;
  void LeaveLevel();

 protected:
  static constexpr int longest = 3600;  // seconds, whatever the server says

  virtual int Completed() const = 0;
  virtual int Goal() const = 0;
  virtual bool IsRewarded() const = 0;
  virtual void SetRewarded() = 0;
  virtual Json Report() const = 0;  // for the server

  void CompareRewarded(const Json& told);
  void StartTime(float seconds) { secondsLeft = seconds; }
  void EndTime();

 private:
  Synced Paid() const { return Synced(EventType()); }  // the run whose coins the account has had last
  void SendReport() const;

  float secondsLeft = 0;
  bool corrected = false;
};
