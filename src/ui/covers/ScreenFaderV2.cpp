/*
 * Fades a canvas group that holds a copy of the scene's tagged background, or shows the plain
 * object if there is none. Prepare makes the copy before the cover appears, and SetBlocking drops
 * it once the cover no longer blocks.
 */
#include "ui/covers/ScreenFaderV2.h"

#include "engine/interface/Canvas.h"
#include "engine/interface/Image.h"

void ScreenFaderV2::Prepare() {
  // Prepare can run again before blocking has ended, and the earlier copy would then be left
  // behind when the reference is overwritten.
  if (backgroundCopy) backgroundCopy->DestroyNow();
  SceneObject* background = Objects::WithTag("background_image");
  if (plain) plain->SetActive(!background);
  if (!background || !canvasGroup) return;
  backgroundCopy = background->Instantiate(canvasGroup->object);
  backgroundCopy->tag = "Untagged";  // the next search is to find the new scene's
  if (Image* picture = backgroundCopy->Get<Image>()) picture->takesTaps = true;
  if (Canvas* own = backgroundCopy->Get<Canvas>()) SceneObject::Destroy(own);
}

void ScreenFaderV2::SetOpacity(float value) {
  if (canvasGroup) canvasGroup->alpha = value;
}

void ScreenFaderV2::SetBlocking(bool value) {
  if (!value && backgroundCopy) backgroundCopy->Destroy();  // its picture takes up as much memory as the screen
  if (!canvasGroup) return;
  canvasGroup->interactable = value;
  canvasGroup->blocksTaps = value;
}

void ScreenFaderV2::Describe(Members<ScreenFaderV2>& m) {
  m.field("canvasGroup", &ScreenFaderV2::canvasGroup).field("plain", &ScreenFaderV2::plain);
}
REGISTER(ScreenFaderV2, Component);
