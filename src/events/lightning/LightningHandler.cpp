#include "events/lightning/LightningHandler.h"

#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "events/GameEventsManager.h"

void LightningHandler::Init(std::shared_ptr<GameEventV2> event) {
  WGEventHandler::Init(std::move(event));
  OnDataUpdated();
}

std::string LightningHandler::GetGameButtonText() const { return FormatText("{0}/{1}", Completed(), Goal()); }

std::vector<EventPrize> LightningHandler::GetPrizes() const {
  return {EventPrize::ReadFirst(Economy()["rew"], {EventPrize::Kind::Coins, 200})};
}

// A game of luck pays only later.
void LightningHandler::Pay(const std::function<void()>& pay) {
  GetPrizes().front().IsGame() ? pay() : Paid().Pay(Run(), pay);
}

void LightningHandler::OnPrizeCollected() {
  SetRewarded();
  UpdateProgress();
  SendReport();
}

void LightningHandler::SendReport() const { GameEventsManager::Instance()->PutUpdate(myEvent->id, Report()); }

// The prize may have been collected on another device. A no that is older than the prize is corrected, but only once:
// the answer to that may be the same no.
void LightningHandler::CompareRewarded(const Json& told) {
  std::string word = Strings::Lower(told.ToText());
  if (word == "true") SetRewarded();
  if (word == "false" && EventCompleted() && !std::exchange(corrected, true)) SendReport();
}

void LightningHandler::Pass(float seconds) {
  secondsLeft -= seconds;
  if (secondsLeft <= 0) EndTime();
}

void LightningHandler::EndTime() {
  secondsLeft = 0;
  Hold(true);  // nothing is kept of it
  UpdateProgress();
}

void LightningHandler::LeaveLevel() {
  if (secondsLeft > 0) Hold(true);
  secondsLeft = 0;
}
