#include "titles/critterly/windows/CRVGameOverPopup.h"

#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/values/Format.h"
#include "services/adverts/AdsUIController.h"
#include "titles/critterly/CRVGameEcon.h"
#include "titles/critterly/board/CRVGameUIController.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindowManager.h"

namespace Critterly {
// It belongs to the level, also while the store lies above that.
void CRVGameOverPopup::Open(LoseCondition condition) {
  auto* windows = WGWindowManager::Instance();
  auto* window = windows ? windows->ShowPaneMonolith<CRVGameOverPopup>() : nullptr;
  if (!window) return;
  window->loseCondition = condition;
  window->unasked = condition != LoseCondition::VoluntaryFail;
}

void CRVGameOverPopup::Created() {
  WGWindow::Created();
  for (auto& button : videoButtons) button->onConnectionClick = {this, &CRVGameOverPopup::OnWatchVideoClicked};
}

void CRVGameOverPopup::Start() {
  const bool escaped = loseCondition == LoseCondition::PetEscaped;
  petEscapedWindow->SetActive(escaped);
  noMoreWordsWindow->SetActive(!escaped);
  ShowVideos();
  if (escaped)
    ShowEscape();
  else
    ShowHelpers();
}

// Nobody watches one for a life that there is no room for.
void CRVGameOverPopup::ShowVideos() {
  const bool wanted = AdsUIController::VideoAdsAllowed() && !CRVPlayer::Instance().IsLivesMaxed();
  for (auto& button : videoButtons) button->interactable = wanted;
}

void CRVGameOverPopup::ShowEscape() {
  headerText->text = Localization::Localize("crv_up_and_away", "Up and away!");
  bringBackPriceText->text = std::to_string(CRVGameEcon::bringBackPetCost);
  const std::vector<CritterType>& gone = CRVLevelRun::Current().petsEscapedList;
  petEscaped->object->SetActive(!gone.empty());
  if (gone.empty()) return;
  petEscaped->Setup(gone.front(), false);
  petEscapeInfoText->text =
      FormatText(Localization::Localize("crv_got_away", "{0} got away!\nRescue all pets to complete the level"),
                 PetCatalogue::Of(gone.front()).name.Localized());
}

void CRVGameOverPopup::ShowHelpers() {
  const bool voluntary = loseCondition != LoseCondition::NoMoreWords;
  if (voluntary) loseCondition = LoseCondition::VoluntaryFail;
  headerText->text = voluntary ? Localization::Localize("crv_retry", "RETRY?")
                               : Localization::Localize("crv_no_more_words", "NO MORE WORDS");
  noMoreWordsInfoText->text =
      voluntary ? Localization::Localize("crv_retry_sure",
                                         "Are you sure you want to retry? You can also use a Powerup to keep playing.")
                : Localization::Localize(
                      "crv_no_words_left",
                      "There are no more words to make with the current letters! Use a powerup or retry the level!");

  const CRVLevelRun& run = CRVLevelRun::Current();
  const bool letters = run.FreeTiles().size() > 2;
  const bool offered[] = {run.HasRoomForColumn(), letters, letters && voluntary};
  for (size_t i = 0; i < std::size(offered); i++) {
    helpers[i]->object->SetActive(offered[i]);
    helpers[i]->Refresh();
  }
  closeButton->SetActive(voluntary);
}

void CRVGameOverPopup::OnRetryClicked() {
  TrackFailure();
  CRVPlayer::Instance().DebitLife(1);
  CRVGameUIController::Instance()->RestartLevel();
  CloseWindow();
}

void CRVGameOverPopup::OnCloseButtonClicked() {
  CRVGameUIController::Instance()->ResumePlay();
  CloseWindow();
}

// After the store the same window is back.
void CRVGameOverPopup::GoToStore(TrackerPurchasePoints point) {
  PurchaseProxy::SetPurchasePoint(point);
  if (auto* store = App::Title().ShowPaneMonolith<WGStoreProxy>(true))
    store->onClose = [condition = loseCondition] { Open(condition); };
  CloseWindow();
}

void CRVGameOverPopup::OnBringBackClicked() {
  if (!CRVGameUIController::Instance()->BringBackPets()) return GoToStore(TrackerPurchasePoints::Pet_Return_OOC);
  CloseWindow();
}

void CRVGameOverPopup::OnHintAddColumnClicked() { Use(Powerup::NewColumn); }
void CRVGameOverPopup::OnHintRefreshClicked() { Use(Powerup::Shuffle); }
void CRVGameOverPopup::OnHintWordClicked() { Use(Powerup::Hint); }

// The level goes on with it.
void CRVGameOverPopup::Use(Powerup type) {
  if (CurrencyController::GetBalance() < CRVLevelRun::CostOf(type))
    return GoToStore(CRVLevelRun::PurchasePointOf(type));
  CloseWindow();
  CRVGameUIController& board = *CRVGameUIController::Instance();
  board.ResumePlay();
  if (type == Powerup::NewColumn) board.OnAddColumnClicked();
  if (type == Powerup::Shuffle) board.OnRefreshHintClicked();
  if (type == Powerup::Hint) board.OnHintClicked();
}

void CRVGameOverPopup::OnWatchVideoClicked(bool connected) {
  const HeyZapAdTag tag = loseCondition == LoseCondition::PetEscaped    ? HeyZapAdTag::rewarded_ads_pet_escaped
                          : loseCondition == LoseCondition::NoMoreWords ? HeyZapAdTag::rewarded_ads_out_of_words
                                                                        : HeyZapAdTag::unknown;
  if (!connected || !AdsUIController::ShowIncentivizedVideo(tag, false, {this, &CRVGameOverPopup::OnVideoWatched}))
    AdsUIController::TellThereIsNoVideo(connected);
}

void CRVGameOverPopup::OnVideoWatched() {
  CRVPlayer::Instance().CreditLife(1, loseCondition == LoseCondition::PetEscaped    ? "Pet Escaped Ads"
                                      : loseCondition == LoseCondition::NoMoreWords ? "Out of Words Ads"
                                                                                    : "");
  ShowVideos();
}

void CRVGameOverPopup::TrackFailure() const {
  const char* reason = loseCondition == LoseCondition::PetEscaped      ? "Balloon Escape"
                       : loseCondition == LoseCondition::VoluntaryFail ? "Retried Level"
                                                                       : "Out of Words";
  Json properties = CRVPlayer::Instance().AttemptProperties();
  properties.Set("Level Failed", reason);
  App::Tracker().Track(Events::WG_LEVEL_COMPLETE, properties);
}

void CRVGameOverPopup::Describe(Members<CRVGameOverPopup>& m) {
  using W = CRVGameOverPopup;
  m.field("petEscapedWindow", &W::petEscapedWindow).field("noMoreWordsWindow", &W::noMoreWordsWindow);
  m.field("petEscaped", &W::petEscaped).field("petEscapeInfoText", &W::petEscapeInfoText);
  m.field("bringBackPriceText", &W::bringBackPriceText).field("headerText", &W::headerText);
  m.field("noMoreWordsInfoText", &W::noMoreWordsInfoText)
      .field("helpers", &W::helpers)
      .field("closeButton", &W::closeButton)
      .field("videoButtons", &W::videoButtons);
  m.handler("OnRetryClicked", &W::OnRetryClicked).handler("OnCloseButtonClicked", &W::OnCloseButtonClicked);
  m.handler("OnBringBackClicked", &W::OnBringBackClicked).handler("OnHintAddColumnClicked", &W::OnHintAddColumnClicked);
  m.handler("OnHintRefreshClicked", &W::OnHintRefreshClicked).handler("OnHintWordClicked", &W::OnHintWordClicked);
}
REGISTER(CRVGameOverPopup, WGWindow);
}  // namespace Critterly
