#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"

// Darkens the whole screen except for some objects. They move to a canvas above the darkness without changing their
// position on the screen, and back afterwards. Meanwhile a stand-in keeps their place in layouts. It also ends by
// itself when whoever asked for it is switched off or gone.
class GameMaskOverlay : public MonoSingleton<GameMaskOverlay> {
 public:
  // Without a colour it stays as it is.
  void SetOptions(std::optional<Color> background, float fadeInDuration, float fadeOutDuration);

  // May be called again to lift more; later ones lie on top. Another one's darkness ends first.
  void ShowOverlay(Component& asking, const std::vector<SceneObject*>& contentToOverlay = {});
  void CloseOverlay(bool forceImmediate, Action onClosed = {});
  void CloseOverlay(Action onClosed = {}) { CloseOverlay(false, std::move(onClosed)); }

  void SetBlockRaycasts(bool blocks);  // false: taps go through to the game, also on what is lifted
  void LetTapsThroughDarkness() { background->takesTaps = false; }  // until the overlay closes

  SceneObject* GetStandInTransformForObject(const SceneObject* object) const;
  Vec3 TransformPositionToOverlaySpace(const SceneObject* object) const;  // where it is for the eye

  static void Describe(Members<GameMaskOverlay>& m);

 protected:
  void InitMonoSingleton() override;
  void LateUpdate() override;

 private:
  // An object that was moved, and how to put it back.
  struct Lifted {
    Ref<SceneObject> object, parent, standIn;
    float rotation;
    Vec3 scale;
  };
  void Lift(Lifted& lifted);
  void PutBack();
  void FinishClosing();
  void Switch(bool on);

  Ref<Component> owner;  // who has asked
  Ref<Camera> overlayCamera;
  Ref<Canvas> overlayCanvas;
  Ref<CanvasGroup> group;
  Ref<SceneObject> container;
  Ref<Image> background;
  Color backgroundColor{0, 0, 0, 0.65f};
  float fadeIn = 0.15f, fadeOut = 0.15f;

  std::vector<Lifted> lifted;
  Tween fade;
  bool blocksTaps = true, closing = false;
  Action afterClosing;
};
