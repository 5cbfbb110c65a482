/*
 * Shows a row for each goal and pays out what is reached. Enabled connects the coin animation and
 * builds the rows through SetupUI, which runs again after a collection or a post and uses the rows
 * kept in progressDisplays. A successful collection sets waitForAnimation, which blocks further
 * ones until OnCollectComplete clears it and redraws.
 */
#include "daily/goals/WGChallengeWindow.h"

#include "daily/goals/WGChallengeController.h"
#include "daily/goals/WGChallengeProgressDisplay.h"
#include "economy/CurrencyController.h"

void WGChallengeWindow::Enabled() {
  WGWindow::Enabled();
  gridCoinAnimator->onComplete = {this, &WGChallengeWindow::OnCollectComplete};
  SetupUI();
}

void WGChallengeWindow::SetupUI() {
  WGChallengeController* goals = WGChallengeController::Instance();
  bool someRest = false;
  for (const ChallengeTask& task : std::vector(goals->GetAllTasks())) {  // a copy: asking may open one
    const WGChallengeDefinition* goal = WGChallengeDefinition::Find(task.subject);
    if (!goal) continue;
    bool shown = task.IsComplete() || goals->CheckChallengeAvailable(task.subject);
    // One hidden goal that will still open is enough for the message to come back later.
    someRest |= !shown && goals->WillOpen(task.subject);
    auto& display = progressDisplays[task.subject];
    if (!display) display = row->object->Instantiate(row->object->Parent())->Get<WGChallengeProgressDisplay>();
    display->object->SetActive(shown);
    if (shown) display->Init(task, *goal, *this);
  }
  checkLaterMessage->SetActive(someRest);
  // Moves the message behind its siblings, which the rows made above may have joined.
  checkLaterMessage->SetSiblingIndex(checkLaterMessage->Parent()->Children().size());
}

void WGChallengeWindow::OnClickCollect(ChallengeType kind) {
  if (waitForAnimation) return;
  // Must be read before TryCompleteChallenge pays, because the animation runs from the old balance
  // to the new one, for example from 100 to 125.
  Decimal before = CurrencyController::GetBalance();
  waitForAnimation = WGChallengeController::Instance()->TryCompleteChallenge(kind);
  if (!waitForAnimation) return;
  progressDisplays[kind]->OnCollected();
  gridCoinAnimator->SetCoinStartPosition(progressDisplays[kind]->transform().Position());
  gridCoinAnimator->Play(before, CurrencyController::GetBalance());
}

void WGChallengeWindow::OnCollectComplete() {
  waitForAnimation = false;
  SetupUI();
}

void WGChallengeWindow::Describe(Members<WGChallengeWindow>& m) {
  m.field("row", &WGChallengeWindow::row)
      .field("checkLaterMessage", &WGChallengeWindow::checkLaterMessage)
      .field("gridCoinAnimator", &WGChallengeWindow::gridCoinAnimator);
}
REGISTER(WGChallengeWindow, WGWindow);
