#include "engine/interface/Image.h"
#include "engine/objects/SceneObject.h"

// Lays a draft of a screen over the real one, to compare them.
class MRF_MocksViewer : public Component {
 public:
  void OnOpacitySliderChanged(float value) {
    if (currentMock) currentMock->color = currentMock->color->WithAlpha(value);
  }
  void SetImage(Picture picture) {
    image = std::move(picture);
    if (currentMock) currentMock->Show(image);
  }
  Picture GetImage() const { return currentMock ? image : Picture(); }

  static void Describe(Members<MRF_MocksViewer>& m) {
    m.field("currentMock", &MRF_MocksViewer::currentMock)
        .handler("OnOpacitySliderChanged", &MRF_MocksViewer::OnOpacitySliderChanged);
  }

 private:
  Ref<RawImage> currentMock;
  Picture image;
};
REGISTER(MRF_MocksViewer, Component);
