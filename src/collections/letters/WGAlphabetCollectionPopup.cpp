/*
 * Shows the current letter collection and pays for it when all its words are full. ShowPages fills
 * the main page from Alphabet2Manager, and ShowInfo switches between that page and the
 * explanation. Collect pays, then closes for a pet or runs Celebrate for coins, which ends in
 * ShowPages again.
 */
#include "collections/letters/WGAlphabetCollectionPopup.h"

#include "collections/letters/Alphabet2Manager.h"
#include "core/app/App.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"

void WGAlphabetCollectionPopup::SetupWithInfo() {
  // Start sets the page too, so the flag keeps it from going back to the main page if it runs
  // later.
  startInfo = true;
  ShowInfo(true);
}

void WGAlphabetCollectionPopup::Start() {
  ShowPages();
  ShowInfo(startInfo);
}

void WGAlphabetCollectionPopup::ShowInfo(bool shown) {
  infoPage->SetActive(shown);
  mainPage->SetActive(!shown);
}

void WGAlphabetCollectionPopup::ShowPages() {
  auto* manager = Alphabet2Manager::Instance();
  bool complete = manager->IsCurrentCollectionComplete(), pet = Alphabet2Manager::IsRewardingPet();
  wordRegion->Setup();
  collectButton->object->SetActive(complete);
  // Collect switches the button off, so it has to be ready again for the next collection.
  collectButton->interactable = true;
  boxGroup->SetActive(!complete);
  auto letters = static_cast<int>(Alphabet2Manager::GetCurrentCollectionBox().size());
  progressSlider->target = Alphabet2Manager::tilesPerCollectionBox;
  progressSlider->SetCurrent(static_cast<float>(letters));
  sliderLabel->text = FormatText("{0}/{1}", letters, Alphabet2Manager::tilesPerCollectionBox);
  coinRewardGroup->SetActive(!pet);
  petRewardGroup->SetActive(pet);
  rewardAmount->text = FormatNumber(Alphabet2Manager::GetCurrentRewardAmount(), App::GetGameEcon().numberFormatInt);
}

void WGAlphabetCollectionPopup::Collect() {
  auto* manager = Alphabet2Manager::Instance();
  if (!manager->IsCurrentCollectionComplete()) return;
  // Off before paying, so that a second tap can't ask for the reward again.
  collectButton->interactable = false;
  // Reward kind and balance are read before paying, since the payment changes the balance and may
  // bring on the next collection.
  bool isPet = Alphabet2Manager::IsRewardingPet();
  Decimal before = CurrencyController::GetBalance();
  manager->PayForCollection();
  isPet ? CloseWindow() : void(Celebrate(before));
}

// The next collection shows when the coins have arrived.
Routine WGAlphabetCollectionPopup::Celebrate(Decimal before) {
  coinRain->Play();
  // Set before Play; until it runs, the page keeps showing the collection just paid for.
  coinsAnim->onComplete = {this, &WGAlphabetCollectionPopup::ShowPages};
  co_await Seconds{1};
  coinsAnim->Play(before, CurrencyController::GetBalance());
}

void WGAlphabetCollectionPopup::Describe(Members<WGAlphabetCollectionPopup>& m) {
  using W = WGAlphabetCollectionPopup;
  m.field("mainPage", &W::mainPage)
      .field("infoPage", &W::infoPage)
      .field("wordRegion", &W::wordRegion)
      .field("boxGroup", &W::boxGroup)
      .field("coinRewardGroup", &W::coinRewardGroup)
      .field("petRewardGroup", &W::petRewardGroup)
      .field("progressSlider", &W::progressSlider)
      .field("sliderLabel", &W::sliderLabel)
      .field("rewardAmount", &W::rewardAmount)
      .field("collectButton", &W::collectButton)
      .field("coinRain", &W::coinRain)
      .field("coinsAnim", &W::coinsAnim)
      .handler("ShowInfo", &W::ShowInfo)
      .handler("Collect", &W::Collect);
}
REGISTER(WGAlphabetCollectionPopup, WGWindow);
