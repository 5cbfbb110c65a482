#include <algorithm>

#include "audio/WGSoundController.h"
#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Particles.h"
#include "player/Player.h"
#include "services/adverts/AdsUIController.h"
#include "titles/askerlane/quiz/QZAMainController.h"
#include "titles/askerlane/subjects/QZAUtils.h"
#include "ui/windows/WGWindow.h"

// A category has opened. One tap tells which, the next leads on to the choice of three.
class QZACategoryUnlockPopup : public WGWindow {
 public:
  static void Describe(Members<QZACategoryUnlockPopup>& m) {
    m.field("unlockButton", &QZACategoryUnlockPopup::unlockButton)
        .field("newCategoryText", &QZACategoryUnlockPopup::newCategoryText)
        .field("continueText", &QZACategoryUnlockPopup::continueText)
        .field("categoryImage", &QZACategoryUnlockPopup::categoryImage)
        .field("revealFlourish", &QZACategoryUnlockPopup::revealFlourish);
  }

 private:
  void Created() override {
    WGWindow::Created();
    newCategoryText->text = "?";
    continueText->text = "Tap to Reveal";
    unlockButton->clicked.Add(this, &QZACategoryUnlockPopup::UnlockCategory);
    Action_OnClose = [] {
      AdsUIController::ShowInterstitial(InterstitialContext::OnLevelComplete);
      if (QZAMainController* quiz = QZAMainController::Instance()) quiz->Init();
    };
  }

  void UnlockCategory() {
    const std::string fresh = QZADataParser::Instance()->NewSubCategory();
    newCategoryText->text = QZAUtils::GetCategoryName(fresh);
    categoryImage->picture = QZAUtils::GetCategoryIcon(fresh);
    categoryImage->object->SetActive(true);
    PunchScale(categoryImage, 0.5f, {.strength = {0.2f, 0.2f}, .vibrato = 3});
    revealFlourish->Play();
    WGSoundController::Play("Right");
    continueText->text = "Tap to Continue";
    unlockButton->clicked.Replace({this, &QZACategoryUnlockPopup::CloseWindow});
  }

  Ref<Button> unlockButton;
  Ref<Text> newCategoryText, continueText;
  Ref<Image> categoryImage;
  Ref<Particles> revealFlourish;
};
REGISTER(QZACategoryUnlockPopup, WGWindow);
