/*
 * Start subscribes the virtual OnButtonClick to the Button on the same object, so an override in a
 * derived class answers the click instead.
 */
#include "ui/buttons/MyButton.h"

#include "audio/WGSoundController.h"
#include "engine/objects/SceneObject.h"

void MyButton::Start() {
  button = object->Get<Button>();
  if (button) button->clicked.Add(this, &MyButton::OnButtonClick);
}

void MyButton::OnButtonClick() {
  if (!useCustomSound) WGSoundController::Play(ButtonClip::Default);
}

void MyButton::Describe(Members<MyButton>& m) { m.field("useCustomSound", &MyButton::useCustomSound); }
REGISTER(MyButton, Component);
