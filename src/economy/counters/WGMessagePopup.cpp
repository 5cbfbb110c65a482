/*
 * Fills a popup with a message, its answers and perhaps a reward, and runs the answer the player
 * picks. An answer without a reward to play goes straight to its callback, which decides whether
 * the window closes. With a reward the callback runs first, then the coins fly, and the window
 * closes only when they are done. Sizes of labels and the back key are settled once the window is
 * on screen, and again whenever it is filled anew there.
 */
#include "ui/windows/WGMessagePopup.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/Goods.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "economy/purchases/InAppPurchasesManager.h"
#include "engine/interface/layouts/Layout.h"
#include "player/Player.h"
#include "ui/Localization.h"
#include "ui/backkey/DeviceKeypressManager.h"
#include "ui/windows/MRFWindow.h"

WGMessagePopup* WGMessagePopup::Show(Message message, bool showNext) {
  auto* popup = App::Title().ShowPaneMonolith<WGMessagePopup>(showNext);
  if (popup) popup->SetupMessage(std::move(message));
  return popup;
}

// The callback's result decides whether the popup closes; an empty one closes it.
Message WGMessagePopup::InternetRequired(std::function<bool()> chosen) {
  return {
      .title = Localization::Localize("internet_required_upper", "INTERNET REQUIRED"),
      .text = Localization::Localize("connection_required_explanation",
                                     "Sorry, internet connection required.\n\nPlease make sure you are connected to "
                                     "the internet and try again!"),
      .answers = {{Localization::Localize("ok_upper", "OK"), std::move(chosen)}},
  };
}

Message WGMessagePopup::PurchaseFailed() {
  return {.title = Localization::Localize("purchase_failed_upper", "PURCHASE FAILED"),
          .text = InAppPurchasesManager::wasCancelled
                      ? Localization::Localize("purchase_cancelled", "You cancelled it, and nothing was charged.")
                      : Localization::Localize("purchase_failed_explanation",
                                               "Something went wrong with your purchase.\n\nPlease try again!"),
          .answers = {{Localization::Localize("ok_upper", "OK")}}};
}

WGMessagePopup* WGMessagePopup::ShowInternetRequired(std::function<bool()> chosen, bool showNext) {
  return Show(InternetRequired(std::move(chosen)), showNext);
}

void WGMessagePopup::Created() {
  for (size_t i = 0; i < responseButtons.size(); i++)
    if (responseButtons[i]) responseButtons[i]->clicked.Add({this, [=, this] { OnDialogClick(i); }});
  if (MRFWindow* window = object->Get<MRFWindow>()) window->onShown = {this, &WGMessagePopup::OnShown};
}

void WGMessagePopup::SetupMessage(Message newMessage) {
  if (MRFWindow* window = object->Get<MRFWindow>()) window->shared = false;
  shown = std::move(newMessage);
  answering = false;
  if (title) title->text = shown.title;
  if (titleBar) titleBar->SetActive(!shown.title.empty());
  if (message) message->text = shown.text;
  if (shown.answers.size() > responseButtons.size())
    Log::Error("A message has " + std::to_string(shown.answers.size()) + " answers, more than there are buttons");
  for (size_t i = 0; i < responseButtons.size(); i++) {
    if (!responseButtons[i]) continue;
    SceneObject& button = *responseButtons[i]->object;
    // Buttons beyond the answers are switched off: two answers on three buttons leave the third
    // hidden.
    button.SetActive(i < shown.answers.size());
    Text* label = button.GetBelow<Text>(true);
    if (!label || !button.IsActive()) continue;
    label->text = shown.answers[i].label;
    // Undoes the smaller limit that EvenAnswers may have set for an earlier message.
    label->largest = largestLabel;
  }
  if (closeButton) closeButton->object->SetActive(shown.showClose);
  for (auto& [type, animation] : collectAnimations)
    if (animation) animation->object->SetActive(shown.collectAmount > 0 && type == shown.collectType);
  // Both calls do nothing before OnShown, which makes them itself. Here they serve a message that
  // replaces another on screen.
  EvenAnswers();
  UpdateBackAction();
}

