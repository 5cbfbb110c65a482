#include "core/config/CompanyDevices.h"
#include "engine/objects/SceneObject.h"

// Keeps its object for developers.
class DisableOnNonCompanyDevice : public Component {
  void Created() override {
    if (!CompanyDevices::Instance().CompanyDevice()) object->SetActive(false);
  }
};
REGISTER(DisableOnNonCompanyDevice, Component);
