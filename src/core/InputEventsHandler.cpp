#include "core/InputEventsHandler.h"

#include "engine/drawing/Screen.h"

// What the finger went before it was clear that it drags counts too, or what it steers would lag behind it.
void InputEventsHandler::OnBeginDrag(const PointerEvent& event) {
  handleDragAction((event.position - event.pressedAt - event.movement).x / static_cast<float>(Screen::Width()));
}

void InputEventsHandler::OnDrag(const PointerEvent& event) {
  handleDragAction(event.movement.x / static_cast<float>(Screen::Width()));
}

REGISTER(InputEventsHandler, Component);
