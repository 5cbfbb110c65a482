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
#include "levels/packs/CategoryPacksManager.h"
#include "menus/complete/LevelCompletePopup.h"
#include "offers/WGSubscriptionManager.h"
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
  coinRewardAmount->text = "+" + Amount(regular);
  flights = {{normalRewardCoin, regular}};
  offers = WordGameEventsController::ChapterOffers();
  for (auto& [type, bonus] : bonuses) bonus.card->object->SetActive(false);
  for (const ChapterOffer& offer : offers)
    if (auto bonus = bonuses.find(offer.event); bonus != bonuses.end()) ShowBonus(bonus->second, offer);
  if (bonusGroup) bonusGroup->object->SetActive(!offers.empty());
}

void WGChapterClearPopup::ShowBonus(Bonus& bonus, const ChapterOffer& offer) {
  bonus.card->object->SetActive(true);
  bonus.card->clicked.Replace({this, [this, window = offer.window] { ShowEventInfo(window); }});
  bonus.amount->text = Amount(offer.amount);
  bonus.cover->SetActive(!offer.paid);
  if (offer.paid) flights.emplace_back(bonus.coin, offer.amount);
}

// The chapter was paid before this purchase, so what it brings is still due.
void WGChapterClearPopup::OnPurchaseResult() {
  if (!rewardsAvailable) return;
  std::vector<ChapterOffer> before = offers;
  SetupRewards();
  for (const ChapterOffer& offer : offers) {
    auto same = std::ranges::find(before, offer.event, &ChapterOffer::event);
    bool wasPaid = same != before.end() && same->paid;
    if (offer.paid && !wasPaid)
      CurrencyController::CreditBalance(offer.amount, "Chapter Complete", Json::Object({{offer.source, offer.amount}}));
  }
}

void WGChapterClearPopup::ShowEventInfo(const std::string& window) {
  Component* shown = App::Title().ShowPaneFlyOut(window);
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
  FadeTo(normalRewardCanvasGroup, 1, 0.5f).Delay(delay);
  if (!offers.empty() && bonusGroup) FadeTo(bonusGroup, 1, 0.2f).Delay(delay += 0.5f);
  Reveal(collectButtonCanvasGroup, 0.5f, delay);
}

void WGChapterClearPopup::OnCollectClicked() {
  for (auto& button : collectButtons) {
    if (!*button->interactable) return;
    button->interactable = false;
  }
  coinsAnimControl->EnableCoinExpansion(offers.empty());
  FadeTo(normalRewardCanvasGroup, 0, 0.2f);
  FlyNext();
}

// The balance has them all already; the counter shows each part as it arrives.
void WGChapterClearPopup::FlyNext() {
  if (flights.empty()) return Close();
  Decimal before = CurrencyController::GetBalance();
  for (auto& [coin, amount] : flights) before -= amount;
  auto [coin, amount] = flights.front();
  flights.erase(flights.begin());
  coinsAnimControl->SetCoinStartPosition(coin->transform.Position());
  coinsAnimControl->onComplete = {this, &WGChapterClearPopup::FlyNext};
  coinsAnimControl->Play(before, before + amount);
}

void WGChapterClearPopup::Close() { object->GetAbove<LevelCompletePopup>()->HandleWindowClose(true); }

void WGChapterClearPopup::Bonus::Describe(Members<Bonus>& m) {
  m.field("card", &Bonus::card)
      .field("amount", &Bonus::amount)
      .field("coin", &Bonus::coin)
      .field("cover", &Bonus::cover);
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
      .field("bonusGroup", &C::bonusGroup)
      .field("bonuses", &C::bonuses)
      .handler("OnChapterCompletePurchase", &C::OnPurchaseResult)
      .field("night", &C::night)
      .field("chest", &C::chest)
      .field("paper", &C::paper)
      .field("onNight", &C::onNight);
}
REGISTER(WGChapterClearPopup, Component);
