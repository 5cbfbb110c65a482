#include "play/hints/HintMeterHandler.h"

#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "play/board/WordRegion.h"
#include "play/hints/HintFeatureManager.h"
#include "ui/Localization.h"

namespace {
constexpr int hintsPerSuperHint = 4;
constexpr Stored<int, EncryptedStore> freeHintsRemaining{"hintMeterHints"};  // letters that are still to come
constexpr Stored<bool, EncryptedStore> hasSeenSuperHintFtux{"superHintFtux"};

void Tell(const Phrase& message) {
  if (WGHintButton* button = HintFeatureManager::HintButton()) button->SetPopup(message.Localized(), false);
}
}  // namespace

void HintMeterHandler::OnHintUsed(bool) {
  if (!progressTowardsFreeHint.IsStored()) Tell(Phrase{"hintmeter_tooltip", "Every 4th hint is a SUPER HINT!!"});
  int progress = progressTowardsFreeHint + 1;
  if (progress == hintsPerSuperHint - 1 && !hasSeenSuperHintFtux) {
    Tell(Phrase{"hintmeterfull_tooltip", "SUPER HINT Ready!"});
    hasSeenSuperHintFtux = true;
  }
  if (progress >= hintsPerSuperHint) {
    progress = 0;
    freeHintsRemaining = App::GetGameEcon().hintMeterFreeHints;
    CallLater("DoFreeHints", 0.1f);
  }
  progressTowardsFreeHint = progress;
  hintMeterUpdate.Run(progress);
}

// Placed at random. Letters left over when the board is full come in the next level.
void HintMeterHandler::DoFreeHints() {
  WordRegion* board = WordRegion::Instance();
  while (board && freeHintsRemaining > 0 && board->DoRandomFreeHint()) freeHintsRemaining = freeHintsRemaining - 1;
}

void HintMeterHandler::Describe(Members<HintMeterHandler>& m) {
  m.handler("DoFreeHints", &HintMeterHandler::DoFreeHints);
}
REGISTER(HintMeterHandler, HintFeatureHandler);
