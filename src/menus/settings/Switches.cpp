#include "audio/WGAudioController.h"
#include "engine/controls/Toggle.h"
#include "phone/LocalNotificationsPlugin.h"

// The settings' switches are inverted: "on" mutes.
class WGMyToggle : public Component {
 protected:
  void Start() override {
    toggle = object->Get<Toggle>();
    if (!toggle) return;
    toggle->SetOn(IsOff());
    toggle->changed.Add(this, &WGMyToggle::OnToggleChange);
  }
  virtual bool IsOff() const = 0;
  virtual void SwitchOff(bool off) = 0;

 private:
  void OnToggleChange(bool off) {
    SwitchOff(off);
    WGSoundController::Play(ButtonClip::Default);
  }

  Ref<Toggle> toggle;
};
REGISTER(WGMyToggle, Component);

class WGToggleMusicToggle : public WGMyToggle {
  bool IsOff() const override {
    auto* audio = WGAudioController::Instance();
    return !audio || !audio->IsMusicEnabled();
  }
  void SwitchOff(bool off) override {
    auto* audio = WGAudioController::Instance();
    if (audio && audio->music) audio->music->SetEnabled(!off, true);
  }
};
REGISTER(WGToggleMusicToggle, WGMyToggle);

// Muting the sounds also mutes the music if its switch is beside this one; unmuting does not bring it back.
class WGToggleSoundToggle : public WGMyToggle {
  bool IsOff() const override {
    auto* audio = WGAudioController::Instance();
    return !audio || !audio->IsSoundEnabled();
  }
  void SwitchOff(bool off) override {
    auto* audio = WGAudioController::Instance();
    if (audio && audio->sound) audio->sound->SetEnabled(!off, true);
    auto* music = off && object->Parent() ? object->Parent()->GetBelow<WGToggleMusicToggle>(true) : nullptr;
    if (music) music->object->Get<Toggle>()->SetOn(true);
  }
};
REGISTER(WGToggleSoundToggle, WGMyToggle);

class WGToggleNotificationsToggle : public WGMyToggle {
  bool IsOff() const override { return !LocalNotificationsPlugin::AllOn(); }
  void SwitchOff(bool off) override {
    if (off)
      LocalNotificationsPlugin::DisableNotifications();
    else
      LocalNotificationsPlugin::EnableNotifications();
  }
};
REGISTER(WGToggleNotificationsToggle, WGMyToggle);
