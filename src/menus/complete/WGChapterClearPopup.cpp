#include "menus/complete/WGChapterClearPopup.h"

#include "audio/WGSoundController.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/time/Timer.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "engine/drawing/Colors.h"
#include "engine/input/Keys.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "events/WordGameEventsController.h"
#include "menus/complete/LevelCompletePopup.h"
#include "offers/WGSubscriptionManager.h"
#include "packs/CategoryPacksManager.h"
#include "ui/Localization.h"

namespace {
std::string Amount(const Decimal& coins) { return FormatNumber(coins, App::GetGameEcon().numberFormatInt); }
}  // namespace

void WGChapterClearPopup::Enabled() {
  NotificationCenter::AddObserver(this, "OnChapterCompletePurchase");
  WGSubscriptionManager::purchaseResult.Add(this, &WGChapterClearPopup::OnPurchaseResult);
}

void WGChapterClearPopup::Disabled() {
  WGSubscriptionManager::purchaseResult.Remove(this, &WGChapterClearPopup::OnPurchaseResult);
}

void WGChapterClearPopup::Setup(bool shouldBeShowing, bool showRewards) {
  rewardsAvailable = shouldBeShowing && showRewards;
  object->SetActive(shouldBeShowing);
  if (shouldBeShowing) title->text = Localization::Localize("chapter_complete", "Chapter complete!");
  collectButtonCanvasGroup->object->SetActive(rewardsAvailable);
  normalRewardCanvasGroup->object->SetActive(rewardsAvailable);
  if (!rewardsAvailable) return;
  for (auto& button : collectButtons) button->clicked.Add(this, &WGChapterClearPopup::OnCollectClicked);
  SetupRewards();
  Keys::Select(collectButtons.front()->object);
  if (night) TurnToNight();
}

void WGChapterClearPopup::TurnToNight() {
  night->object->SetActive(true);
  night->object->SetSiblingIndex(0);
  for (auto& sheet : paper) sheet->SetEnabled(false);
  for (auto& text : onNight) text->color = *Colors::Find(*text->color == *Colors::Find("ink") ? "moon" : "lilac");
}

void WGChapterClearPopup::SetupRewards() {
  Decimal regular = App::GetGameEcon().ChapterClearedReward(CategoryPacksManager::IsPlaying());
  total = regular;
  bonus = 0;
  auto offers = WordGameEventsController::ChapterOffers();
  offer = offers.empty() ? std::nullopt : std::optional(offers.front());
  event = offer && events.contains(offer->event) ? &events[offer->event] : nullptr;
  for (auto& [type, each] : events)
    if (each.group) each.group->SetActive(&each == event);
  normalRewardCanvasGroup->object->SetActive(!event);
  coinRewardAmount->text = "+" + Amount(regular);
  if (!event || !event->group) return;

  event->regularAmount->text = Amount(regular);
  event->bonusAmount->text = Amount(offer->amount);
  event->cover->SetActive(!offer->paid);
  event->infoButton->clicked.Replace({this, &WGChapterClearPopup::ShowEventInfo});
  if (offer->paid) bonus = offer->amount;
  total += bonus;
}

// The chapter was paid before this purchase, so what it brings is still due.
void WGChapterClearPopup::OnPurchaseResult() {
  if (!rewardsAvailable) return;
  bool wasPaid = offer && offer->paid;
  SetupRewards();
  if (!wasPaid && offer && offer->paid) CurrencyController::CreditBalance(offer->amount, offer->source);
}

void WGChapterClearPopup::ShowEventInfo() {
  Component* shown = App::Title().ShowPaneFlyOut(offer->window);
  if (auto* info = shown ? shown->object->Get<MRFWindow>() : nullptr)
    info->Action_OnClose = {this, &WGChapterClearPopup::OnPurchaseResult};
}

void WGChapterClearPopup::PlayStartAnims() {
  if (!IsActiveAndEnabled()) return;
  WGSoundController::Play(GeneralClip::ChapterComplete);
  if (!rewardsAvailable) return;
  if (chapClearSystem) chapClearSystem->Play();
  float delay = 1;
  if (night) {
    FadeTo(night, 1, 0.3f);
    Timer::Schedule(this, delay - 0.1f, [this] { chest->Trigger("Open"); });
  }
  if (event)
    for (auto& element : event->appearingOrder) {
      CanvasGroup* group = element->GetOrAdd<CanvasGroup>();
      group->alpha = 0;
      FadeTo(group, 1, 0.2f).Delay(delay);
      delay += 0.5f;
    }
  else
    FadeTo(normalRewardCanvasGroup, 1, 0.5f).Delay(delay);
  Reveal(collectButtonCanvasGroup, 0.5f, delay);
}

void WGChapterClearPopup::OnCollectClicked() {
  for (auto& button : collectButtons) {
    if (!*button->interactable) return;
    button->interactable = false;
  }
  Decimal balance = CurrencyController::GetBalance();
  coinsAnimControl->EnableCoinExpansion(!event);
  FadeTo(normalRewardCanvasGroup, 0, 0.2f);
  Fly(event ? event->regularCoin : normalRewardCoin, balance - total, balance - bonus,
      &WGChapterClearPopup::OnRegularCollected);
}

void WGChapterClearPopup::OnRegularCollected() {
  if (!event || bonus <= 0) return Close();
  Decimal balance = CurrencyController::GetBalance();
  Fly(event->bonusCoin, balance - bonus, balance, &WGChapterClearPopup::Close);
}

void WGChapterClearPopup::Fly(const Ref<SceneObject>& coin, const Decimal& from, const Decimal& to,
                              void (WGChapterClearPopup::*then)()) {
  coinsAnimControl->SetCoinStartPosition(coin->transform.Position());
  coinsAnimControl->onComplete = Action(this, then);
  coinsAnimControl->Play(from, to);
}

void WGChapterClearPopup::Close() { object->GetAbove<LevelCompletePopup>()->HandleWindowClose(true); }

void WGChapterClearPopup::EventGroup::Describe(Members<EventGroup>& m) {
  using E = EventGroup;
  m.field("group", &E::group)
      .field("regularAmount", &E::regularAmount)
      .field("bonusAmount", &E::bonusAmount)
      .field("regularCoin", &E::regularCoin)
      .field("bonusCoin", &E::bonusCoin)
      .field("cover", &E::cover)
      .field("infoButton", &E::infoButton)
      .field("appearingOrder", &E::appearingOrder);
}

void WGChapterClearPopup::Describe(Members<WGChapterClearPopup>& m) {
  using C = WGChapterClearPopup;
  m.field("title", &C::title)
      .field("coinsAnimControl", &C::coinsAnimControl)
      .field("collectButtons", &C::collectButtons)
      .field("chapClearSystem", &C::chapClearSystem)
      .field("collectButtonCanvasGroup", &C::collectButtonCanvasGroup)
      .field("normalRewardCanvasGroup", &C::normalRewardCanvasGroup)
      .field("coinRewardAmount", &C::coinRewardAmount)
      .field("normalRewardCoin", &C::normalRewardCoin)
      .field("events", &C::events)
      .handler("OnChapterCompletePurchase", &C::OnPurchaseResult)
      .field("night", &C::night)
      .field("chest", &C::chest)
      .field("paper", &C::paper)
      .field("onNight", &C::onNight);
}
REGISTER(WGChapterClearPopup, Component);
