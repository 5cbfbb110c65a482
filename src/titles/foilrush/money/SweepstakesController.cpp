/*
 * Keeps the last amounts the service told and passes every wish of the game on to it. Redeem, Earn
 * and Payout all go through BeInStep, which first begins a session when inStep is false; an answer
 * that makes no sense clears inStep again. A reward is remembered in the Store as the count the
 * service should reach, and is forgotten only when that count is confirmed. Entries and bank are
 * copied at different moments, so that the bank does not give a prize away.
 */
#include "titles/foilrush/money/SweepstakesController.h"

#include <optional>

#include "core/app/App.h"
#include "device/DeviceIdPlugin.h"
#include "engine/storage/Store.h"
#include "titles/foilrush/sweepstakes/SweepstakesConfig.h"

namespace {
// How often the service will have been told of the event once it has heard of the reward that is due: 0 for none, below
// 0 while nobody knows.
std::string DueKey(const std::string& event) { return "frx_due_" + event; }

// Adds up the cash outcomes only. An object without cash gives 0, which is a lost card, while
// nothing at all is returned for an answer that cannot be believed, so that the caller can tell
// the two apart.
std::optional<Decimal> Prize(const Json& outcomes) {
  if (!outcomes.IsObject()) return {};
  Decimal total;
  for (auto& [name, outcome] : outcomes.Members()) {
    if (outcome["type"] != "cash") continue;
    double value = outcome["value"].AsDouble(-1);
    // Written as a negated range so that a NaN is refused too.
    if (!(value >= 0 && value < 1e6)) return {};
    total += Decimal(value).Round(2);
  }
  return total;
}
}  // namespace

void SweepstakesController::Created() {
  object->Survive();
  SweepstakesConfig config = SweepstakesConfig::Read();
  if (config.serverUrl.empty()) config.serverUrl = App::ApiRequester().ServerURL();
  Guard([&] {
    sweepstakes = std::make_unique<SweepstakesSDK>(config.serverUrl, DeviceIdPlugin::GetClientVersion(), config.apiKey,
                                                   config.apiSecret, config.campaignId);
  });
}

void SweepstakesController::Init(Action initializeCallback) {
  // The callback runs even so. inStep stays false, and whoever waits takes the path of failure
  // instead of waiting forever.
  if (!sweepstakes) return initializeCallback();
  sweepstakes->Initialize({this, [=, this](const std::string& endpoint, const Json& payload) {
                             OnInitialize(endpoint, payload);
                             initializeCallback();
                           }});
}

void SweepstakesController::OnInitialize(const std::string& endpoint, const Json& payload) {
  inStep = endpoint == "initialize" && sweepstakes->Initialized();
  if (!inStep) return;
  hasAnswered = true;
  for (const Json& map : payload["event_maps"].Items()) {
    std::string name = map["name"].AsText();
    heard[name] = map["count"].AsInt();
    if (name == "RateReward") rateRewardValue = map["entries"].AsInt();
  }
  SetSparks();
  OnCardScratched();
  // Comes last because Earn and Tell compare with the counts in heard, and need inStep to be set.
  TellAgain();
}

// Runs the action whether or not the session came about, so each action has to check inStep for
// itself.
void SweepstakesController::BeInStep(Action then) { inStep ? then() : Init(std::move(then)); }

void SweepstakesController::SetSparks() {
  sparkValue = sweepstakes->Entries();
  onSparksChanged.Run();
}

void SweepstakesController::OnCardScratched() {
  if (sweepstakes) bankCashValue = sweepstakes->Balance();
  onBankCashChanged.Run();
}

void SweepstakesController::Redeem(int num) {
  BeInStep({this, [=, this] {
              if (!inStep) return onRedeemFailed.Run();
              sweepstakes->Redeem(
                  num, {this, [this](const std::string&, const Json& payload) { OnRedeem(payload["outcomes"]); }});
            }});
}

void SweepstakesController::OnRedeem(const Json& outcomes) {
  std::optional<Decimal> prize = Prize(outcomes);
  // An unreadable prize leaves open what the service has booked, so the next call starts a new
  // session.
  inStep = prize.has_value();
  if (!prize) return onRedeemFailed.Run();
  // The entries are brought up to date before the listeners hear of the prize. The bank is left
  // alone until OnCardScratched.
  SetSparks();
  onRedeemResponse.Run(*prize);
}

void SweepstakesController::RedeemHack(const Decimal& fakePrize) { onRedeemResponse.Run(fakePrize); }

void SweepstakesController::Earn(const std::string& event, Callback<bool> granted) {
  std::string due = DueKey(event);
  // With 3 tellings heard the target is 4. A target that is already stored stays, so a retry asks
  // for the same reward and not for a further one. An event without a known count gets -1, which
  // Tell replaces.
  if (!Store::GetInt(due)) Store::SetInt(due, heard.contains(event) ? heard[event] + 1 : -1);
  auto& callers = waiting[event];
  callers.push_back(std::move(granted));
  if (callers.size() > 1) return;  // the service is being told: twice would bring the reward twice
  BeInStep({this, [=, this] { Tell(event); }});
}

void SweepstakesController::Tell(const std::string& event) {
  if (!inStep) return Settle(event, false);
  std::string due = DueKey(event);
  // A session has begun by now, so an event that is still unknown counts as 0 and its target
  // becomes 1.
  if (Store::GetInt(due) < 0) Store::SetInt(due, heard[event] + 1);
  // If the target is 4 and only the answer got lost, the new session reports 4, and the reward is
  // granted without telling the service again.
  if (heard[event] >= Store::GetInt(due)) return Settle(event, true);
  sweepstakes->Perform(event, Json::Array(), {this, [=, this](const std::string&, const Json& payload) {
                                                // On failure the target stays in the Store, and the
                                                // next attempt compares it with fresh counts.
                                                inStep = payload["success"].AsBool();
                                                if (inStep) {
                                                  heard[event] = payload["count"].AsInt();
                                                  SetSparks();
                                                }
                                                Settle(event, inStep);
                                              }});
}

void SweepstakesController::Settle(const std::string& event, bool granted) {
  if (granted) Store::Delete(DueKey(event));
  // The list is emptied before anyone is called, so a caller may earn the same event again and
  // will start a new telling.
  for (auto& caller : std::exchange(waiting[event], {})) caller(granted);
}

// Whoever waits for the videos' reward asks for it again by itself.
void SweepstakesController::TellAgain() {
  if (Store::GetInt(DueKey("RateReward"))) RateRewardMethod();
}

void SweepstakesController::Payout(const PayoutDetails& details, Callback<bool> confirmed) {
  BeInStep({this, [=, this] {
              if (!inStep) return confirmed(false);
              // The bank's cash has been moved already, and only the answer got lost.
              if (details.email.empty() && bankCashValue == 0) return confirmed(true);
              sweepstakes->Payout(details, {this, [=, this](const std::string& endpoint, const Json& payload) {
                                              // Anything but a payout answer with a serial counts
                                              // as unconfirmed, and the next call reads the
                                              // balance anew in a new session.
                                              inStep = endpoint == "payout" && payload.Has("serial");
                                              if (inStep) {
                                                SetSparks();
                                                OnCardScratched();
                                              }
                                              confirmed(inStep);
                                            }});
            }});
}

REGISTER(SweepstakesController, Component);
