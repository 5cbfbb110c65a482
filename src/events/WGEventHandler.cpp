#include "events/WGEventHandler.h"

#include <map>

#include "core/app/App.h"
#include "core/resources/PrefabsFromFolder.h"
#include "core/scenes/SceneDictator.h"
#include "core/time/AsyncExecution.h"
#include "core/titles/GameBehavior.h"
#include "economy/Knob.h"
#include "engine/storage/Store.h"
#include "engine/values/Strings.h"
#include "events/GameEventsManager.h"
#include "events/WordGameEventsController.h"
#include "events/ui/EventListItemContent.h"
#include "levels/LevelScene.h"
#include "net/ServerHandler.h"
#include "play/WGMessageFlyout.h"
#include "player/Player.h"
#include "tracking/AmplitudePluginHelper.h"

namespace {
std::map<std::string, const EventKind*>& Kinds() {
  static std::map<std::string, const EventKind*> kinds;  // filled while static objects are made
  return kinds;
}
}  // namespace

EventKind::EventKind(std::string type, Make make, EventLook look)
    : type(std::move(type)), make(std::move(make)), look(std::move(look)) {
  Kinds().emplace(this->type, this);
}

const EventKind* EventKind::Find(const std::string& type) {
  auto kind = Kinds().find(type);
  return kind == Kinds().end() ? nullptr : kind->second;
}

std::vector<const EventKind*> EventKind::All() {
  std::vector<const EventKind*> all;
  for (auto& [type, kind] : Kinds()) all.push_back(kind);
  return all;
}

const std::string& WGEventHandler::EventType() const {
  static const std::string none;
  return myEvent ? myEvent->type : none;
}

std::string WGEventHandler::AnalyticsName(const std::string& type) {
  return type == "CrownClashPvP" ? "PearPicking" : type == "CrownClashCvC" ? "Club Clash Event" : type;
}

const EventLook& WGEventHandler::Look() const {
  static const EventLook none;
  const EventKind* kind = EventKind::Find(EventType());
  return kind ? kind->look : none;
}

DateTime WGEventHandler::GetTimeEnd() const { return myEvent->timeEnd; }
bool WGEventHandler::IsOver() const { return myEvent->inExpireInterval || TimeLeft() == TimeSpan(); }
TimeSpan WGEventHandler::TimeLeft() const {
  return std::max(GetTimeEnd() - GameEventsManager::ServerTime(), TimeSpan());
}

std::string WGEventHandler::GetEventDisplayName() const { return Look().name.Localized(); }
std::string WGEventHandler::GetPrizeText() const {
  return Localization::Localize("event_prize_yours", "You did it! This is yours:");
}

void WGEventHandler::LoadEventListItemContent(PrefabsFromFolder& loader) {
  auto* content = loader.LoadStrictlyTypeNamedPrefab<EventListItemContentProgressbar>();
  if (!content) return;
  content->SetupSlider(GetProgressText(), GetProgress());
  content->ShowPrizes(GetPrizes());
}

void WGEventHandler::OnMainMenuButtonPressed(bool) {
  SetAccessPoint();
  ShowWindow();
}
void WGEventHandler::OnGameButtonPressed(bool) {
  SetAccessPoint();
  ShowWindow();
}

void WGEventHandler::SetAccessPoint() const {
  const EventLook& look = Look();
  const char* place = !SceneDictator::IsInGameScene()          ? look.lobby
                      : LevelScene::isDaily && look.knowsDaily ? "dc"
                                                               : "gameplay";
  AmplitudePluginHelper::lastFeatureAccessPoint = look.accessPoint + "_" + place + "_event_button";
}

void WGEventHandler::ShowWindow() {
  Store::SetInt("event_seen_" + EventType(), myEvent->id);
  if (!Look().window.empty()) App::Title().ShowPaneMonolith(Look().window, false);
}

void WGEventHandler::PlayOn() { App::Title().LoadScene(SceneType::Game, false); }

// The end of a level closes what is open, and the lessons of its beginning go first. So this waits for them.
void WGEventHandler::Announce(const std::string& message) {
  auto show = [message] {
    auto* flyouts = WGFlyoutManager::Instance();
    auto* flyout = flyouts ? flyouts->ShowPaneMonolith<WGMessageFlyout>() : nullptr;
    if (flyout) flyout->SetupMessage(message);
  };
  AsyncExecution::Instance()->Async(show, 0.6f);
}

std::string WGEventHandler::DayName(const DateTime& moment) {
  static constexpr Phrase days[] = {Phrase{"sunday", "Sunday"},     Phrase{"monday", "Monday"},
                                    Phrase{"tuesday", "Tuesday"},   Phrase{"wednesday", "Wednesday"},
                                    Phrase{"thursday", "Thursday"}, Phrase{"friday", "Friday"},
                                    Phrase{"saturday", "Saturday"}};
  return days[moment.DayOfWeek()].Localized();
}
std::string WGEventHandler::Bucket() { return App::Player().playerBucket; }

void WGEventHandler::ShowOnce(PopupKind kind) {
  bool isKnown = IsRewardReadyToCollect() || Store::GetInt("event_seen_" + EventType()) == myEvent->id;
  if (!isKnown) DuePopup::Greet(kind, [this] { ShowWindow(); });
}

void WGEventHandler::OfferPrize() {
  bool waits = IsRewardReadyToCollect() && !EventCompleted() && !IsEventHidden();
  DuePopup::Give(EventType(), waits, [this] { ShowWindow(); });
}

Json WGEventHandler::Economy() const { return myEvent->eventData.GetData()["economy"]; }
int WGEventHandler::Value(const Json& object, std::string_view key, int fallback, int least) {
  int value = 0;
  return Strings::Parse(object[key].ToText(), value) && value >= least ? value : fallback;
}

bool WGEventHandler::IsTrue(const Json& told) {
  bool yes = false;
  return KnobValue::Parse(told, yes) && yes;
}

void WGEventHandler::OnMyEventPopupClosed() { std::exchange(OnMyPopupWasClosed_action, {})(); }

int WGEventHandler::LastProgressTimestamp() const {
  int last = Store::GetInt("event_progress_" + EventType());
  return last < JsonDictionary::TotalSeconds(myEvent->timeStart) ? 0 : last;  // that was an earlier run
}

void WGEventHandler::UpdateProgress(int secondsAhead) {
  Store::SetInt("event_progress_" + EventType(), static_cast<int>(ServerHandler::UnixServerTime()) + secondsAhead);
  WordGameEventsController::OnEventHandlerProgress();
}
