#include "ui/windows/ScreenCast.h"

#include "engine/interface/Camera.h"
#include "engine/objects/SceneObject.h"
#include "ui/windows/WindowManager.h"

Vec3 ScreenCast::GetObjectPosition(ScreenCastMode mode, Vec3 objectPosition) {
  Camera* game = Camera::Main();
  auto* windows = dynamic_cast<Component*>(WindowManager::Find("WGWindowManager"));
  Camera* popup = windows ? windows->object->GetBelow<Camera>(true) : nullptr;
  if (!game || !popup) return objectPosition;
  switch (mode) {
    case ScreenCastMode::PopupToGame:
      return game->ViewportToWorld(popup->WorldToViewport(objectPosition));
    case ScreenCastMode::GameToPopup:
      return popup->ViewportToWorld(game->WorldToViewport(objectPosition));
  }
  return {};
}
