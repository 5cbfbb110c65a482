#include "core/config/CompanyDevices.h"
#include "engine/objects/SceneObject.h"

// Hides its object on players' devices.
class DisableOnNonCompanyDevice : public Component {
  void Created() override {
    if (!CompanyDevices::Instance().CompanyDevice()) object->SetActive(false);
  }
};
REGISTER(DisableOnNonCompanyDevice, Component);
