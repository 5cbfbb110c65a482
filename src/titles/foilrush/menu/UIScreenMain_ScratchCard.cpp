/*
 * Lets the player turn through the cards and starts the one in the middle if the scratch cash
 * covers its price. Changes of the money refresh the sums and the play button, and ChooseFirstCard
 * runs again when the money is known or OnKnobsRead arrives. The flag canLoadCard is the gate for
 * playing: OnShowing closes it, Settle opens it shortly after, and OnPlay closes it again until
 * the screen is next shown. A card that fails leads back through Initialize and OnShowing.
 */
#include "titles/foilrush/menu/UIScreenMain_ScratchCard.h"

#include "audio/WGMusicController.h"
#include "audio/WGSoundController.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "net/NetworkConnectivityPinger.h"
#include "net/ServerHandler.h"
#include "services/requests/WGReviewManager.h"
#include "titles/foilrush/money/ScratchcardUIController.h"
#include "titles/foilrush/play/ScratcherGameController.h"
#include "titles/foilrush/windows/FRXMessagePopup.h"
#include "titles/foilrush/windows/VideoReward.h"
#include "ui/Localization.h"
#include "ui/backkey/DeviceKeypressManager.h"

void UIScreenMain_ScratchCard::Created() {
  settingsTab->clicked.Add({this, [this] { OpenWindow("FRXSettingsPopup", true); }});
  leftArrowButton->clicked.Add({this, [this] { Turn(-1); }});
  rightArrowButton->clicked.Add({this, [this] { Turn(1); }});
  disabledPlayTooltipButton->onConnectionClick = {this, &UIScreenMain_ScratchCard::ShowTooltip};
  for (auto* button : {&freeCashButton, &cashPlusButton})
    (*button)->onConnectionClick = {this, [this](bool connected) { OpenWindow("FRXVideoAdsPopup", connected); }};
  cashOutButton->onConnectionClick = {this, [this](bool connected) { OpenWindow("FRXCashOutPopup", connected); }};
  playButton->onConnectionClick = {this, &UIScreenMain_ScratchCard::OnPlay};

  SweepstakesController* money = SweepstakesController::Instance();
  money->onSparksChanged.Add(this, &UIScreenMain_ScratchCard::UpdateCashValues);
  money->onBankCashChanged.Add(this, &UIScreenMain_ScratchCard::UpdateCashValues);
  // The controller has to sit on the same object as this screen.
  object->Get<ScratcherGameController>()->onFailed.Add(this, &UIScreenMain_ScratchCard::OnPlayFailed);
  // These names, like "Settle" below, are tied to their methods in Describe; one that changes here
  // has to change there, too.
  NotificationCenter::AddObserver(this, "OnKnobsRead");
  NotificationCenter::AddObserver(this, "OnNetworkConnectivityResponse");
}

void UIScreenMain_ScratchCard::ShowTable() {
  choice->object->SetActive(false);
  table->SetActive(true);
}

void UIScreenMain_ScratchCard::Hide() {
  choice->object->SetActive(false);
  table->SetActive(false);
  DeviceKeypressManager::RemoveBackAction({this, &UIScreenMain_ScratchCard::GoBack});
}

// Out of the game, unless a window is open. A card on the table has to be played.
void UIScreenMain_ScratchCard::GoBack() {
  // Put in again before anything else, so that the next press comes here, too, whether or not this
  // one quits.
  DeviceKeypressManager::AddBackAction({this, &UIScreenMain_ScratchCard::GoBack});
  // The flag is also down while the screen settles, so a press within that moment does nothing.
  if (canLoadCard && DeviceKeypressManager::IsSceneAtRest()) App::Quit();
}

void UIScreenMain_ScratchCard::Initialize() {
  SweepstakesController::Instance()->Init({this, &UIScreenMain_ScratchCard::OnInitialized});
}

void UIScreenMain_ScratchCard::OnInitialized() {
  // The mark depends on whether there was an answer, the rest on whether the money is ready: an
  // answer alone does not yet choose a card.
  offline->SetActive(!SweepstakesController::Instance()->HasAnswered());
  if (!SweepstakesController::Instance()->IsReady()) return;
  ChooseFirstCard();
  VideoReward::ClaimIfDue();
}

