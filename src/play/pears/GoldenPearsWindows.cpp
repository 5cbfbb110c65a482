/*
 * Implements the window that sells multiplier steps. UpdateUI fills it from
 * GoldenMultiplierManager at the start and after each purchase, so the window keeps no copy of the
 * values. Buy either celebrates and refreshes, or shows a tooltip and locks the button until
 * UnlockButton runs.
 */
#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "engine/motion/Particles.h"
#include "engine/values/Format.h"
#include "play/pears/GoldenMultiplierManager.h"
#include "play/pears/GoldenPearsStatView.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindowManager.h"

// Sells the next step of the golden multiplier and tells what else adds to it.
class WGGoldenMultiplierPopup : public WGWindow {
 public:
  static void Describe(Members<WGGoldenMultiplierPopup>& m) {
    using P = WGGoldenMultiplierPopup;
    m.field("multiplierText", &P::multiplierText)
        .field("addMultiplierButton", &P::addMultiplierButton)
        .field("addMultiplierButtonText", &P::addMultiplierButtonText)
        .field("addMultiplierButtonCostText", &P::addMultiplierButtonCostText)
        .field("addMultiplierButtonCostGroup", &P::addMultiplierButtonCostGroup)
        .field("notEnoughTooltip", &P::notEnoughTooltip)
        .field("flourish", &P::flourish)
        .field("bonuses", &P::bonuses)
        .field("ticketBonus", &P::ticketBonus)
        .field("difficultyBonus", &P::difficultyBonus)
        .handler("Buy", &P::Buy)
        .handler("UnlockButton", &P::UnlockButton);
  }

 private:
  void Start() override { UpdateUI(); }

  void UpdateUI() {
    // Refers to the bought part, while the number shown above it is the total. The total can thus
    // pass the maximum while the button still sells.
    bool most = GoldenMultiplierManager::IsMaxGoldenMultiplier();
    multiplierText->text = GoldenPearsMultiplierStatView::Format(GoldenMultiplierManager::GetCurrentGoldenMultiplier());
    addMultiplierButton->interactable = !most;
    addMultiplierButtonCostGroup->SetActive(!most);
    addMultiplierButtonCostText->text =
        FormatNumber(GoldenMultiplierManager::GetNextCost(), App::GetGameEcon().numberFormatInt);
    addMultiplierButtonText->text =
        most ? Localization::Localize("max_reached_upper", "MAX REACHED")
             : "+" + FormatNumber(GoldenMultiplierManager::GetMultiplierIncrement(), "0.#") + "X";

    // Both results are stored first so that both lines get updated. Joined directly with ||, a
    // ticket would keep the difficulty line from being touched.
    bool ticket = Tell(ticketBonus, GoldenMultiplierManager::GetCurrentBonusFromSubs(),
                       Localization::Localize("includes_x_ticket", "Includes {0}X from your active Golden Ticket"));
    bool difficulty =
        Tell(difficultyBonus, GoldenMultiplierManager::GetCurrentBonusFromDifficulty(),
             Localization::Localize("includes_x_difficulty", "Includes {0}X from your difficulty setting"));
    bonuses->SetActive(ticket || difficulty);
  }

  static bool Tell(const Ref<Text>& line, float multiplier, const std::string& text) {
    // Hides the whole row around the text when there is no such bonus. The line names the full
    // multiplier, although the total grows only by its part above 1.
    line->object->Parent()->SetActive(multiplier > 0);
    line->text = FormatText(text, FormatNumber(multiplier, "0.##"));
    return multiplier > 0;
  }

  void Buy() {
    auto* multiplier = GoldenMultiplierManager::Instance();
    if (!multiplier || !multiplier->PurchaseMultiplier()) {
      notEnoughTooltip->SetActive(true);
      // Locked while the tooltip shows, so that further taps cannot start more delayed calls.
      addMultiplierButton->interactable = false;
      return CallLater("UnlockButton", 4);
    }
    // Reads the total after the purchase, so the sparks fit the number that UpdateUI is about to
    // show.
    flourish->Emit(SparksFor(GoldenMultiplierManager::GetCurrentGoldenMultiplier()));
    UpdateUI();
  }

  // Round numbers are celebrated.
  static int SparksFor(float total) {
    // Whole hundredths make the remainders exact, which a float such as 2.3 would not. A total of
    // 5 gives 500 and 600 sparks, 2 gives 200 and 300 sparks, and 1.5 gives 150 and 100 sparks.
    int hundredths = static_cast<int>(std::lround(total * 100));
    return hundredths % 500 == 0 ? 600 : hundredths % 100 == 0 ? 300 : 100;
  }

  void UnlockButton() {
    notEnoughTooltip->SetActive(false);
    addMultiplierButton->interactable = true;
  }

  Ref<Text> multiplierText, addMultiplierButtonText, addMultiplierButtonCostText;
  Ref<Button> addMultiplierButton;
  Ref<SceneObject> addMultiplierButtonCostGroup, notEnoughTooltip, bonuses;
  Ref<Particles> flourish;
  Ref<Text> ticketBonus, difficultyBonus;
};

REGISTER(WGGoldenMultiplierPopup, WGWindow);
