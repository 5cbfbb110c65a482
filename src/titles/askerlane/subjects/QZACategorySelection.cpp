#include "titles/askerlane/subjects/QZACategorySelection.h"

#include <algorithm>

#include "audio/WGSoundController.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/motion/Moves.h"
#include "engine/time/Time.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "player/Player.h"
#include "titles/askerlane/progress/QZAPrize.h"
#include "titles/askerlane/quiz/QZAMainController.h"
#include "titles/askerlane/subjects/QZAUtils.h"

void QZACategorySelection::Enabled() {
  QZAStageWindow::Enabled();
  levelText->text = FormatText("LEVEL {0}", App::Player().level);
  quizLengthText->text = FormatText("{0} Questions", QZADataParser::GetQuizLength());
  rerollCostText->text = std::to_string(App::GetGameSpecificEcon<QZAEcon>().categoryRerollCost);
  entryCost->SetActive(!QuizEntry::IsPaid());
  entryCostText->text = std::to_string(QuizEntry::Cost());
  for (auto& button : catButtons)
    button->GetButton().clicked.Replace({this, [this, button] { PlayCategory(button->Category()); }});
  ShowUnlockNotice();
  ShowCategories();
}

void QZACategorySelection::ShowCategories() {
  QZAMainController* quiz = QZAMainController::Instance();
  std::vector<std::string> offered = quiz->OfferedCategories();
  const bool isNew = quiz->TakeIsNewOffer();
  headerText->text = "Tap to reveal categories!";
  rerollButton->interactable = false;
  revealEnds = isNew ? std::numeric_limits<double>::max() : 0;
  offered.resize(std::min(offered.size(), catButtons.size()));
  revealing = offered.size();
  for (size_t i = 0; i < catButtons.size(); i++) catButtons[i]->object->SetActive(i < offered.size());
  for (size_t i = 0; i < offered.size(); i++) Reveal(i, offered[i]);
}

Routine QZACategorySelection::Reveal(size_t place, std::string pick) {
  QZACategoryButton& button = *catButtons[place];
  button.GetButton().interactable = false;
  std::vector<std::string> candidates;
  for (auto& [category, names] : QZADataParser::Instance()->GetAvailableSubCategories())
    if (std::ranges::count(names, pick) > 0) candidates = names;
  Random::Shared().Shuffle(candidates);

  // One after the other comes to rest.
  const double end =
      Time::game + std::min(0.1 * static_cast<double>(candidates.size()), 0.8) + 0.15 * static_cast<double>(place);
  for (size_t at = 0; Time::game < std::min(end, revealEnds); at++) {
    button.Show(candidates[at % candidates.size()]);
    co_await Seconds{0.1f};
  }
  button.Show(pick);
  if (revealEnds > 0) {
    WGSoundController::Play("Stop");
    PunchScale(&button, 0.25f, {.strength = {0.08f, 0.08f}, .vibrato = 4});
  }
  if (--revealing == 0) OnRevealComplete();
}

void QZACategorySelection::OnRevealComplete() {
  for (auto& button : catButtons) button->GetButton().interactable = true;
  headerText->text = "Tap to choose a Category!";
  rerollButton->interactable = QZAMainController::Instance()->CanRerollCategory();
}

// A subject that is new at this level can be played at once; otherwise one is told when the next one comes.
void QZACategorySelection::ShowUnlockNotice() {
  const std::string fresh = QZADataParser::Instance()->NewSubCategory();
  const int next = QZADataParser::Instance()->NextUnlockLevel();
  newCategoryGroup->SetActive(!fresh.empty());
  nextCategoryGroup->SetActive(App::Player().level > 1 && fresh.empty() && next > 0);
  newCategoryText->text = QZAUtils::GetCategoryName(fresh);
  nextCategoryText->text = FormatText("Level {0}", next);
  newCategoryButton->clicked.Replace({this, [this, fresh] { PlayCategory(fresh); }});
}

void QZACategorySelection::PlayCategory(const std::string& name) {
  // Who comes from a friend's quiz has not paid yet.
  if (!QuizEntry::Pay()) return WGStoreProxy::OfferCoins(TrackerPurchasePoints::Unknown);
  QZAMainController::Instance()->OnCategorySelected(name);
  CloseWindow();
}

void QZACategorySelection::OnReroll() {
  if (!QZAMainController::Instance()->RerollCategory()) return OfferGems(TrackerPurchasePoints::Category_Select_store);
  ShowCategories();
}

void QZACategorySelection::OnCloseButtonPressed() {
  App::Title().LoadScene(SceneType::Lobby, false);
  CloseWindow();
}

void QZACategorySelection::Describe(Members<QZACategorySelection>& m) {
  using S = QZACategorySelection;
  m.field("catButtons", &S::catButtons)
      .field("rerollButton", &S::rerollButton)
      .field("newCategoryButton", &S::newCategoryButton)
      .field("levelText", &S::levelText)
      .field("quizLengthText", &S::quizLengthText)
      .field("rerollCostText", &S::rerollCostText)
      .field("headerText", &S::headerText)
      .field("newCategoryText", &S::newCategoryText)
      .field("nextCategoryText", &S::nextCategoryText)
      .field("newCategoryGroup", &S::newCategoryGroup)
      .field("nextCategoryGroup", &S::nextCategoryGroup)
      .field("entryCost", &S::entryCost)
      .field("entryCostText", &S::entryCostText)
      .handler("OnReroll", &S::OnReroll)
      .handler("EndReveal", &S::EndReveal)
      .handler("OnCloseButtonPressed", &S::OnCloseButtonPressed);
}
REGISTER(QZACategorySelection, QZAStageWindow);
