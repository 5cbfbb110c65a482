#include "engine/interface/Image.h"
#include "engine/motion/Moves.h"
#include "play/hints/HintMeterHandler.h"

// The meter beside the hint button: a light for each hint since the last super hint. With all of them lit it trembles.
class HintMeterGameplayUI : public Component {
 public:
  static void Describe(Members<HintMeterGameplayUI>& m) { m.field("fillImages", &HintMeterGameplayUI::fillImages); }

 private:
  void Start() override {
    HintMeterHandler* meter = HintMeterHandler::Instance();
    if (!meter) return;
    UpdateHintMeterHints(HintMeterHandler::progressTowardsFreeHint);
    meter->hintMeterUpdate.Add(this, &HintMeterGameplayUI::UpdateHintMeterHints);
  }

  void UpdateHintMeterHints(int progress) {
    for (size_t i = 0; i < fillImages.size(); i++) fillImages[i]->object->SetActive(int(i) < progress);
    StopRoutines();
    if (progress == int(fillImages.size())) Tremble();
  }

  // Each tremor ends where it began.
  Routine Tremble() {
    constexpr float seconds = 0.1f;
    while (true) {
      co_await NextFrame{};
      ShakePosition(this, seconds, {.strength = {2, 2, 0}});
      for (auto& light : fillImages) {
        ShakePosition(light, seconds, {.strength = {1, 1, 0}});
        ShakeScale(light, seconds, {.strength = {0.05f, 0.05f, 0}});
        ShakeRotation(light, seconds, {.strength = {0, 0, 5}});
      }
      co_await ShakeScale(this, seconds, {.strength = {0.02f, 0.02f, 0}});
    }
  }

  std::vector<Ref<Image>> fillImages;
};
REGISTER(HintMeterGameplayUI, Component);