void WGMessagePopup::OnShown() {
  onScreen = true;
  EvenAnswers();
  UpdateBackAction();
}

// No answer is written larger than the others, as if it were the right one.
void WGMessagePopup::EvenAnswers() {
  if (!onScreen) return;
  // The sizes read below depend on the new texts, so the layout has to be up to date first.
  Layout::RebuildNow(object);
  std::vector<Text*> labels;
  for (const auto& button : responseButtons)
    if (Text* label = button ? button->object->GetBelow<Text>() : nullptr) labels.push_back(label);
  float size = largestLabel;
  // If one label fits at 40 and another only at 32, both get 32.
  for (const Text* label : labels) size = std::min(size, label->Layout().Size());
  for (Text* label : labels) label->largest = size;
}

// A message that waits for its turn leaves the back key alone. A reward has to be collected.
void WGMessagePopup::UpdateBackAction() {
  if (!onScreen) return;
  // Removing first keeps the action from being registered twice when a visible popup is filled
  // again.
  DeviceKeypressManager::RemoveBackAction({this, &WGMessagePopup::HandleBackPressed});
  if (shown.collectAmount <= 0) return DeviceKeypressManager::AddBackAction({this, &WGMessagePopup::HandleBackPressed});
  if (MRFWindow* window = object->Get<MRFWindow>()) window->IgnoreBack();
}

void WGMessagePopup::OnDialogClick(size_t index) {
  // Further clicks are ignored while the reward flies, so the callback doesn't run twice.
  if (answering) return;
  auto animation = collectAnimations.find(shown.collectType);
  if (shown.collectAmount <= 0 || animation == collectAnimations.end() || !animation->second ||
      !animation->second->StatView()) {
    if (Choose(index)) Close();
    return;
  }
  answering = true;
  const Goods* goods = Goods::Find(shown.collectType);
  Decimal balance = goods ? goods->balance() : App::Player().Credits();
  // A balance of 500 and a reward of 50 play from 500 to 550. The balance is read before Choose,
  // whose callback may change it. The amount is zeroed before it too, because the callback may
  // fill in a new message whose amount must survive.
  const Decimal after = balance + std::exchange(shown.collectAmount, 0);
  // What flies is the player's already.
  const bool closes = Choose(index);
  animation->second->onComplete = {this, [=, this] {
                                     answering = false;
                                     if (closes) Close();
                                   }};
  animation->second->Play(balance, after, 0.25f);
}

// The callback may fill this window anew, or open the next one. Gives whether this one closes.
bool WGMessagePopup::Choose(size_t index) const {
  // Works on a copy: a callback that fills this window replaces shown, and would otherwise destroy
  // the function while it runs. An index without an answer gives an empty function, which closes.
  std::function<bool()> chosen = index < shown.answers.size() ? shown.answers[index].chosen : nullptr;
  return !chosen || chosen();
}

bool WGMessagePopup::HasCallbacks() const {
  return std::ranges::any_of(shown.answers, [](auto& answer) { return bool(answer.chosen); });
}

void WGMessagePopup::HandleBackPressed() {
  // With a close button the back key closes without running an answer. Otherwise, if there are
  // callbacks, it acts as the first answer and closes only if that agrees.
  if (shown.showClose || !HasCallbacks() || Choose(0)) Close();
}

void WGMessagePopup::Close() { MRFWindow::Close(*object, false); }

void WGMessagePopup::Disabled() {
  onScreen = answering = false;
  DeviceKeypressManager::RemoveBackAction({this, &WGMessagePopup::HandleBackPressed});
  // Also lets go of the callbacks and whatever they hold.
  shown = {};
}

void WGMessagePopup::Describe(Members<WGMessagePopup>& m) {
  m.field("title", &WGMessagePopup::title)
      .field("titleBar", &WGMessagePopup::titleBar)
      .field("message", &WGMessagePopup::message)
      .field("close_button", &WGMessagePopup::closeButton)
      .field("response_buttons", &WGMessagePopup::responseButtons)
      .field("collectAnimations", &WGMessagePopup::collectAnimations);
}
REGISTER(WGMessagePopup, Component);
