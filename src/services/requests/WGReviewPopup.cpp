#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/titles/GameBehavior.h"
#include "device/Device.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "net/ServerHandler.h"
#include "offers/WGSubscriptionManager.h"
#include "phone/HelpshiftPlugin.h"
#include "player/Player.h"
#include "services/adverts/AdsUIController.h"
#include "services/requests/ReviewReward.h"
#include "services/requests/StarRating.h"
#include "services/requests/WGReviewManager.h"
#include "tracking/TrackingComponent.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindow.h"

namespace {
constexpr int giftDays = 3;
}  // namespace

// Asks for a rating. Five stars lead to the store's page and to some coins, fewer to the question what would be better.
// One page of it shows at a time.
class WGReviewPopup : public WGWindow {
 public:
  static void Describe(Members<WGReviewPopup>& m) {
    using W = WGReviewPopup;
    m.field("pages", &W::pages)
        .field("titleText", &W::titleText)
        .field("closeButton", &W::closeButton)
        .field("stars", &W::stars)
        .field("yourStars", &W::yourStars)
        .field("submitButton", &W::submitButton)
        .field("shareRewardText", &W::shareRewardText)
        .field("feedbackLessAdsButton", &W::feedbackLessAdsButton)
        .field("feedbackMoreCoinsButton", &W::feedbackMoreCoinsButton)
        .field("giftText", &W::giftText)
        .field("thanksRewardText", &W::thanksRewardText)
        .field("thanksTexts", &W::thanksTexts)
        .field("collectButton", &W::collectButton)
        .field("coinsAnim", &W::coinsAnim)
        .field("asksLess", &W::asksLess)
        .handler("OnClick_Submit", &W::OnClick_Submit)
        .handler("OnClick_Share", &W::OnClick_Share)
        .handler("OnClick_Feedback", &W::OnClick_Feedback)
        .handler("OnClickTooManyAds", &W::OnClickTooManyAds)
        .handler("OnClickNotEnoughCoins", &W::OnClickNotEnoughCoins)
        .handler("OnClickOtherSuggestion", &W::OnClickOtherSuggestion)
        .handler("OnClick_Collect", &W::OnClick_Collect);
  }

 private:
  void Created() override {
    WGWindow::Created();
    shareRewardText->text = thanksRewardText->text = reward->Amount();
    std::string thanks =
        App::Title().IsWordGame()
            ? Localization::Localize("rfeedback_thanks_popup", "Your feedback helps us make #game-name better!")
            : FormatText(Localization::Localize("wgreviewpopup_feedback_rating",
                                                "Your feedback helps make {0} the best game possible!"),
                         App::Configuration().appConfig.gameName);
    for (auto& text : thanksTexts) text->text = thanks;
    stars->changed.Add(this, &WGReviewPopup::OnStars);
    Show("Rate", Localization::Localize("having_fun_q_upper", "HAVING FUN?"));
    OnStars();
  }

  void Show(const std::string& page, const std::string& title) {
    for (auto& each : pages) each->SetActive(each->name == page);
    titleText->text = FormatText(App::GetGameEcon().TitleFormat(), title);
  }
  void ShowThankful(const std::string& page) { Show(page, Localization::Localize("thank_you_e_upper", "THANK YOU!")); }

  void OnStars() { submitButton->interactable = stars->Rating() > 0; }

  void OnClick_Submit() {
    int rating = stars->Rating();
    didReview = true;
    WGReviewManager::HandleReviewSelected(rating, asksLess);
    if (rating == 5) {
      yourStars->SetRating(rating);
      ShowThankful("Share");
    } else if (!asksLess) {
      ShowFeedback();
    } else {
      ShowThankful(rating < 3 ? "Suggest" : "Thanks");
    }
  }

  void ShowFeedback() {
    bool sells = App::Title().SupportsSubscriptions(), hasBought = App::Player().numPurchase > 0;
    bool hasTrial = sells && WGSubscriptionManager::WillGetFreeTrial(WGSubscriptionManager::Ticket::Golden) &&
                    WGSubscriptionManager::WillGetFreeTrial(WGSubscriptionManager::Ticket::Silver);
    feedbackMoreCoinsButton->SetActive(hasTrial);
    feedbackLessAdsButton->SetActive(!hasBought);
    ShowThankful(hasTrial || (sells && !hasBought) ? "Feedback" : "Suggest");
  }

  // The reward is for the visit, whatever is said there.
  void OnClick_Share() {
    reward->Owe();
    ShowThankful("Reward");
    closeButton->SetActive(false);
    TrackingComponent::SetCurrentIntent(TrackingComponent::AppPauseIntent::Ratings);
    Device::OpenAddress(App::Configuration().appConfig.Key("marketUrl").value_or(""));
  }

  void OnClick_Feedback() {
    ShowThankful("Thanks");
    if (!App::Player().isTroll) HelpshiftPlugin::ShowSupport();
  }
  void OnClickOtherSuggestion() {
    WGReviewManager::DoAmpTracking("Other");
    OnClick_Feedback();
  }

  void OnClickTooManyAds() {
    AdsManager::SetAdsCooldownEnd(
        std::max(AdsManager::AdsCooldownEnd(), ServerHandler::ServerTime()).AddDays(giftDays));
    AdsUIController::ShowOrHideBanner();
    giftText->text = FormatText(
        Localization::Localize("review_no_ads", "We’d like to give you {0} days with no ads on us!"), giftDays);
    WGReviewManager::DoAmpTracking("Too Many Ads");
    ShowThankful("Gift");
  }
  void OnClickNotEnoughCoins() {
    giftText->text = FormatText(
        Localization::Localize("review_free_trial",
                               "We’d like to give you {0} days with the Golden Ticket. Enjoy the extra coins!"),
        giftDays);
    App::Title().ShowPaneMonolith("WGSubscriptionPopup", true);
    WGReviewManager::DoAmpTracking("Not enough Coins");
    ShowThankful("Gift");
  }

  void OnClick_Collect() {
    collectButton->interactable = false;
    Decimal before = CurrencyController::GetBalance();
    reward->Pay();
    if (!coinsAnim) return CloseWindow();
    coinsAnim->onComplete = {this, &WGReviewPopup::CloseWindow};
    coinsAnim->Play(before, CurrencyController::GetBalance());
  }

  void Disabled() override {
    reward->Pay();
    if (!didReview) WGReviewManager::HandleReviewSelected(WGReviewManager::declined, false);
    WGWindow::Disabled();
  }

  const std::unique_ptr<ReviewReward> reward = Maker<ReviewReward, WordGames::GameNames>::Make(App::Game());
  std::vector<Ref<SceneObject>> pages;
  Ref<Text> titleText, shareRewardText, thanksRewardText, giftText;
  std::vector<Ref<Text>> thanksTexts;
  Ref<SceneObject> closeButton, feedbackLessAdsButton, feedbackMoreCoinsButton;
  Ref<StarRating> stars, yourStars;
  Ref<Button> submitButton, collectButton;
  Ref<CurrencyCollectAnimationInstantiator> coinsAnim;
  bool asksLess = false;  // some titles take what there is in place of asking for reasons
  bool didReview = false;
};
REGISTER(WGReviewPopup, WGWindow);
