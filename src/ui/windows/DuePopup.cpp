#include "ui/windows/DuePopup.h"

#include "engine/log/Guard.h"

namespace {
using Popups = std::multimap<PopupTurn, std::function<void(PopupRound&)>>;
Popups& All() {
  static Popups all;  // filled while static objects are made
  return all;
}
}  // namespace

DuePopup::DuePopup(PopupTurn turn, std::function<void(PopupRound& round)> show) {
  All().emplace(turn, std::move(show));
}

// What fails in one feature must not cost the player the others.
void DuePopup::ShowAll(PopupRound& round) {
  for (auto& [turn, show] : All()) {
    if (round.ended) return;
    Guard([&] { show(round); });
  }
}
