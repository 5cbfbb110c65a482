#include "play/pears/WGGoldenPearsInfoPopup.h"

#include "core/app/App.h"
#include "player/Player.h"

void WGGoldenPearsInfoPopup::Fly(int pears) {
  Decimal balance = App::Player().Stars();
  counter->Play(balance - pears, balance);
}

REGISTER(WGGoldenPearsInfoPopup, WGWindow);
