#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/motion/Animator.h"
#include "titles/foilrush/cards/CardLayout.h"
#include "titles/foilrush/money/ScratcherBankController.h"
#include "ui/buttons/PaneNetworkedButton.h"

// Where a card is chosen and paid for. It lies beside the table on which one is played, and both outlive the change of
// scenes; ScratchCardHost says which of them is seen.
class UIScreenMain_ScratchCard : public Component {
 public:
  void Initialize();  // asks the service for the player's money, and again whenever that is in doubt
  void OnShowing();   // the player has come back to the choice
  void ShowTable();   // a card is played
  void Hide();

  static void Describe(Members<UIScreenMain_ScratchCard>& m);

 private:
  void Created() override;
  void GoBack();
  void OnInitialized();
  void OnNetworkConnectivityResponse();
  void Settle();

  void ChooseFirstCard();
  void Turn(int by);
  void UpdateCard();
  void UpdateCashValues();
  void CheckCanAffordCard();
  void EnablePlay(bool enabled);
  Decimal Price(int card) const;

  void OnPlay(bool connected);
  void OnPlayFailed();
  void OpenWindow(const std::string& name, bool connected);
  void ShowTooltip(bool connected);

  Ref<CanvasGroup> choice;   // this screen
  Ref<SceneObject> table;    // what is seen while a card is played
  Ref<SceneObject> offline;  // beside sums that nobody has told
  Ref<ScratcherBankController> realCashDisplay, scratchCashDisplay;
  Ref<PaneNetworkedButton> cashPlusButton, freeCashButton, cashOutButton, playButton, disabledPlayTooltipButton;
  Ref<Button> settingsTab, leftArrowButton, rightArrowButton;
  Ref<Text> playButtonCostText;
  Ref<Animator> scratchCashTooltip;
  Ref<Image> currentCardDisplay, leftCard, rightCard;
  std::vector<std::string> cardPictures;  // in the order of their types

  int currentCardNumber = 0;
  bool hasScratched = false;  // a card was played in this run: the same kind is offered again
  bool hasTurned = false;     // the player has looked for another one
  bool canLoadCard = false;   // the screen has settled, and nothing is being paid
};
