// Letters on the board that the player did not spell.

#include <algorithm>

#include "audio/WGSoundController.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/scenes/MonoUtils.h"
#include "core/time/Timer.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/Random.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"
#include "play/hints/HintFeatureManager.h"
#include "play/hints/HintPrice.h"
#include "play/tutorial/WGFTUXManager.h"
#include "player/Player.h"
#include "player/Prefs.h"
#include "tracking/TrackerManager.h"
#include "tracking/WGTimelineTracker.h"

namespace {
// The first of those that are open and come before the others; none when all are found.
template <class Before>
LineWord* FirstOpen(const std::vector<Ref<LineWord>>& rows, Before before) {
  LineWord* first = nullptr;
  for (auto& row : rows)
    if (!row->isShown && (!first || before(*row, *first))) first = row.get();
  return first;
}

bool Shorter(const LineWord& a, const LineWord& b) { return a.answer.size() < b.answer.size(); }

bool BetterKnown(const LineWord& a, const LineWord& b) {
  int difference = a.NumLettersFound() - b.NumLettersFound();
  return difference ? difference > 0 : Shorter(a, b);
}

template <class T>
T* AnyOf(const std::vector<T*>& all) {
  return all[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(all.size())))];
}

Cell* FirstHidden(const LineWord& row) {
  auto hidden = row.HiddenCells();
  return hidden.empty() ? nullptr : hidden.front();
}

// From the hint button, unless it comes from somewhere else.
void FlyIn(Cell& cell, SceneObject* start) {
  if (!start && HintFeatureManager::HintButton()) start = HintFeatureManager::HintButton()->object;
  MonoUtils* scene = MonoUtils::Instance();
  if (!start || !start->IsActiveInHierarchy()) return;
  cell.AnimateHint(*start, scene ? scene->textFlyTransform.get() : nullptr);
  if (!scene || !scene->tileTrailEffect) return;
  SceneObject* trail = scene->tileTrailEffect->Instantiate(cell.GetLetter(), true);
  Timer::Schedule(trail->Get(), 1, [trail = Ref(trail)] { trail->Destroy(); });
}
}  // namespace

void WordRegion::HintClick(bool free, LineWord* row, Cell* cell, bool isPickerHint) {
  if (!canHint || WGFTUXManager::IsShowing() || (hintDemoOpen && !free)) return;
  onHintAsked.Run(row, isPickerHint);
  if (!row) row = FirstOpen(lines, Shorter);
  if (row && !cell) cell = FirstHidden(*row);
  if (cell && !cell->isShown) BuyLetter(free, *row, *cell, isPickerHint);
  WGSoundController::Play(ButtonClip::Default);
}

// Coins first; the letter follows in the same frame, so both are saved together.
void WordRegion::BuyLetter(bool free, LineWord& row, Cell& cell, bool isPickerHint) {
  if (!isPickerHint) free |= HintFeatureManager::PlayerEligableFreeHint();
  Decimal price = isPickerHint ? HintPrice::Picker() : HintPrice::Letter();
  if (!free) {
    Json properties;
    Decimal petDiscount = isPickerHint ? Decimal() : App::Title().HintDiscount();
    if (petDiscount > 0) properties.Set("Pet Ability: Amber Discount", petDiscount);
    if (!CurrencyController::DebitBalance(price, isPickerHint ? "Picker Hint" : "Hint", properties))
      return WGStoreProxy::OfferCoins(isPickerHint ? TrackerPurchasePoints::Game_HPK_OOC
                                                   : TrackerPurchasePoints::Game_Hint_OOC);
  }
  int index = row.GetHintCellIndex(&cell);
  row.ShowHint(&cell);
  CountHint(free, isPickerHint);

  onHintedUsed.Run(row.answer, index, free, isPickerHint);
  if (!isPickerHint) FlyIn(cell, nullptr);
  if (!free) onCheckHintRefund.Run(price);
  if (!free) NotificationCenter::PostNotification(this, "OnHintUsed");
  WGTimelineTracker::HintUsed();
  FinishHint(row, cell);
  // Last, since some of these features show further letters on the board.
  if (auto* features = HintFeatureManager::Instance(); features && !isPickerHint) features->OnHintUsed(free);
}

void WordRegion::CountHint(bool free, bool isPickerHint) {
  PlayerProperties& properties = App::Player().Properties();
  Prefs::AddToNumHint(Prefs::currentWorld, Prefs::CurrentChapter(), Prefs::CurrentLevel());
  if (isPickerHint)
    Prefs::hasUsedHintPicker = true;
  else
    Prefs::UsedHint(free);
  if (MainController* level = MainController::Instance()) {
    level->Count(isPickerHint ? &LevelCounters::pickerHintsUsed : &LevelCounters::hintsUsed);
    if (free) level->Note(&LevelCounters::freeHintUsed);
  }
  if (!free) {
    properties.hintsUsedOnCurrentChapter++;
    App::Tracker().Track("hint_used", {});
    App::Tracker().Track("hint_used_" + std::to_string(properties.lifetimeHints), {});
  }
  properties.Save();
}

void WordRegion::FinishHint(LineWord& row, const Cell& cell) {
  onHintUsedAtLocation.Run(cell.transform().Position());
  ShowHintAt(cell);
  BookHint(row);
}

void WordRegion::ShowHintAt(const Cell& cell) {
  if (hintEffect) {
    hintEffect->transform().SetPosition(cell.transform().Position());
    hintEffect->Play();
  }
  WGSoundController::Play(GeneralClip::UseHint);
}

void WordRegion::BookHint(LineWord& row, bool isReward) {
  CheckCrossed(isReward);
  if (row.isShown) ShowCompletedByHint(row, isReward);
  UpdateOverlayUI(&row, true);
  UpdateProgressBar();
  CheckGameComplete();
}

void WordRegion::ShowCompletedByHint(LineWord& row, bool isReward) {
  if (row.isStarred) CurrencyController::CreditBalance(App::GetGameEcon().wordCoinBonus, "Word Coin Bonus");
  onValidWordSubmitted.Run(row.answer, false);
  WGSoundController::Play(GeneralClip::WordFound);
  onWordHinted.Run(row.answer, !isReward);
}

void WordRegion::DoFreeHint(LineWord* row, Cell* cell, SceneObject* start) {
  if (!row || !cell || cell->isShown) return;
  row->ShowHint(cell);
  FlyIn(*cell, start);
  FinishHint(*row, *cell);
}

bool WordRegion::DoRandomFreeHint(SceneObject* start) {
  std::vector<LineWord*> open;
  for (auto& row : lines)
    if (row->NumLettersRemaining() > 0) open.push_back(row.get());
  if (open.empty()) return false;
  LineWord* row = AnyOf(open);
  DoFreeHint(row, AnyOf(row->HiddenCells()), start);
  return true;
}

void WordRegion::HintReward() {
  LineWord* row = FirstOpen(lines, BetterKnown);
  Cell* cell = row ? FirstHidden(*row) : nullptr;
  if (!cell) return;
  row->ShowHint(cell);
  Prefs::AddToNumHint(Prefs::currentWorld, Prefs::CurrentChapter(), Prefs::CurrentLevel());
  MainController::Instance()->Count(&LevelCounters::hintsUsed);
  PlayerProperties& properties = App::Player().Properties();
  properties.hintsUsedOnCurrentChapter++;
  properties.Save();
  ShowHintAt(*cell);
  BookHint(*row, true);
}

// The tap that closed the lesson is still under way.
Routine WordRegion::OnHintDemoDisable() {
  co_await EndOfFrame{};
  hintDemoOpen = false;
}
