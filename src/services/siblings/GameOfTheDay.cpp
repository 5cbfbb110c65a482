#include "services/siblings/GameOfTheDay.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "ui/windows/DuePopup.h"

static const DuePopup game(PopupTurn::GameOfTheDay, "GameOfTheDayWindowPane",
                           [] { return App::Title().SupportsGOTDPopup() && GameOfTheDay::IsAvailableAndMustShow(); });