// What could not be asked for before can be now.
void UIScreenMain_ScratchCard::OnNetworkConnectivityResponse() {
  if (!NetworkConnectivityPinger::Connected()) return;
  // A first card that costs nothing means that the prices are not known yet.
  if (Price(0) <= 0) ServerHandler::Instance()->RequestDataFlush();
  // The flag keeps a connection that returns during a payment from starting this anew.
  if (!SweepstakesController::Instance()->IsReady() && canLoadCard) Initialize();
}

void UIScreenMain_ScratchCard::OnShowing() {
  table->SetActive(false);
  choice->object->SetActive(true);
  // Taken out first, because the screen can be shown twice with no Hide between, as after a card
  // that failed; the action would otherwise be added twice.
  DeviceKeypressManager::RemoveBackAction({this, &UIScreenMain_ScratchCard::GoBack});
  DeviceKeypressManager::AddBackAction({this, &UIScreenMain_ScratchCard::GoBack});
  WGMusicController::Play(MusicType::Menu);
  choice->interactable = true;
  // Until Settle runs, a change of the money cannot switch play on, since CheckCanAffordCard asks
  // for this flag. hasScratched stays, which keeps the last kind on offer.
  canLoadCard = hasTurned = false;
  EnablePlay(false);
  UpdateCashValues();
  CallLater("Settle", 0.2f);
  // TakeReview stands first, so it is called at each showing, even when no review can be asked
  // for.
  if (ScratcherGameController::Instance()->TakeReview() && WGReviewManager::CheckAvailable())
    App::Title().ShowPaneMonolith("WGReviewPopup", false);
}

void UIScreenMain_ScratchCard::Settle() {
  canLoadCard = true;
  ChooseFirstCard();
}

// Costs come in cents and are compared in dollars: 300 becomes 3.
Decimal UIScreenMain_ScratchCard::Price(int card) const {
  return Decimal(ScratcherGameController::CardCost(static_cast<ScratcherGameType>(card))) / 100;
}

// The dearest one that the player can pay.
void UIScreenMain_ScratchCard::ChooseFirstCard() {
  if (!hasScratched && !hasTurned) {
    currentCardNumber = static_cast<int>(cardPictures.size()) - 1;
    // With prices of 1 to 5 dollars and 3.50 in hand, this passes 5 and 4 and stops at 3, which is
    // number 2. With less than 1 dollar it ends at number 0, though that cannot be paid either.
    // Prices still unknown are 0 and leave the last card chosen until the next call.
    while (currentCardNumber > 0 && Price(currentCardNumber) > ScratchcardUIController::ScratchCash())
      currentCardNumber--;
  }
  // Needed even when the choice stands, for the price or the money may be new.
  UpdateCard();
}

// There is no check of the range here: only the arrows call this, and UpdateCard hides the one
// that would lead past either end.
void UIScreenMain_ScratchCard::Turn(int by) {
  currentCardNumber += by;
  hasTurned = true;
  WGSoundController::Play("Switch");
  UpdateCard();
}

void UIScreenMain_ScratchCard::UpdateCard() {
  auto show = [this](Image& image, int card) {
    bool exists = card >= 0 && card < static_cast<int>(cardPictures.size());
    image.object->SetActive(exists);
    if (exists) image.picture = cardPictures[static_cast<size_t>(card)];
  };
  show(*currentCardDisplay, currentCardNumber);
  show(*leftCard, currentCardNumber - 1);
  show(*rightCard, currentCardNumber + 1);
  // An arrow is there only if a card lies on its side.
  leftArrowButton->object->SetActive(leftCard->object->IsActive());
  rightArrowButton->object->SetActive(rightCard->object->IsActive());
  const Decimal price = Price(currentCardNumber);
  playButtonCostText->text = price > 0 ? ScratchcardUIController::Write(price) : "–";  // the service names it, too
  CheckCanAffordCard();
}

// The button is checked as well, since the same card may have come within reach or gone out of it.
void UIScreenMain_ScratchCard::UpdateCashValues() {
  realCashDisplay->DisplayBankValue();
  scratchCashDisplay->DisplayBankValue();
  CheckCanAffordCard();
}

