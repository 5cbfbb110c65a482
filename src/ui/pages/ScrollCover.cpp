#include "engine/controls/ScrollView.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"

// Covers the top of a page as soon as its list has been scrolled below it, so that the bar can be read. At rest the
// page's scene is seen whole.
class ScrollCover : public Component {
 public:
  static void Describe(Members<ScrollCover>& m) {
    m.field("list", &ScrollCover::list)
        .field("shade", &ScrollCover::shade)
        .field("full", &ScrollCover::full)
        .field("edge", &ScrollCover::edge);
  }

 private:
  void Start() override {
    Color color = shade->color;
    full->color = edge->color = color.WithAlpha(1);
    edge->second = color.WithAlpha(0);
    list->changed.Add(this, [this](Vec2) { Refresh(); });
    Refresh();
  }

  void Refresh() {
    Rect inner = list->ContentRectangle(), view = list->transform().Rectangle();
    float scrolled = inner.y + inner.height - view.y - view.height;
    object->GetOrAdd<CanvasGroup>()->alpha = std::clamp(scrolled / 150, 0.f, 1.f);
  }

  Ref<ScrollView> list;
  Ref<Image> shade, full, edge;
};
REGISTER(ScrollCover, Component);
