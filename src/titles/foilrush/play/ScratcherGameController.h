#pragma once

#include "core/singletons/MonoSingleton.h"
#include "titles/foilrush/cards/ScratcherGameMode.h"
#include "titles/foilrush/play/ScratchButton.h"

// Leads through the play of a card: it is paid and laid out, scratched, collected, and makes room for the next one.
class ScratcherGameController : public MonoSingleton<ScratcherGameController> {
 public:
  bool EnterGameplay(ScratcherGameType chosenMode);  // false when the player cannot pay
  static int CardCost(ScratcherGameType type);       // in entries; 0 while the tuning values are missing

  ScratcherGameMode* CurrentMode() const { return currentMode.get(); }
  void FinishScratching();  // the last cell is open
  void ExitGameplay();

  bool TakeReview() { return std::exchange(shouldShowPostgameReview, false); }  // the card brought more than its price
  CallbackList<> onFailed;  // the service gave no prize, and the card is gone again

  static inline CallbackList<> collected;  // a card has been played to its end

  static void Describe(Members<ScratcherGameController>& m);

 private:
  void InitMonoSingleton() override;
  void OnRedeem(Decimal result);
  void OnRedeemFailed();
  void RemoveCard();

  Ref<SceneObject> scratchCardDisplayObj;
  Ref<ScratchButton> scratchButton;
  Ref<ScratcherGameMode> currentMode;
  bool isOpen = false;  // the present card has been laid out
  bool shouldShowPostgameReview = false;
};
