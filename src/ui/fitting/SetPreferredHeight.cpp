/*
 * Start and every change of size write the canvas height plus an offset into the minimum height of
 * the LayoutElement on the same object.
 */
#include "engine/interface/Canvas.h"
#include "engine/interface/layouts/Layout.h"
#include "engine/objects/SceneObject.h"

// Makes its object at least as high as the canvas around it.
class SetPreferredHeight : public Component {
 public:
  bool matchCanvasHeight = false;
  float heightOffset = 0;

  static void Describe(Members<SetPreferredHeight>& m) {
    m.field("matchCanvasHeight", &SetPreferredHeight::matchCanvasHeight)
        .field("heightOffset", &SetPreferredHeight::heightOffset);
  }

 private:
  void Start() override { SizeChanged(); }
  void SizeChanged() override {
    LayoutElement* element = object->Get<LayoutElement>();
    Canvas* canvas = Canvas::Above(object);
    // A canvas 1920 high with an offset of -100 gives 1820. If a condition fails, the old minimum
    // stays.
    if (element && canvas && matchCanvasHeight) element->minHeight = canvas->transform().Size().y + heightOffset;
  }
};
REGISTER(SetPreferredHeight, Component);
