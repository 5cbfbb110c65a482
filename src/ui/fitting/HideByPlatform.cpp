#include "engine/objects/SceneObject.h"

// Hides its object on the platforms that it is not meant for. Every device of ours answers as an Android phone.
class HideByPlatform : public Component {
 public:
  bool hideOnAndroid = false;

  static void Describe(Members<HideByPlatform>& m) { m.field("hideOnAndroid", &HideByPlatform::hideOnAndroid); }

 private:
  void Enabled() override {
    if (hideOnAndroid) object->SetActive(false);
  }
};
REGISTER(HideByPlatform, Component);
