#pragma once

#include "engine/controls/InputField.h"
#include "engine/controls/ScrollView.h"
#include "titles/foilrush/sweepstakes/SweepstakesSDK.h"
#include "ui/lists/Dropdown.h"

// The form that asks who the player is, just for play. What is written there leaves it only for the service, and is
// gone once that has answered or the window closes.
class IdentityForm : public Component {
 public:
  PayoutDetails Details() const;
  static bool IsComplete(const PayoutDetails& details);
  void Clear();

  static void Describe(Members<IdentityForm>& m);

 private:
  void Created() override;
  void Update() override;

  Ref<InputField> firstName, lastName, email, addressOne, addressTwo, city, zip, phone, birthDate;
  Ref<Dropdown> state, payMethod;  // of both the first option stands for none
  Ref<ScrollView> scroll;
  Ref<InputField> inSight;  // the field that was last brought above the keyboard
};