void UIScreenMain_ScratchCard::CheckCanAffordCard() {
  Decimal price = Price(currentCardNumber);
  // Without the test for 0, an unknown price would count as one that any sum can pay.
  EnablePlay(canLoadCard && price > 0 && price <= ScratchcardUIController::ScratchCash());
}

void UIScreenMain_ScratchCard::EnablePlay(bool enabled) {
  playButton->interactable = enabled;
  // Takes the place of the play button while that is off, so that a press still gets an
  // explanation.
  disabledPlayTooltipButton->object->SetActive(!enabled);
}

void UIScreenMain_ScratchCard::OnPlay(bool connected) {
  // A press that still arrives after the first one must not pay for a second card.
  if (!canLoadCard) return;
  if (!connected) {
    CheckCanAffordCard();
    return void(App::Title().ShowPaneMonolith("FRXMessagePopup", true));
  }
  // Cleared before EnterGameplay, because a change of the sums in the meantime would otherwise
  // switch play on again through CheckCanAffordCard.
  canLoadCard = false;
  EnablePlay(false);
  bool entered = ScratcherGameController::Instance()->EnterGameplay(static_cast<ScratcherGameType>(currentCardNumber));
  // Showing the screen anew also opens the gate again, by way of Settle.
  if (!entered) return OnShowing();
  // From here on ChooseFirstCard leaves the number alone.
  hasScratched = true;
  // The choice stays in sight until ShowTable but takes no more presses; OnShowing gives them
  // back.
  choice->interactable = false;
}

void UIScreenMain_ScratchCard::OnPlayFailed() {
  // If the window does not come up, the money is still asked for again below.
  if (auto* message = App::Title().ShowPaneMonolith<FRXMessagePopup>(true))
    message->SetupMessage(
        Localization::Localize("frx_sorry", "Sorry"),
        Localization::Localize("frx_no_card",
                               "You couldn't get this card. Nothing is lost: your money has been counted again."));
  Initialize();
  OnShowing();
}

void UIScreenMain_ScratchCard::OpenWindow(const std::string& name, bool connected) {
  // Without a connection the name does not matter, as the message takes the window's place;
  // ShowTooltip therefore passes an empty one.
  App::Title().ShowPaneMonolith(connected ? name : "FRXMessagePopup", !connected);
}

// Why no card can be played now: there is no connection, or too little money. What is not known yet is on its way.
void UIScreenMain_ScratchCard::ShowTooltip(bool connected) {
  if (!connected) return OpenWindow("", false);
  // Asking for the idle state keeps repeated presses from triggering the tooltip while it is still
  // up.
  if (canLoadCard && SweepstakesController::Instance()->IsReady() &&
      scratchCashTooltip->State() == "ScratchCashTooltipIdle")
    scratchCashTooltip->Trigger("ShowScratchCashTooltip");
}

void UIScreenMain_ScratchCard::Describe(Members<UIScreenMain_ScratchCard>& m) {
  using S = UIScreenMain_ScratchCard;
  m.field("choice", &S::choice)
      .field("table", &S::table)
      .field("realCashDisplay", &S::realCashDisplay)
      .field("scratchCashDisplay", &S::scratchCashDisplay)
      .field("offline", &S::offline)
      .field("cashPlusButton", &S::cashPlusButton)
      .field("freeCashButton", &S::freeCashButton)
      .field("cashOutButton", &S::cashOutButton)
      .field("playButton", &S::playButton)
      .field("settingsTab", &S::settingsTab)
      .field("disabledPlayTooltipButton", &S::disabledPlayTooltipButton)
      .field("leftArrowButton", &S::leftArrowButton)
      .field("rightArrowButton", &S::rightArrowButton)
      .field("playButtonCostText", &S::playButtonCostText)
      .field("scratchCashTooltip", &S::scratchCashTooltip)
      .field("currentCardDisplay", &S::currentCardDisplay)
      .field("leftCard", &S::leftCard)
      .field("rightCard", &S::rightCard)
      .field("cardPictures", &S::cardPictures)
      .handler("Settle", &S::Settle)
      .handler("OnKnobsRead", &S::ChooseFirstCard)
      .handler("OnNetworkConnectivityResponse", &S::OnNetworkConnectivityResponse);
}
REGISTER(UIScreenMain_ScratchCard, Component);
