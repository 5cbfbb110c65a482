#include "titles/askerlane/quiz/QZAExtraLifeButton.h"

#include "engine/objects/SceneObject.h"
#include "net/ServerHandler.h"
#include "titles/askerlane/progress/QZAPlayerPersistenceManager.h"
#include "ui/widgets/Countdown.h"

void QZAExtraLifeButton::Created() {
  button->clicked.Add({this, [this] { onClick.Run(); }});
}

void QZAExtraLifeButton::Init(bool needed) {
  isNeeded = needed;
  UpdateCoolDown();
}

void QZAExtraLifeButton::UpdateCoolDown() {
  auto& progress = QZADataParser::Instance()->PlayerPersistance();
  const bool isFree = progress.FreeLifeAvailable();
  button->interactable = isNeeded;
  timeRemainingText->text =
      isFree ? "1 free"
             : "Free in " + Countdown::ToText(progress.FreeLifeAvailableAt() - ServerHandler::ServerTime(),
                                              Countdown::Format::Short);
  price->SetActive(isNeeded);
  extraLifeCostText->text = isFree ? "FREE" : std::to_string(App::GetGameSpecificEcon<QZAEcon>().extraLifeCost);
}

void QZAExtraLifeButton::Describe(Members<QZAExtraLifeButton>& m) {
  m.field("button", &QZAExtraLifeButton::button)
      .field("timeRemainingText", &QZAExtraLifeButton::timeRemainingText)
      .field("extraLifeCostText", &QZAExtraLifeButton::extraLifeCostText)
      .field("price", &QZAExtraLifeButton::price);
}
REGISTER(QZAExtraLifeButton, Component);
