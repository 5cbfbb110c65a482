#include "core/InputEventsHandler.h"

#include "engine/drawing/Screen.h"

void InputEventsHandler::OnDrag(const PointerEvent& event) {
  handleDragAction(event.movement.x / static_cast<float>(Screen::Width()));
}

REGISTER(InputEventsHandler, Component);
