#include "titles/critterly/windows/CRVChapterRewardPopup.h"

#include "core/time/Timer.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "player/Synced.h"
#include "titles/critterly/CRVGameEcon.h"

namespace Critterly {
namespace {
constexpr Stored<bool> isDue{"crv_chapter_reward_due"};
constexpr Stored<int> lastLevel{"crv_chapter_reward_level"};  // of that chapter

Synced Opened() { return Synced("parcel " + std::to_string(lastLevel)); }  // on whichever device
}  // namespace

void CRVChapterRewardPopup::Owe(int level) {
  lastLevel = level;
  isDue = true;
}

CRVChapterRewardPopup* CRVChapterRewardPopup::ShowIfDue() {
  return isDue && !Opened() ? App::Title().ShowPaneMonolith<CRVChapterRewardPopup>(false) : nullptr;
}

void CRVChapterRewardPopup::Created() {
  WGWindow::Created();
  for (int i = 0; i < std::ssize(boxes); i++) {
    boxes[static_cast<size_t>(i)]->Show({});
    boxes[static_cast<size_t>(i)]->button->clicked.Add(this, [this, i] { Choose(i); });
  }
  buttonClose->SetActive(false);
}

// The coins are the player's with the tap; only then the box opens, and they fly out of it.
void CRVChapterRewardPopup::Choose(int box) {
  for (auto& each : boxes) each->button->interactable = false;
  const Decimal before = CurrencyController::GetBalance();
  const int coins = CRVGameEcon::ChapterReward(before, box);
  isDue = false;
  Opened().Pay(1, [&] { CurrencyController::CreditBalance(coins, "Chapter Complete Reward"); });
  DailyBonusBox& chosen = *boxes[static_cast<size_t>(box)];
  chosen.Show(coins);
  coinCollector->SetStatViewValue(before);
  coinCollector->transform().SetPosition(chosen.transform().Position());
  constexpr float untilOpen = 0.9f;
  Timer::Schedule(this, untilOpen, [this, before, coins] { coinCollector->Play(before, before + coins); });
  labelCallToAction->SetActive(false);
  buttonClose->SetActive(true);
}

void CRVChapterRewardPopup::OnCloseClicked() {
  std::exchange(onPopupClosed, {})();
  CloseWindow();
}

void CRVChapterRewardPopup::Describe(Members<CRVChapterRewardPopup>& m) {
  using W = CRVChapterRewardPopup;
  m.field("boxes", &W::boxes).field("buttonClose", &W::buttonClose).field("labelCallToAction", &W::labelCallToAction);
  m.field("coinCollector", &W::coinCollector).handler("OnCloseClicked", &W::OnCloseClicked);
}
REGISTER(CRVChapterRewardPopup, WGWindow);
}  // namespace Critterly
