/*
 * Loads a draft picture named by file when the component is created, or takes one through
 * SetImage, and lets a slider set how far the real screen shows through.
 */
#include "engine/interface/Image.h"
#include "engine/objects/SceneObject.h"
#include "engine/storage/Disk.h"

// Lays a draft of a screen over the real one, to compare them.
class MRF_MocksViewer : public Component {
 public:
  void OnOpacitySliderChanged(float value) {
    // Replaces only the alpha; the rest of the tint stays.
    if (currentMock) currentMock->color = currentMock->color->WithAlpha(value);
  }
  void SetImage(Picture picture) {
    image = std::move(picture);
    if (currentMock) currentMock->Show(image);
  }
  // Gives back what SetImage stored; a draft loaded from file is not copied into image.
  Picture GetImage() const { return currentMock ? image : Picture(); }

  static void Describe(Members<MRF_MocksViewer>& m) {
    m.field("currentMock", &MRF_MocksViewer::currentMock)
        .field("file", &MRF_MocksViewer::file)
        .handler("OnOpacitySliderChanged", &MRF_MocksViewer::OnOpacitySliderChanged);
  }

 private:
  void Created() override {
    if (!file.empty() && !currentMock->Load(Disk::Read(file).value_or(""))) Log::Warning("there is no draft " + file);
  }

  Ref<RawImage> currentMock;
  std::string file;  // of the draft
  Picture image;
};
REGISTER(MRF_MocksViewer, Component);
