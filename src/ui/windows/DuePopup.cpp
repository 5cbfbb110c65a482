#include "ui/windows/DuePopup.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/app/Options.h"
#include "engine/log/Guard.h"
#include "engine/values/EnumNames.h"

namespace {
using Popups = std::multimap<PopupTurn, std::function<void(PopupRound&)>>;
Popups& All() {
  static Popups all;  // filled while static objects are made
  return all;
}

bool IsDemo(PopupTurn turn) { return turn >= PopupTurn::HintButtonDemo && turn <= PopupTurn::EventDemo; }
}  // namespace

DuePopup::DuePopup(PopupTurn turn, std::function<void(PopupRound& round)> show) {
  All().emplace(turn, std::move(show));
}

// Not every title has every window, so a missing one is no error.
DuePopup::DuePopup(PopupTurn turn, std::string_view window, bool (*isDue)())
    : DuePopup(turn, [=](PopupRound&) {
        if (ClassInfo::Find(window) && isDue()) App::Title().ShowPaneMonolith(window, false);
      }) {}

bool DuePopup::IsWanted(PopupTurn turn) {
  return Options::current.greetings || Options::current.greeting == EnumNames::Of(turn);
}

// An exception in one feature must not keep the others from showing.
void DuePopup::ShowAll(PopupRound& round) {
  isShowing = true;
  for (auto& [turn, show] : All())
    if (!round.ended && IsWanted(turn) && (round.teaches || !IsDemo(turn))) Guard([&] { show(round); });
  isShowing = false;
}
