#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "engine/motion/Fades.h"
#include "engine/values/Format.h"
#include "services/adverts/AdsUIController.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindow.h"

namespace Cubrix {
// The end of a game of zen: first a breath, then the score.
class KBXGameOverZenScreen : public WGWindow {
 public:
  static void Describe(Members<KBXGameOverZenScreen>& m) {
    using W = KBXGameOverZenScreen;
    m.field("textScoreCurrent", &W::textScoreCurrent)
        .field("textScoreBest", &W::textScoreBest)
        .field("contentGroupRoot", &W::contentGroupRoot)
        .field("contentGroupPrelude", &W::contentGroupPrelude)
        .field("contentGroupResults", &W::contentGroupResults)
        .handler("OnClickRestartLevel", &W::OnClickRestartLevel)
        .field("buttonReview", &W::buttonReview)
        .handler("OnClickHome", &W::OnClickHome)
        .handler("OnReviewPointerDown", &W::OnReviewPointerDown)
        .handler("OnReviewPointerUp", &W::OnReviewPointerUp);
  }

 private:
  void Start() override { Show(); }

  Routine Show() {
    const CubrixPlayer& player = CubrixPlayer::Instance();
    textScoreCurrent->text = std::to_string(player.zenModeScoreCurrent);
    textScoreBest->text = FormatText(Localization::Localize("best_number_upper", "BEST: {0}"), player.zenModeScoreBest);
    contentGroupPrelude->alpha = contentGroupResults->alpha = 0;
    contentGroupResults->object->SetActive(false);
    co_await FadeTo(contentGroupPrelude, 1, 0.2f);
    co_await Seconds{1};
    AdsUIController::ShowInterstitial(InterstitialContext::OnLevelComplete);
    contentGroupResults->object->SetActive(true);
    buttonReview->SetActive(true);
    FadeTo(contentGroupPrelude, 0, 0.5f);
    FadeTo(contentGroupResults, 1, 0.3f);
  }

  void OnClickRestartLevel() {
    CloseWindow();
    App::Title().LoadScene(SceneType::GameMode02, false);
  }

  void OnClickHome() {
    CloseWindow();
    App::Title().OnClickHome();
  }

  // The full board can be looked at.
  void OnReviewPointerDown() { FadeTo(contentGroupRoot, 0, 0.15f); }
  void OnReviewPointerUp() { FadeTo(contentGroupRoot, 1, 0.15f); }

  Ref<Text> textScoreCurrent, textScoreBest;
  Ref<SceneObject> buttonReview;  // beside the rest, or it would fade with it
  Ref<CanvasGroup> contentGroupRoot, contentGroupPrelude, contentGroupResults;
};
REGISTER(KBXGameOverZenScreen, WGWindow);
}  // namespace Cubrix
