#include "engine/objects/SceneObject.h"

// Hides its object on platforms that it is not meant for. Desktop devices count as Android phones.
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
