#include "social/invitations/WGInvite.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"
#include "social/invitations/WGInviteManager.h"
#include "ui/Localization.h"
#include "ui/windows/WGMessagePopup.h"

void WGInvite::Created() {
  WGWindow::Created();
  const GameEcon& econ = App::GetGameEcon();
  const std::string& game = App::Configuration().appConfig.gameName;
  eachReward->text = std::to_string(econ.fInviterCoinsReward);
  info->text = FormatText(
      Localization::Localize(
          "invite_info",
          "{0} is free for your friend, from the first level on. The coins are yours once they've played a little."),
      game);
  sentInfo->text = FormatText(
      Localization::Localize("invite_sent_info",
                             "Receive your reward when your friend downloads {0} from your link and plays {1} levels!"),
      game, econ.fInviterLevelComplete);
  Connect(emailButton, &WGInviteManager::SendEmail);
  Connect(textButton, &WGInviteManager::SendText);
  Connect(moreButton, &WGInviteManager::ShareMore);
  SetStatus(WGInviteStatus::INVITE);
}

void WGInvite::SetStatus(WGInviteStatus value) {
  status = value;
  letter->SetActive(status != WGInviteStatus::COLLECT);
  inviteSection->SetActive(status == WGInviteStatus::INVITE);
  sentSection->SetActive(status == WGInviteStatus::SENT);
  collectSection->SetActive(status == WGInviteStatus::COLLECT);
  if (status != WGInviteStatus::COLLECT) return;
  const Decimal amount = WGInviteManager::reward.Amount();
  collectAmount->text = FormatText(Localization::Localize("invite_coins", "{0} coins"), amount);
  collectButton->interactable = true;
  box->Show(static_cast<int>(amount));
}

void WGInvite::Connect(const Ref<PaneNetworkedButton>& button, void (WGInviteManager::*send)(Callback<bool>)) {
  button->onConnectionClick = {this, [this, send](bool connected) {
                                 WGInviteManager* manager = WGInviteManager::Instance();
                                 if (!connected || !manager) return OnComposer(false);
                                 SetSending(true);
                                 (manager->*send)({this, &WGInvite::OnComposer});
                               }};
}

// One invitation at a time.
void WGInvite::SetSending(bool value) {
  for (auto& button : {emailButton, textButton, moreButton}) button->interactable = !value;
}

void WGInvite::OnComposer(bool opened) {
  if (opened) {
    WGInviteManager::SetInviteSent();  // now, as phones like to end a game that waits behind a composer
    return void(ThankSoon());
  }
  SetSending(false);
  GiveWayTo(WGMessagePopup::ShowInternetRequired({}, true));
}

// The composer pauses the game, so this second begins with the way back.
Routine WGInvite::ThankSoon() {
  co_await Seconds{1};
  SetSending(false);
  SetStatus(WGInviteStatus::SENT);
}

void WGInvite::Collect() {
  if (!collectButton->interactable) return;
  collectButton->interactable = false;
  const Decimal before = CurrencyController::GetBalance(), amount = WGInviteManager::reward.Pay();
  coins->SetCoinStartPosition(box->transform().Position());
  coins->onComplete = {this, &WGInvite::CloseWindow};
  coins->Play(before, before + amount);
}

// It also goes with its scene; only a player who has closed it is shown more.
void WGInvite::Disabled() {
  const bool closed = IsLeaving();
  if (status == WGInviteStatus::COLLECT) WGInviteManager::reward.Pay();
  WGWindow::Disabled();
  if (closed) InviteClosed::Run();
}

void WGInvite::Describe(Members<WGInvite>& m) {
  using W = WGInvite;
  m.field("letter", &W::letter)
      .field("inviteSection", &W::inviteSection)
      .field("emailBtn", &W::emailButton)
      .field("textBtn", &W::textButton)
      .field("moreBtn", &W::moreButton)
      .field("eachRewordTxt", &W::eachReward)
      .field("text_info", &W::info)
      .field("sentSection", &W::sentSection)
      .field("sentTextInfoTxt", &W::sentInfo)
      .field("collectSection", &W::collectSection)
      .field("collectBtn", &W::collectButton)
      .field("collectCoinAmoutTxt", &W::collectAmount)
      .field("box", &W::box)
      .field("coinsAnim", &W::coins)
      .handler("Collect", &W::Collect);
}
REGISTER(WGInvite, WGWindow);
