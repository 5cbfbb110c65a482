/*
 * Puts a help's button and a pointer above a dark mask and shows the text which that button
 * supplies. Whoever opens the window must set the button before Start runs, because text, mask and
 * position all come from it.
 */
#include "titles/askerlane/quiz/QZAPowerupFtuxWindow.h"

#include "ui/tutorial/GameMaskOverlay.h"
#include "ui/windows/WGWindowManager.h"

QZAPowerupFtuxWindow* QZAPowerupFtuxWindow::Showing() {
  WGWindowManager* windows = WGWindowManager::Instance();
  SceneObject* window = windows ? windows->CurrentWindow() : nullptr;
  return window ? window->Get<QZAPowerupFtuxWindow>() : nullptr;
}

// Only once its turn has come.
void QZAPowerupFtuxWindow::Start() {
  text->text = button->GetFtuxText();
  GameMaskOverlay* mask = GameMaskOverlay::Instance();
  mask->SetOptions(Color{0, 0, 0, 0.6f}, 0.25f, 0.15f);
  mask->SetBlockRaycasts(true);
  mask->ShowOverlay(*this, {button->object, pointer.get()});
  pointer->transform.SetPosition(button->object->transform.Position());
  // The bubble stays inside of the screen, and its pointer with the button.
  Transform& place = bubble->transform;
  // The pointer has to be placed first, as the bubble's x comes from it: a pointer at 200 puts the
  // bubble at -150.
  place.SetAnchoredPosition({-0.75f * pointer->transform.AnchoredPosition().x, place.AnchoredPosition().y});
}

void QZAPowerupFtuxWindow::Describe(Members<QZAPowerupFtuxWindow>& m) {
  m.field("pointer", &QZAPowerupFtuxWindow::pointer)
      .field("bubble", &QZAPowerupFtuxWindow::bubble)
      .field("text", &QZAPowerupFtuxWindow::text);
}
REGISTER(QZAPowerupFtuxWindow, WGWindow);
