#include "events/ui/WGEventButton_Game.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/drawing/Colors.h"
#include "events/WordGameEventsController.h"
#include "events/ui/WGGameSceneFlyoutProxy.h"
#include "levels/LevelScene.h"
#include "ui/windows/WGWindowManager.h"

void WGEventButton_Game::Created() {
  for (const char* name : {"OnGameEventControllerUpdate", "OnGameEventHandlerProgress", "OnLocalize",
                           "ShowRankupFlyout", "DoneQueuingAvailablePopups"})
    NotificationCenter::AddObserver(this, name);
  event_button->onConnectionClick = {this, &WGEventButton_Game::OnClick};
}

void WGEventButton_Game::UpdateDisplay() {
  auto* events = WordGameEventsController::EventsEnabled() ? WordGameEventsController::Instance() : nullptr;
  handler = events ? events->GetGameSceneOrderedEventHandler() : nullptr;
  if (LevelScene::isDaily && events) {
    auto shown = events->GetOrderedEventHandlers();
    auto fitting = std::ranges::find_if(shown, &WGEventHandler::ShouldShowInDailyChallenge);
    handler = fitting == shown.end() ? nullptr : *fitting;
  }
  event_button->object->SetActive(handler && !WordGameEventsController::IsEventButtonPositionOccupied());
  if (!handler) return;
  event_icon->picture = handler->Look().emblem;
  ground->color = Colors::Find(handler->Look().color).value_or(Color{});
  event_icon->color = handler->LooksIdle() ? Color{0.6f, 0.6f, 0.65f, 0.7f} : Color{};
  event_text->text = handler->GetGameButtonText();
  badge->SetActive(!handler->GetGameButtonText().empty());
  badge->transform.SetSize({124, handler->GetGameButtonText().find('\n') == std::string::npos ? 54.f : 82.f});
  ring->amount = std::clamp(handler->GetGameProgress(), 0.f, 1.f);
  for (auto& sign : {glow, news}) sign->SetActive(handler->IsRewardReadyToCollect());
}

void WGEventButton_Game::OnClick(bool connected) {
  if (handler && (handler->IsRewardReadyToCollect() || handler->OverrideEventButton()))
    return handler->OnGameButtonPressed(connected);
  App::Title().ShowPaneMonolith("WGEventsListPopup", false);
}

void WGEventButton_Game::DoneQueuingAvailablePopups() {
  if (!std::exchange(mustShowRankupFlyout, false)) return;
  if (auto* turn = WGWindowManager::Instance()->ShowPaneMonolith<WGGameSceneFlyoutProxy>())
    turn->setCallback({this, &WGEventButton_Game::ShowLeaderboardFlyout});
}

void WGEventButton_Game::Describe(Members<WGEventButton_Game>& m) {
  using B = WGEventButton_Game;
  m.field("event_button", &B::event_button)
      .field("event_text", &B::event_text)
      .field("event_icon", &B::event_icon)
      .field("ground", &B::ground)
      .field("ring", &B::ring)
      .field("badge", &B::badge)
      .field("glow", &B::glow)
      .field("news", &B::news)
      .field("lbdRankupFlyout", &B::lbdRankupFlyout)
      .handler("ShowRankupFlyout", &B::OnShowRankupFlyout)
      .handler("DoneQueuingAvailablePopups", &B::DoneQueuingAvailablePopups)
      .handler("OnGameEventControllerUpdate", &B::UpdateDisplay)
      .handler("OnGameEventHandlerProgress", &B::UpdateDisplay)
      .handler("OnLocalize", &B::UpdateDisplay);
}
REGISTER(WGEventButton_Game, Component);
