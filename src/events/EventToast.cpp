/*
 * Announces event news on a card that comes and goes by itself. Show waits out the delay, then
 * opens the window and fills it; Start hands over to Fall, which waits for its turn to speak,
 * moves the card in and out and closes the window.
 */
#include "events/EventToast.h"

#include "core/time/AsyncExecution.h"
#include "engine/drawing/Colors.h"
#include "engine/motion/Moves.h"
#include "events/WGEventHandler.h"
#include "ui/tooltips/SpeakingTurn.h"

void EventToast::Show(const WGEventHandler& handler, const std::string& words, const std::string& note, float delay) {
  // Look and texts are copied into the closure, so nothing here needs the handler to live until
  // the delay is over.
  auto show = [look = handler.Look(), words, note] {
    auto* flyouts = WGFlyoutManager::Instance();
    auto* toast = flyouts ? flyouts->ShowPaneMonolith<EventToast>() : nullptr;
    if (!toast) return;
    toast->emblem->picture = look.emblem;
    toast->emblemGround->color = Colors::Find(look.color).value_or(Color{});
    toast->words->text = words;
    toast->note->text = note;
  };
  AsyncExecution::Instance()->Async(show, delay);
}

void EventToast::Start() { Fall(); }

Routine EventToast::Fall() {
  co_await Until{[this] { return SpeakingTurn::Has(this, SpeakingTurn::News); }};
  co_await LocalMoveTo(card, {}, 0.25f).Ease(Ease::QuadOut);
  showing = true;
  co_await Seconds{3};
  co_await LocalMoveTo(card, {0, 500, 0}, 0.2f).Ease(Ease::QuadIn);
  CloseWindow();
}

void EventToast::Update() {
  // Touches count only once the card has arrived, or a finger still down from play would close it
  // unseen.
  if (showing && Pointer::IsHeld()) CloseWindow();
}

void EventToast::Describe(Members<EventToast>& m) {
  m.field("card", &EventToast::card)
      .field("words", &EventToast::words)
      .field("note", &EventToast::note)
      .field("emblem", &EventToast::emblem)
      .field("emblemGround", &EventToast::emblemGround);
}
REGISTER(EventToast, WGFlyoutWindow);
