/*
 * Moves one of the listed objects onto a stage and later back again. HighlightByIndex notes
 * parent, sibling index, position and layer before it changes them, and UnhighlightCurrent uses
 * those notes. There is room for one object's notes only.
 */
#include "ui/widgets/PaneMonolithTutorialHighlights.h"

#include "engine/interface/Canvas.h"

SceneObject* PaneMonolithTutorialHighlights::HighlightByIndex(int index, SceneObject* stage, bool disableButton) {
  // Comes before the index is checked, so an index out of range still puts the last object back.
  UnhighlightCurrent();
  if (index < 0 || index >= static_cast<int>(highlights.size()) || !highlights[index] || !stage) return nullptr;
  SceneObject* lifted = highlights[index].get();
  current = {lifted, lifted->Parent(), lifted->SiblingIndex()};
  position = lifted->transform.Position();
  layer = std::exchange(lifted->layer, object->layer);
  layout = lifted->Parent() ? lifted->Parent()->Get<LineLayout>() : nullptr;
  // Must be off before the object leaves its parent, or the siblings would move up.
  if (layout) layout->SetEnabled(false);
  button = disableButton ? lifted->Get<Button>() : nullptr;
  if (button) button->interactable = false;

  Camera *from = Canvas::CameraOf(lifted), *to = Canvas::CameraOf(stage);
  lifted->SetParent(stage);
  // The stage may have another camera, so the position goes through the screen to keep the object
  // at the same spot.
  if (from && to) lifted->transform.SetPosition(to->ScreenToWorld(from->WorldToScreen(position)));
  return lifted;
}

void PaneMonolithTutorialHighlights::UnhighlightCurrent() {
  if (SceneObject* lifted = current.object.get()) {
    current.Restore();
    lifted->transform.SetPosition(position);
    lifted->layer = layer;
  }
  if (layout) layout->SetEnabled(true);
  if (button) button->interactable = true;
  // With the notes emptied, a second call does nothing.
  current = {};
  layout = nullptr;
  button = nullptr;
}

void PaneMonolithTutorialHighlights::Describe(Members<PaneMonolithTutorialHighlights>& m) {
  m.field("highlights", &PaneMonolithTutorialHighlights::highlights)
      .handler("UnhighlightCurrent", &PaneMonolithTutorialHighlights::UnhighlightCurrent);
}
REGISTER(PaneMonolithTutorialHighlights, Component);
