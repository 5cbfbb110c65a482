/*
 * Pays out the prize of a bonus game and later shows it flying to its counter. A game calls Grant
 * as soon as the prize is settled, which notes its kind and amount, and ShowCollected after its
 * own animation, which reads them. Without a prize granted before, ShowCollected just closes the
 * window. While the window is enabled, the back key is led to its buttons.
 */
#include "events/games/BonusGameWindow.h"

#include "core/app/App.h"
#include "core/config/CompanyDevices.h"
#include "economy/CurrencyController.h"
#include "events/WordGameEventsController.h"
#include "play/pears/GoldenPearsManager.h"
#include "player/Player.h"
#include "ui/backkey/DeviceKeypressManager.h"

namespace {
using Type = BonusGameWindow::AwardType;

std::map<BonusGameWindow::Game, Type> forced;

Decimal Balance(Type type) {
  const Player& player = App::Player();
  switch (type) {
    case Type::Coin:
      return player.Credits();
    case Type::GoldenCurrency:
      return player.Stars();
    case Type::PetPotion:
      return player.Potions();
    case Type::PetFood:
      return player.Food();
    case Type::None:
      break;
  }
  return 0;
}
}  // namespace

Type BonusGameWindow::ForcedAwardType(Game game) {
  // A game for which nothing was forced gets None, the value that operator[] puts in for a missing
  // key.
  return CompanyDevices::Instance().CompanyDevice() ? forced[game] : Type::None;
}
void BonusGameWindow::ForceAwardType(Game game, AwardType type) { forced[game] = type; }

void BonusGameWindow::SetOnClose(Action action) {
  // The action set before is kept and runs first, so several callers can each add their own.
  Action_OnClose = [before = std::exchange(Action_OnClose, {}), action] {
    before();
    action();
  };
}

void BonusGameWindow::Created() {
  WGWindow::Created();
  shared = false;  // each turn that was won is played
}

void BonusGameWindow::Enabled() {
  WGWindow::Enabled();
  SetOnClose([] {
    if (auto* events = WordGameEventsController::Instance()) events->OnBonusGameRewardGranted();
  });
  DeviceKeypressManager::AddBackAction({this, &BonusGameWindow::PressButton});
}

// The back key must not lose a turn, so it does what the button of the moment does.
void BonusGameWindow::PressButton() {
  DeviceKeypressManager::AddBackAction({this, &BonusGameWindow::PressButton});  // for the next press
  // Takes the first button that can be pressed; if there is none, the press does nothing and the
  // window stays.
  for (Button* button : object->GetAllBelow<Button>())
    if (button->interactable) return button->Click();
}

// The counters of other screens did not hear of the prize before, as they would have told it.
void BonusGameWindow::Disabled() {
  DeviceKeypressManager::RemoveBackAction({this, &BonusGameWindow::PressButton});
  if (won != AwardType::None) CurrencyController::HandleBalanceChanged();
  WGWindow::Disabled();
}

void BonusGameWindow::Grant(AwardType type, int amount, const std::string& game) {
  Player& player = App::Player();
  // An empty prize is neither noted nor reported, so OnRewarded is not called for it.
  if (type == AwardType::None || amount <= 0) return;
  won = type;
  wonAmount = amount;
  if (type == AwardType::Coin) player.AddCredits(amount, trackEventSource, game);
  if (type == AwardType::GoldenCurrency)
    GoldenPearsManager::AwardPear(amount, trackEventSource, {.ignoreSubscriptionBonus = true, .subSource = game});
  if (type == AwardType::PetPotion) player.AddPetsPotions(amount, trackEventSource, game);
  if (type == AwardType::PetFood) player.AddPetsFood(amount, trackEventSource, game);
  OnRewarded();
}

void BonusGameWindow::ShowCollected() {
  // The order has to be that of AwardType, since won is the index; None has no animation.
  CurrencyCollectAnimationInstantiator* anims[] = {nullptr, coinsAnim.get(), goldenCurrencyAnim.get(),
                                                   petPotionAnim.get(), petFoodAnim.get()};
  auto* anim = anims[static_cast<int>(won)];
  if (!anim) return CloseWindow();
  anim->onComplete = {this, &BonusGameWindow::CloseWindow};
  // The balance holds the amount already, so the counter starts that much lower: with 120 after a
  // prize of 20 it runs from 100 to 120.
  anim->Play(Balance(won) - wonAmount, Balance(won));
}

void BonusGameWindow::Describe(Members<BonusGameWindow>& m) {
  using W = BonusGameWindow;
  m.field("coinsAnim", &W::coinsAnim)
      .field("goldenCurrencyAnim", &W::goldenCurrencyAnim)
      .field("petPotionAnim", &W::petPotionAnim)
      .field("petFoodAnim", &W::petFoodAnim);
}
REGISTER(BonusGameWindow, WGWindow);
