#include "engine/interface/Image.h"
#include "engine/objects/SceneObject.h"
#include "engine/time/Time.h"

// Lets the picture beside it run past, again and again.
class PaneRawImageScrollUV : public Component {
 public:
  void SynchronizeUVs() { Show({}); }  // back to where it began, so that several run alike

  static void Describe(Members<PaneRawImageScrollUV>& m) {
    m.field("scrollSpeed", &PaneRawImageScrollUV::scrollSpeed)
        .field("resetOnEnable", &PaneRawImageScrollUV::resetOnEnable)
        .handler("SynchronizeUVs", &PaneRawImageScrollUV::SynchronizeUVs);
  }

 private:
  void Enabled() override {
    if (resetOnEnable) SynchronizeUVs();
  }
  void Update() override { Show(current + scrollSpeed * Time::delta); }

  void Show(Vec2 next) {
    current = {std::abs(next.x) >= 1 ? 0 : next.x, std::abs(next.y) >= 1 ? 0 : next.y};
    Image* image = object->Get<Image>();
    if (image) image->window = Rect{current.x, current.y, image->window->width, image->window->height};
  }

  Vec2 scrollSpeed;  // in pictures a second
  bool resetOnEnable = false;
  Vec2 current;
};
REGISTER(PaneRawImageScrollUV, Component);
