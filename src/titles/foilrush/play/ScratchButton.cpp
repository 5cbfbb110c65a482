/*
 * Turns one button into two steps, with hasScratched telling which is due. SetUpForScratching
 * readies it for a new card, and a press then has the card open itself. SetUpForCollect arms it
 * again, and the next press collects the money and leaves the card a little later. SetCollectText
 * must have set the reward before the sounds, the confetti and the collecting depend on it.
 */
#include "titles/foilrush/play/ScratchButton.h"

#include "audio/WGSoundController.h"
#include "engine/motion/Fades.h"
#include "titles/foilrush/cards/Pulse.h"
#include "titles/foilrush/money/ScratchcardUIController.h"
#include "titles/foilrush/play/ScratcherGameController.h"
#include "ui/Localization.h"

void ScratchButton::Created() { button->clicked.Add(this, &ScratchButton::OnClick); }

void ScratchButton::Label(const std::string& words, bool pulses) {
  myText->text = words;
  auto* pulse = myText->object->GetOrAdd<Pulse>();
  pulse->rest = 4;
  pulse->SetEnabled(pulses);
}

void ScratchButton::SetUpForScratching() {
  // A delayed text or Leave from the card before would otherwise strike the new one.
  StopRoutines();
  CancelCalls();
  hasScratched = false;
  plate->object->SetActive(false);
  Label(Localization::Localize("frx_scratch", "SCRATCH!"), true);
  button->interactable = true;
  myBank->DisplayBankValue();
}

void ScratchButton::SetCollectText(const Decimal& winnings) {
  reward = winnings;
  coinToCollectText->text =
      Localization::Localize("frx_winnings", "WINNINGS:") + " " + ScratchcardUIController::Write(winnings);
}

void ScratchButton::SetUpForCollect() {
  hasScratched = true;
  Label(Localization::Localize("frx_collect", "COLLECT"), false);
  button->interactable = true;
}

// A breath of silence, then the sum.
Routine ScratchButton::WaitToDisplayText() {
  co_await Seconds{0.25f};
  // 0 plays the losing sound, 0.50 a small win and 5 dollars the big one; exactly 1 is still
  // small.
  if (reward <= 0)
    WGSoundController::Play("Lose");
  else if (reward <= 1)
    WGSoundController::PlayRandom("SmallWin");
  else
    WGSoundController::Play("BigWin");
  if (reward > 0) confetti->Play();
  plate->object->SetActive(true);
  plate->alpha = 0;
  FadeTo(plate, 1, 0.5f);
}

void ScratchButton::OnClick() {
  // Locked at once, so that a second press cannot collect twice. SetUpForCollect unlocks it for
  // the next step.
  button->interactable = false;
  if (hasScratched) return Collect();
  // Keeps the words and only ends the pulsing.
  Label(*myText->text, false);
  WGSoundController::Play("Scratching");
  if (ScratcherGameMode* card = ScratcherGameController::Instance()->CurrentMode()) card->ScratchAll();
}

void ScratchButton::Collect() {
  if (reward > 0) WGSoundController::Play("ChaChing");
  // Has to come before the amount is read, as the controller's bank value does not follow the
  // prize until now.
  SweepstakesController::Instance()->OnCardScratched();
  myBank->CollectCash(ScratchcardUIController::RealCash());
  // Leaves time for the count of half a second to finish before the card goes.
  CallLater("Leave", 1.75f);
}

void ScratchButton::Leave() { ScratcherGameController::Instance()->ExitGameplay(); }

void ScratchButton::Describe(Members<ScratchButton>& m) {
  using B = ScratchButton;
  m.field("button", &B::button)
      .field("myText", &B::myText)
      .field("coinToCollectText", &B::coinToCollectText)
      .field("plate", &B::plate)
      .field("confetti", &B::confetti)
      .field("myBank", &B::myBank)
      .handler("Leave", &B::Leave);
}
REGISTER(ScratchButton, Component);
