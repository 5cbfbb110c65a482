#include "events/WordGameEventsController.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "daily/WGDailyChallengeManager.h"
#include "ui/windows/DuePopup.h"

static const DuePopup greeting(PopupTurn::LiveEvents, [](PopupRound& round) {
  WordGameEventsController* events = WordGameEventsController::Instance();
  if (events && App::Title().SupportsEvents()) round.inLevel ? events->OnGameSceneBegan() : events->OnMenuLoaded();
});

static const DuePopup demo(PopupTurn::EventDemo, [](PopupRound& round) {
  WordGameEventsController* events = WordGameEventsController::Instance();
  if (!events || WGDailyChallengeManager::PlayingChallenge()) return;
  if (!App::Gameplay().IsPickerHintActivated()) round.ended = events->TryShowFtux();
});
