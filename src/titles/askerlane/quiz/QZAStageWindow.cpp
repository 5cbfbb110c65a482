#include "titles/askerlane/quiz/QZAStageWindow.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/store/GameStoreManager.h"
#include "economy/store/WGStoreProxy.h"
#include "titles/askerlane/quiz/QZAGameplayUI.h"
#include "ui/backkey/DeviceKeypressManager.h"

void QZAStageWindow::Enabled() {
  WGWindow::Enabled();
  DeviceKeypressManager::AddBackAction({this, &QZAStageWindow::Back});
  if (QZAGameplayUI* question = QZAGameplayUI::Instance()) question->Leave();
}

void QZAStageWindow::Disabled() {
  DeviceKeypressManager::RemoveBackAction({this, &QZAStageWindow::Back});
  WGWindow::Disabled();
}

void QZAStageWindow::Back() {
  // Added again first, so that the key still works after a press that was ignored.
  DeviceKeypressManager::AddBackAction({this, &QZAStageWindow::Back});
  // While the stage still fades in no other scene can come, and it would be left empty.
  if (!App::Title().IsLoadingScene()) OnBack();
}

Component* QZAStageWindow::OpenGemStore(TrackerPurchasePoints point) {
  PurchaseProxy::SetPurchasePoint(point);
  GameStoreManager::storeCategoryFocus = StoreBlock::Gems;
  return App::Title().ShowPaneMonolith<WGStoreProxy>(true);
}

void QZAStageWindow::OpenStore() {
  PurchaseProxy::SetPurchasePoint(StorePoint());
  OpenInPlace("WGStoreProxy");
}

void QZAStageWindow::Describe(Members<QZAStageWindow>& m) {
  m.handler("OpenMenu", &QZAStageWindow::OpenMenu).handler("OpenStore", &QZAStageWindow::OpenStore);
}
REGISTER(QZAStageWindow, WGWindow);
