#pragma once

#include <map>

#include "core/singletons/MonoSingletonSelfGenerating.h"
#include "titles/foilrush/sweepstakes/SweepstakesSDK.h"

// The player's play money, which only the service keeps: scratch cash, of which an entry is a cent, and the bank. What
// is shown here are the amounts of its last answers. After a call that came to nothing the next one begins a new
// session, as nobody knows what the service has heard.
class SweepstakesController : public MonoSingletonSelfGenerating<SweepstakesController> {
 public:
  const Decimal& Glintwells() const { return sparkValue; }   // the entries
  const Decimal& BankCash() const { return bankCashValue; }  // dollars
  int RateReward() const { return rateRewardValue; }         // entries for a rating
  bool IsReady() const { return inStep; }                    // the amounts are the service's
  bool HasAnswered() const { return hasAnswered; }           // before that they only look like nothing
  CallbackList<> onSparksChanged, onBankCashChanged;

  void Init(Action initializeCallback);

  // Spends so many entries on a card. Its prize, in dollars, is in the bank at the service from then on; the amount
  // here follows with OnCardScratched, or it would tell the prize.
  void Redeem(int num);
  CallbackList<Decimal> onRedeemResponse;
  CallbackList<> onRedeemFailed;
  void OnCardScratched();
  void RedeemHack(const Decimal& fakePrize);  // as if a card had won it

  // Rewards. The service hears of each exactly once: one that it may have missed is told again, after the next start
  // too.
  void VideoWatched(Callback<bool> granted) { Earn("VideoWatching", std::move(granted)); }
  void RateRewardMethod() { Earn("RateReward", {}); }
  void PerformHack() { Earn("QaHack", {}); }
  void Perform() { Earn("DemoEvent123", {}); }

  void Payout(const PayoutDetails& details, Callback<bool> confirmed);

 private:
  void Created() override;
  void BeInStep(Action then);
  void Earn(const std::string& event, Callback<bool> granted);
  void Tell(const std::string& event);
  void Settle(const std::string& event, bool granted);
  void TellAgain();
  void OnInitialize(const std::string& endpoint, const Json& payload);
  void OnRedeem(const Json& outcomes);
  void SetSparks();

  std::unique_ptr<SweepstakesSDK> sweepstakes;  // none without a valid key
  bool inStep = false, hasAnswered = false;
  Decimal sparkValue, bankCashValue;
  int rateRewardValue = 0;
  std::map<std::string, int> heard;                            // how often the service has been told of an event
  std::map<std::string, std::vector<Callback<bool>>> waiting;  // for its answer to one
};
