/*
 * Fills a window with the kind, the number of rewards and the words left of the current chest. All
 * of it is read once, on creation, so an open window does not follow later changes.
 */
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "titles/grovewick/chest/GVWWordChestManager.h"
#include "ui/windows/WGWindow.h"

namespace Grovewick {
// What kind of chest it is, and what it still wants.
class GVWWordChestProgressPopup : public WGWindow {
 public:
  static void Describe(Members<GVWWordChestProgressPopup>& m) {
    using P = GVWWordChestProgressPopup;
    m.field("titleText", &P::titleText)
        .field("rewardsAmountText", &P::rewardsAmountText)
        .field("wordsRemainingText", &P::wordsRemainingText);
  }

 private:
  void Created() override {
    static constexpr Phrase titles[] = {Phrase{"gvw_bronze_chest", "BRONZE CHEST"},
                                        Phrase{"gvw_silver_chest", "SILVER CHEST"},
                                        Phrase{"gvw_gold_chest", "GOLD CHEST"}};
    WGWindow::Created();
    const ChestKind& kind = GVWWordChestManager::CurrentKind();
    const int left = GVWWordChestManager::WordsLeft();
    // The titles stand in the order of ChestType without None, hence the minus one. CurrentKind
    // starts a chest where there is none, so None does not arrive here.
    titleText->text = titles[static_cast<size_t>(kind.type) - 1].Localized();
    rewardsAmountText->text =
        FormatText(Localization::Localize("gvw_contains_#", "Contains {0} Rewards!"), kind.rewards);
    // Zero and one have sentences of their own; only the plural takes the number.
    wordsRemainingText->text =
        left == 0   ? Localization::Localize("gvw_chest_waits", "It opens in your next level")
        : left == 1 ? Localization::Localize("gvw_one_more_word", "Make 1 More Word to open!")
                    : FormatText(Localization::Localize("gvw_#_more_words", "Make {0} More Words to open!"), left);
  }

  Ref<Text> titleText, rewardsAmountText, wordsRemainingText;
};
REGISTER(GVWWordChestProgressPopup, WGWindow);
}  // namespace Grovewick
