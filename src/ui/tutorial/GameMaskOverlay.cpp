#include "ui/tutorial/GameMaskOverlay.h"

#include "engine/interface/layouts/Layout.h"
#include "engine/motion/Fades.h"

namespace {
void CopyPlace(const Transform& from, Transform& to) {
  to.SetAnchors(from.AnchorMin(), from.AnchorMax());
  to.SetPivot(from.Pivot());
  to.SetSizeDelta(from.SizeDelta());
  to.SetAnchoredPosition(from.AnchoredPosition());
}

SceneObject* MakeStandIn(const SceneObject& object) {
  SceneObject* standIn = SceneObject::Create("[MaskStandIn] " + object.name, object.Parent());
  standIn->SetSiblingIndex(object.SiblingIndex());
  CopyPlace(object.transform, standIn->transform);
  auto* room = standIn->Add<LayoutElement>();
  Vec2 size = object.transform.Size();
  room->width = room->minWidth = size.x;
  room->height = room->minHeight = size.y;
  return standIn;
}
}  // namespace

void GameMaskOverlay::InitMonoSingleton() {
  background->color = backgroundColor.WithAlpha(0);
  Switch(false);
}

void GameMaskOverlay::Switch(bool on) {
  overlayCamera->SetEnabled(on);
  overlayCanvas->SetEnabled(on);
  group->alpha = on ? 1.f : 0.f;
  group->blocksTaps = on && blocksTaps;
  // Takes back LetTapsThroughDarkness, which holds for one showing only.
  if (!on) background->takesTaps = true;
}

void GameMaskOverlay::SetOptions(std::optional<Color> color, float fadeInDuration, float fadeOutDuration) {
  if (color) backgroundColor = *color;
  fadeIn = fadeInDuration;
  fadeOut = fadeOutDuration;
}

void GameMaskOverlay::SetBlockRaycasts(bool blocks) {
  blocksTaps = blocks;
  group->blocksTaps = blocks;
}

// A window may be closed by the back key, a link or a late answer before it has taken the darkness back.
void GameMaskOverlay::LateUpdate() {
  // A closing under way is left to its fade.
  if (closing || !overlayCanvas->IsEnabled() || (owner && owner->IsActiveAndEnabled())) return;
  // The objects return at once here, not after the fade, and taps reach the game while the
  // darkness still fades.
  PutBack();
  group->blocksTaps = false;
  CloseOverlay();
}

void GameMaskOverlay::ShowOverlay(Component& asking, const std::vector<SceneObject*>& contentToOverlay) {
  // Another component's overlay ends without a fade, so that its objects are back before new ones
  // are recorded.
  if (owner != &asking) CloseOverlay(true);
  // The same component may ask again during its own fade-out; that closing is completed now, with
  // its callback.
  FinishClosing();
  owner = &asking;
  fade.Kill();
  // Only while the overlay is off: moving its camera later would shift what has been lifted
  // already.
  if (Camera* game = Camera::Main(); game && !overlayCamera->IsEnabled()) {
    // With the same view, positions in the game and in the overlay are equal.
    overlayCamera->orthographicSize = *game->orthographicSize;
    overlayCamera->transform().SetPosition(game->transform().Position());
  }
  Switch(true);

  // All positions are taken before the first object moves.
  for (SceneObject* object : contentToOverlay)
    if (object && !GetStandInTransformForObject(object))
      lifted.push_back({object, object->Parent(), MakeStandIn(*object), object->transform.LocalRotation(),
                        object->transform.LocalScale()});
  // Follows the order of the request, so the last object ends on top. Those lifted earlier are not
  // recorded again, only raised.
  for (SceneObject* object : contentToOverlay)
    for (Lifted& one : lifted)
      if (object && one.object == object) Lift(one);

  fade = ColorTo(Ref<Graphic>(background), backgroundColor, fadeIn).Ease(Ease::Linear);
}

void GameMaskOverlay::Lift(Lifted& one) {
  SceneObject& object = *one.object;
  if (object.Parent() != container.get()) {
    Camera* camera = Canvas::CameraOf(&object);
    // Keeps the size on the screen: if the overlay's view is 10 high and the object's camera shows
    // 5, the scale is doubled.
    float ratio = camera ? overlayCamera->ViewSize().y / camera->ViewSize().y : 1;
    // Has to be taken before the parent changes, as it depends on the camera that shows the object
    // at its old place.
    Vec3 position = TransformPositionToOverlaySpace(&object);
    object.SetParent(container.get());
    object.transform.SetPosition(position);
    Vec3 scale = object.transform.LocalScale();
    object.transform.SetLocalScale({scale.x * ratio, scale.y * ratio, scale.z});
  }
  object.SetSiblingIndex(container->Children().size());
}

void GameMaskOverlay::PutBack() {
  // Emptying the list first makes a second call harmless, such as the one from FinishClosing after
  // LateUpdate has put everything back.
  for (Lifted& one : std::exchange(lifted, {})) {
    SceneObject *object = one.object.get(), *standIn = one.standIn.get();
    // With its old parent gone, the object has nowhere to return to and would stay in the
    // container.
    if (object && !one.parent) object->Destroy();
    if (object && one.parent) {
      object->SetParent(one.parent.get());
      object->transform.SetLocalRotation(one.rotation);
      object->transform.SetLocalScale(one.scale);
      if (standIn) {
        CopyPlace(standIn->transform, object->transform);
        object->SetSiblingIndex(standIn->SiblingIndex());
      }
    }
    if (standIn) standIn->DestroyNow();
  }
}

void GameMaskOverlay::CloseOverlay(bool forceImmediate, Action onClosed) {
  // Lets the callback of an earlier closing run before afterClosing is overwritten.
  FinishClosing();
  fade.Kill();
  closing = true;
  afterClosing = std::move(onClosed);
  if (forceImmediate) return FinishClosing();
  fade = FadeTo(Ref<Graphic>(background), 0, fadeOut).Ease(Ease::Linear);
  fade.OnComplete(this, &GameMaskOverlay::FinishClosing);
}

void GameMaskOverlay::FinishClosing() {
  // Does nothing unless a closing is pending, so callers need not check, and each closing ends
  // once.
  if (!std::exchange(closing, false)) return;
  fade.Kill();
  background->color = backgroundColor.WithAlpha(0);
  PutBack();
  Switch(false);
  // Comes last and with afterClosing already emptied, so that the callback finds the overlay
  // closed and can show it again.
  std::exchange(afterClosing, {})();
}

SceneObject* GameMaskOverlay::GetStandInTransformForObject(const SceneObject* object) const {
  for (const Lifted& one : lifted)
    if (one.object == object) return one.standIn.get();
  return nullptr;
}

Vec3 GameMaskOverlay::TransformPositionToOverlaySpace(const SceneObject* object) const {
  Vec3 position = object->transform.Position();
  Camera* camera = Canvas::CameraOf(object);
  // Goes by way of the screen: the point where the object's camera draws it is turned into the
  // overlay camera's world. Without a camera the position is kept.
  return camera ? overlayCamera->ScreenToWorld(camera->WorldToScreen(position)) : position;
}

void GameMaskOverlay::Describe(Members<GameMaskOverlay>& m) {
  m.field("overlayCamera", &GameMaskOverlay::overlayCamera)
      .field("overlayCanvas", &GameMaskOverlay::overlayCanvas)
      .field("group", &GameMaskOverlay::group)
      .field("container", &GameMaskOverlay::container)
      .field("background", &GameMaskOverlay::background);
}
REGISTER(GameMaskOverlay, Component);
