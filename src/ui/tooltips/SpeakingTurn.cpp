/*
 * Gives the turn to one component at a time. Has both queues the caller and answers it, so it must
 * be polled until it returns true. No call gives the turn back; it is free once its holder is gone
 * or switched off.
 */
#include "ui/tooltips/SpeakingTurn.h"

#include <algorithm>

#include "engine/objects/Component.h"
#include "engine/time/Time.h"

namespace {
constexpr double patience = 0.4;  // in which a lesson may still come before news

struct Speaker {
  Ref<Component> who;
  SpeakingTurn::Kind kind;
  double since;
};
std::vector<Speaker> waiting;
Ref<Component> present;

bool IsGone(const Ref<Component>& speaker) { return !speaker || !speaker->IsActiveAndEnabled(); }
}  // namespace

bool SpeakingTurn::Has(Component* speaker, Kind kind) {
  if (!IsGone(present)) return present == speaker;
  std::erase_if(waiting, [](const Speaker& each) { return IsGone(each.who); });
  if (std::ranges::none_of(waiting, [&](const Speaker& each) { return each.who == speaker; }))
    waiting.push_back({speaker, kind, Time::game});
  auto next = std::ranges::min_element(waiting, {}, &Speaker::kind);  // of equals the one that has waited longest
  // News queued at 10.0 speaks from 10.4 at the earliest; a lesson that asks at 10.2 goes first.
  if (next->who != speaker || (kind == News && Time::game - next->since < patience)) return false;
  waiting.erase(next);
  present = speaker;
  return true;
}
