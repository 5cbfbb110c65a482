#include "engine/motion/Fades.h"
#include "engine/time/Time.h"
#include "net/NetworkConnectivityPinger.h"
#include "play/MainController.h"
#include "play/meanings/DisplayWordDefinition.h"

// A card that goes by itself after a while, or with a tap anywhere.
class FlyoutDefinition : public DisplayWordDefinition {
 public:
  void OpenButLoad(const std::string& word) override {
    bool online = NetworkConnectivityPinger::Connected();
    Present(online ? definitionGroup : internetConnectionGroup, online ? 5 : 2.5f);
    DisplayWordDefinition::OpenButLoad(word);
  }

  // What the device knows it also shows without a connection.
  void Init(const Json& definition) override {
    Present(definitionGroup, 5);
    DisplayWordDefinition::Init(definition);
  }

  void ShowFTUXMessage() override { Present(tutorialGroup, 2.5f); }

  static void Describe(Members<FlyoutDefinition>& m) {
    m.field("group", &FlyoutDefinition::group)
        .field("definitionGroup", &FlyoutDefinition::definitionGroup)
        .field("internetConnectionGroup", &FlyoutDefinition::internetConnectionGroup)
        .field("tutorialGroup", &FlyoutDefinition::tutorialGroup);
  }

 private:
  void Created() override {
    if (MainController* level = MainController::Instance())
      level->onLevelComplete.Add(this, &FlyoutDefinition::Dismiss);
  }

  // It may be fading away by now: then it comes back with the new content.
  void Present(const Ref<SceneObject>& content, float seconds) {
    for (auto& each : {definitionGroup, internetConnectionGroup, tutorialGroup}) each->SetActive(each == content);
    secondsLeft = seconds;
    SetEnabled(true);
  }

  void Enabled() override { Fade(1, 0); }

  void Update() override {
    DisplayWordDefinition::Update();
    secondsLeft -= Time::delta;
    if (secondsLeft <= 0 || Pointer::WasPressed()) Dismiss();
  }

  // A moment later, so that a tap on another word only changes what the card says.
  void DisableMe() override {
    Fade(0, 0.1f).OnComplete(this, [this] { object->SetActive(false); });
  }

  Tween& Fade(float alpha, float delay) {
    fading.Kill();
    group->blocksTaps = alpha > 0;
    return fading = FadeTo(group, alpha, 0.3f).Delay(delay);
  }

  Ref<CanvasGroup> group;
  Ref<SceneObject> definitionGroup, internetConnectionGroup, tutorialGroup;
  float secondsLeft = 0;
  Tween fading;
};
REGISTER(FlyoutDefinition, DisplayWordDefinition);
