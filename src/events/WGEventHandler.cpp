#include "events/WGEventHandler.h"

#include <map>

#include "core/resources/PrefabsFromFolder.h"
#include "events/WordGameEventsController.h"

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

std::string WGEventHandler::UnFuckTrackingName(const std::string& type) {
  return type == "CrownClashPvP" ? "PearPicking" : type == "CrownClashCvC" ? "Club Clash Event" : type;
}

DateTime WGEventHandler::GetTimeEnd() const { return myEvent->timeEnd; }
std::string WGEventHandler::GetMainMenuButtonText() const { return EventType() + " not implemented"; }
std::string WGEventHandler::GetGameButtonText() const { return EventType() + " not implemented"; }
std::string WGEventHandler::GetEventDisplayName() const { return EventType() + " not implemented"; }

void WGEventHandler::LoadEventListItemContent(PrefabsFromFolder&) {}

void WGEventHandler::OnMyEventPopupClosed() { std::exchange(OnMyPopupWasClosed_action, {})(); }

void WGEventHandler::UpdateProgress() { WordGameEventsController::OnEventHandlerProgress(); }
