#include "ui/fitting/CCamera.h"

#include "engine/objects/SceneObject.h"

void CCamera::Update() {
  if (screen != Camera::ScreenSize()) UpdateCamera();
}

// `aspect` is the long side over the short one. A screen that is longer than the design's longest shape shows more at
// its ends; one that is shorter than the shortest shows more at its sides.
void CCamera::UpdateCamera() {
  Camera* camera = object->Get<Camera>();
  if (!camera) return;
  screen = Camera::ScreenSize();
  bool matchWidth = minWidth == maxWidth;
  if (landscape) {
    float aspect = screen.x / screen.y;
    float least = minWidth / std::min(minHeight, maxHeight), most = maxWidth / std::max(minHeight, maxHeight);
    float shape = std::min(std::max(aspect, least), most);
    width = matchWidth ? minWidth / 200 : shape * minHeight / 200;
    height = matchWidth ? width / shape : minHeight / 200;
    camera->orthographicSize = aspect < least ? width / aspect : height;
  } else {
    float aspect = screen.y / screen.x;
    float least = minHeight / std::max(minWidth, maxWidth), most = maxHeight / std::min(minWidth, maxWidth);
    float shape = std::min(std::max(aspect, least), most);
    width = matchWidth ? minWidth / 200 : minHeight / 200 / shape;
    height = matchWidth ? shape * width : minHeight / 200;
    camera->orthographicSize = aspect < most ? height : aspect * width;
  }
  onScreenSizeChanged();
}

void CCamera::Describe(Members<CCamera>& m) {
  m.field("landscape", &CCamera::landscape)
      .field("minWidth", &CCamera::minWidth)
      .field("minHeight", &CCamera::minHeight)
      .field("maxWidth", &CCamera::maxWidth)
      .field("maxHeight", &CCamera::maxHeight)
      .field("onScreenSizeChanged", &CCamera::onScreenSizeChanged);
}
REGISTER(CCamera, Component);
