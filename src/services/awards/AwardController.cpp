#include "services/awards/AwardController.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "engine/app/Application.h"
#include "engine/time/Time.h"
#include "engine/values/Format.h"
#include "net/ServerHandler.h"
#include "ui/Localization.h"
#include "ui/windows/MRFWindow.h"

namespace {
struct Window {
  Phrase title, text, button;
  bool isAmount = false;
};
const Phrase award = Phrase{"award_upper", "AWARD"}, collect = Phrase{"collect_upper", "COLLECT"},
             ok = Phrase{"ok_upper", "OK"};
const std::map<std::string, Window> windows = {
    {"credits", {award, Phrase{"you_have_been_gifted", "You have been gifted\n{0} coins!"}, collect, true}},
    {"gems", {award, Phrase{"you_have_been_gifted_gems", "You have been gifted\n{0} gems!"}, collect, true}},
    {"pets_food",
     {award, Phrase{"you_have_been_gifted_pets_food", "You have been gifted\n{0} pet supplies!"}, collect, true}},
    {"pets_potions",
     {award, Phrase{"you_have_been_gifted_pets_potions", "You have been gifted\n{0} pet supplies!"}, collect, true}},
    {"no_ads",
     {Phrase{"no_more_ads_upper", "NO MORE ADS"},
      Phrase{"you_now_have_no_ads_time", "You now have some no-ads time.\n\nThank you for your support!"}, ok}},
    {"level",
     {Phrase{"level_award_upper", "LEVEL AWARD"},
      Phrase{"level_progress_changed", "Your level progress has been changed!"}, ok}},
    {"name_change",
     {Phrase{"name_changed_upper", "NAME CHANGED"}, Phrase{"name_changed_desc", "Your name has been changed to:"}, ok}},
};

std::string Words(const Window& window, const Award& award) {
  std::string text = window.text.Localized();
  if (!award.text.empty()) return text + "\n" + award.text;
  return FormatText(text, FormatNumber(award.amount, App::GetGameEcon().numberFormatInt));
}
}  // namespace

void AwardController::Start() {
  Application::paused.Add(this, &AwardController::ShowSoon);
  Scenes::loaded.Add(this, &AwardController::ShowSoon);
  NotificationCenter::AddObserver(this, "OnWGWindowClosed");
  ShowSoon();
}

void AwardController::AddAwards(const std::vector<ConsumableAmountPair>& gifts, float patience) {
  if (gifts.empty()) return;
  for (const ConsumableAmountPair& gift : gifts)
    ServerHandler::Instance()->AddAward({ServerHandler::NewAwardId(), gift.key, gift.value});
  notBefore = std::max(notBefore, Time::game + patience);
  if (AwardController* controller = Instance()) controller->ShowNext();
}

void AwardController::ShowNext() {
  ServerHandler* server = ServerHandler::Instance();
  bool isShowing = window && !window->IsLeaving();
  if (!server || isShowing || SceneDictator::GetActiveSceneType() == SceneType::Bootstrap) return;
  CancelCalls("ShowNext");
  if (notBefore > Time::game) return CallLater("ShowNext", static_cast<float>(notBefore - Time::game));
  // What has no window would keep the others waiting for ever.
  while (!server->Awards().empty() && !windows.contains(server->Awards()[0].kind))
    server->CashOutAward(server->Awards()[0].id);

  if (!server->Awards().empty()) {
    const Award& award = server->Awards()[0];
    const Window& words = windows.at(award.kind);
    bool flies = words.isAmount && App::Gameplay().ShowCoinCollectOnServerCoinAwardPopup();
    Show({.title = words.title.Localized(),
          .text = Words(words, award),
          .answers = {{words.button.Localized(), [award] { return Collect(award); }}},
          .collectAmount = flies ? award.amount : 0,
          .collectType = award.kind});
  } else if (!server->ParsedMessages().empty()) {
    ShowNotice(server->ParsedMessages()[0]);
  }
}

void AwardController::ShowNotice(const MessageParams& notice) {
  Message message{.title = Localization::Localize("news_upper", "NEWS"),
                  .text = notice.localize ? Localization::Localize(notice.message) : notice.message,
                  .showClose = notice.prompt != PromptType::Ok};
  if (notice.prompt != PromptType::Close) message.answers = {{ok.Localized()}};
  Show(std::move(message));
  showsNotice = true;
}

void AwardController::Show(Message message) {
  WGMessagePopup* popup = WGMessagePopup::Show(std::move(message));
  window = popup ? popup->object->Get<MRFWindow>() : nullptr;
  showsNotice = false;
}

void AwardController::OnWGWindowClosed(const Notification& notification) {
  if (window && notification.sender == window.get() && std::exchange(showsNotice, false))
    ServerHandler::Instance()->PopFirstMessage();
  ShowSoon();
}

// The next one follows when the window has closed.
bool AwardController::Collect(const Award& award) {
  ServerHandler::Instance()->CashOutAward(award.id);
  CurrencyController::HandleBalanceChanged();
  return true;
}

void AwardController::Describe(Members<AwardController>& m) {
  m.handler("ShowNext", &AwardController::ShowNext).handler("OnWGWindowClosed", &AwardController::OnWGWindowClosed);
}

REGISTER(AwardController, Component);

static const AwardArrived arrived([](const std::string& kind) {
  AwardController* controller = AwardController::Instance();
  if (controller && kind.empty()) controller->HandleUpdateFromServer();
});
