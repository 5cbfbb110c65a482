/*
 * Moves one object of a list to a stage, at the same position on the screen, and back again.
 * HighlightByIndex notes the parent, order, position and layer before the move, and
 * UnhighlightCurrent restores them, so one object at most is lifted at a time.
 */
#include "ui/tutorial/PaneMonolithTutorialHighlights.h"

#include "engine/interface/Canvas.h"

SceneObject* PaneMonolithTutorialHighlights::HighlightByIndex(int index, SceneObject* stage, bool disableButton) {
  // Comes before the checks, so an index out of range, such as -1, still ends the present
  // highlight.
  UnhighlightCurrent();
  if (index < 0 || index >= static_cast<int>(highlights.size()) || !highlights[index] || !stage) return nullptr;
  lifted = highlights[index];
  parent = lifted->Parent();
  siblingIndex = lifted->SiblingIndex();
  position = lifted->transform.Position();
  layer = std::exchange(lifted->layer, object->layer);
  layout = parent ? parent->Get<LineLayout>() : nullptr;
  // Otherwise the remaining siblings would close up the gap.
  if (layout) layout->SetEnabled(false);
  button = disableButton ? lifted->Get<Button>() : nullptr;
  if (button) button->interactable = false;

  // Both cameras are looked up before the object changes its parent.
  Camera *from = Canvas::CameraOf(lifted.get()), *to = Canvas::CameraOf(stage);
  lifted->SetParent(stage);
  if (from && to) lifted->transform.SetPosition(to->ScreenToWorld(from->WorldToScreen(position)));
  return lifted.get();
}

// Without its old parent the object has no place to return to.
void PaneMonolithTutorialHighlights::UnhighlightCurrent() {
  if (lifted && !parent) lifted->Destroy();
  if (lifted && parent) {
    lifted->SetParent(parent.get());
    lifted->SetSiblingIndex(siblingIndex);
    lifted->transform.SetPosition(position);
    lifted->layer = layer;
  }
  // Stands outside the block above, so that the layout and the button recover even if the object
  // could not return.
  if (layout) layout->SetEnabled(true);
  if (button) button->interactable = true;
  lifted = nullptr;
  layout = nullptr;
  button = nullptr;
}

void PaneMonolithTutorialHighlights::Describe(Members<PaneMonolithTutorialHighlights>& m) {
  m.field("highlights", &PaneMonolithTutorialHighlights::highlights)
      .handler("UnhighlightCurrent", &PaneMonolithTutorialHighlights::UnhighlightCurrent);
}
REGISTER(PaneMonolithTutorialHighlights, Component);
