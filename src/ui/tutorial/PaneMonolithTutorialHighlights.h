#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/layouts/GroupLayout.h"

// Lifts parts of a screen above all else, one at a time, so that a tutorial can speak of them.
class PaneMonolithTutorialHighlights : public Component {
 public:
  // Puts it on the stage, where it looks as if it had never moved.
  SceneObject* HighlightByIndex(int index, SceneObject* stage, bool disableButton);
  void UnhighlightCurrent();

  static void Describe(Members<PaneMonolithTutorialHighlights>& m);

 private:
  std::vector<Ref<SceneObject>> highlights;
  Ref<SceneObject> lifted, parent;
  size_t siblingIndex = 0;  // there, as is the position
  Vec3 position;            // in the world
  std::string layer;
  Ref<LineLayout> layout;  // which would close the gap
  Ref<Button> button;
};
