/*
 * Extends the popup for a rewarded video so that it can bring gems as well as coins, by the
 * rewardType. Earning and collecting coins stay with the base class; for gems, Earn credits the
 * player and OnCollectClicked then plays the animation, whose end calls SetUp for the next round.
 */
#include "core/app/App.h"
#include "engine/interface/Image.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "services/adverts/WGFreeHintPopup.h"
#include "titles/askerlane/QZAEcon.h"
#include "ui/Localization.h"

// Whoever is short of gems is offered those for a video; whoever is short of coins, coins.
class QZAFreeGemPopup : public WGFreeHintPopup {
 public:
  static void Describe(Members<QZAFreeGemPopup>& m) {
    m.field("gemsAnim", &QZAFreeGemPopup::gemsAnim)
        .field("title", &QZAFreeGemPopup::title)
        .field("film", &QZAFreeGemPopup::film);
  }

 private:
  bool BringsGems() const { return rewardType == CurrencyRewardType::Gems; }
  static int Reward() { return App::GetGameSpecificEcon<QZAEcon>().rewardedVideoGemReward; }

  void SetUp() override {
    WGFreeHintPopup::SetUp();
    // Both are set on every call, so exactly one of the two animations shows, whichever was on
    // before.
    coinsAnim->object->SetActive(!BringsGems());
    gemsAnim->object->SetActive(BringsGems());
    film->picture = BringsGems() ? "askerlane/rewards/gem_film" : "adverts/film";
    title->text = BringsGems() ? Localization::Localize("qza_free_gems", "Free gems")
                               : Localization::Localize("free_coins", "Free coins");
    // For coins the amounts and the explanation stay as the base class left them.
    if (!BringsGems()) return;
    std::string amount = FormatNumber(Reward(), App::GetGameEcon().numberFormatInt);
    amountText->text = coinAmount->text = amount;
    descText->text = FormatText(
        Localization::Localize("qza_free_gems_explanation", "Watch a quick video to receive {0} FREE GEMS!"), amount);
  }

  void UpdateLogic() override {
    // The base class goes first, or its own label could replace the one for gems.
    WGFreeHintPopup::UpdateLogic();
    if (BringsGems() && freeHintButton->interactable)
      buttonText->text = Localization::Localize("qza_get_free_gems_upper", "GET FREE GEMS");
  }

  void Earn() override {
    if (!BringsGems()) return WGFreeHintPopup::Earn();
    App::Player().AddGems(Reward(), "RewardedVideo");
  }

  void OnCollectClicked() override {
    if (!BringsGems()) return WGFreeHintPopup::OnCollectClicked();
    collectButton->interactable = false;
    gemsAnim->onComplete = {this, &QZAFreeGemPopup::SetUp};
    // Earn must have credited the gems by now: with 40 gems and a reward of 5 the count runs from
    // 35 to 40.
    gemsAnim->Play(App::Player().Gems() - Reward(), App::Player().Gems());
  }

  Ref<GemsCollectAnimationInstantiator> gemsAnim;
  Ref<Text> title;
  Ref<Image> film;
};
REGISTER(QZAFreeGemPopup, WGFreeHintPopup);
