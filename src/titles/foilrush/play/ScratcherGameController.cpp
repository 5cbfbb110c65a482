/*
 * Takes a card from purchase to removal, with currentMode as the sign that one is in play.
 * EnterGameplay lays out the card and asks for the prize; OnRedeem deals it and opens the scene,
 * while OnRedeemFailed takes the card away. After the last cell FinishScratching hands over to the
 * button, which ends in ExitGameplay.
 */
#include "titles/foilrush/play/ScratcherGameController.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/objects/Templates.h"
#include "engine/values/EnumNames.h"
#include "titles/foilrush/money/SweepstakesController.h"

void ScratcherGameController::InitMonoSingleton() {
  SweepstakesController::Instance()->onRedeemResponse.Add(this, &ScratcherGameController::OnRedeem);
  SweepstakesController::Instance()->onRedeemFailed.Add(this, &ScratcherGameController::OnRedeemFailed);
}

int ScratcherGameController::CardCost(ScratcherGameType type) {
  // The types cost 1, 2, 3 times the base price: at 100 entries the third costs 300. A negative
  // base counts as 0, which EnterGameplay refuses.
  return (static_cast<int>(type) + 1) * std::max(0, App::GetGameEcon().frxStandardEntryCost);
}

bool ScratcherGameController::EnterGameplay(ScratcherGameType chosenMode) {
  int cost = CardCost(chosenMode);
  if (currentMode || cost <= 0 || SweepstakesController::Instance()->Glintwells() < cost) return false;
  shouldShowPostgameReview = isOpen = false;
  SceneObject* card = Templates::Load("Prefabs/Cards/" + std::string(EnumNames::Of(chosenMode)));
  // The card must exist before Redeem is called, as the answer may come within that call and is
  // ignored without a card. For the same reason true means only that the prize was asked for; a
  // failure is told through onFailed.
  currentMode = card->Instantiate(scratchCardDisplayObj.get())->Get<ScratcherGameMode>();
  SweepstakesController::Instance()->Redeem(cost);
  return true;
}

void ScratcherGameController::OnRedeem(Decimal result) {
  if (!currentMode) return Log::Info("There is no card that could win");
  // Rounded, not cut off, so that no cent is lost on the way to int.
  int cents = static_cast<int>((result * 100).Round());
  currentMode->Init(cents);
  scratchButton->SetCollectText(result);
  scratchButton->SetUpForScratching();
  // Entries and cents compare directly, as an entry is a cent: 2.50 dollars on a card for 200 is a
  // gain.
  shouldShowPostgameReview = cents > CardCost(currentMode->Type());
  // A further prize for the same card deals it anew without loading the scene again.
  if (!std::exchange(isOpen, true)) App::Title().LoadScene(SceneType::Game, false);
}

void ScratcherGameController::OnRedeemFailed() {
  if (!currentMode) return;
  RemoveCard();
  onFailed.Run();
}

void ScratcherGameController::FinishScratching() {
  scratchButton->SetUpForCollect();
  scratchButton->DisplayCollectText();
}

void ScratcherGameController::ExitGameplay() {
  if (!currentMode) return;
  // Removed before the listeners run, so they find the place free for another card.
  RemoveCard();
  collected.Run();
  App::Title().LoadScene(SceneType::Lobby, false);
}

void ScratcherGameController::RemoveCard() {
  currentMode->object->Destroy();
  currentMode = nullptr;
}

void ScratcherGameController::Describe(Members<ScratcherGameController>& m) {
  m.field("scratchCardDisplayObj", &ScratcherGameController::scratchCardDisplayObj)
      .field("scratchButton", &ScratcherGameController::scratchButton);
}
REGISTER(ScratcherGameController, Component);
