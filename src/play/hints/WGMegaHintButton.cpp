/*
 * Shows the price of the mega hint on a button and passes the click on to WGMegaHintController,
 * which charges for it and reveals the letters.
 */
#include "core/NotificationCenter.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "play/hints/HintPrice.h"
#include "play/hints/WGMegaHintController.h"
#include "ui/buttons/MyButton.h"

// Only titles that have the mega hint show it.
class WGMegaHintButton : public MyButton {
 public:
  // False stands for a hint that is paid for, not the free lesson.
  void OnButtonClick() override { WGMegaHintController::Instance()->OnMegaHintPressed(false); }
  void UpdateDisplay() { hintCostText->text = FormatNumber(HintPrice::Mega(), App::GetGameEcon().numberFormatInt); }

  static void Describe(Members<WGMegaHintButton>& m) {
    m.field("hintCostText", &WGMegaHintButton::hintCostText).handler("OnKnobsRead", &WGMegaHintButton::UpdateDisplay);
  }

 private:
  void Enabled() override {
    // Switches off the parent, so that whatever else lies under it disappears together with the
    // button.
    if (!App::Gameplay().SupportsMegaHint()) object->Parent()->SetActive(false);
  }
  void Start() override {
    MyButton::Start();
    NotificationCenter::AddObserver(this, "OnKnobsRead");
    UpdateDisplay();
  }

  Ref<Text> hintCostText;
};
REGISTER(WGMegaHintButton, MyButton);
