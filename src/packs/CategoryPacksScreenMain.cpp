/*
 * Builds the page of packs and plays the counting of a newly completed one. Start sorts the packs
 * into shelves, sets the glass to the present count and hands over to ResolveQueuedActions. That
 * counts a completed pack and either flies its badge into the glass or, when no button shows the
 * pack, goes straight to FinishPackComplete. Both ways end there, where the meter takes its new
 * values and a prize gets its popup. SetLevel keeps the fill's height and the remembered level in
 * step, which the fill animation relies on.
 */
#include "packs/CategoryPacksScreenMain.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "levels/packs/CategoryPacksManager.h"
#include "packs/CategoryPackCompletionRewardPopup.h"
#include "ui/pages/PageScene.h"
#include "ui/tutorial/GameMaskOverlay.h"

using Packs = CategoryPacksManager;

void CategoryPacksScreenMain::ShowMainScreen() { PageScene::Open(SceneType::CategoryPacks); }

std::vector<const CategoryPackInfo*> CategoryPacksScreenMain::SortPacks() {
  std::vector<const CategoryPackInfo*> packs;
  for (const CategoryPackInfo& pack : CategoryPackInfo::All()) {
    // A completed pack is listed just while it is the one newly completed, so that its button is
    // there for the badge to start from. Others need to be owned or available.
    bool listed = Packs::IsPackCompleted(pack.packId) ? pack.packId == Packs::packNewlyCompleted
                                                      : Packs::IsPackOwned(pack.packId) || pack.IsAvailable();
    if (listed) packs.push_back(&pack);
  }
  auto rank = [](const CategoryPackInfo* pack) {
    bool owned = Packs::IsPackOwned(pack->packId);
    // The groups of packs not owned are 1 for new and seasonal, 2 for new, 3 for seasonal and 4
    // for the rest. Owned packs are all 0, seasonal or not.
    int group = owned ? 0 : (Packs::IsPackNewlyDiscovered(*pack) ? 1 : 3) + !pack->timeLimited;
    // Progress is negated because the sort is ascending: 7 levels done become -7 and come before 3
    // done, as -3. Packs not owned go by cost, the cheapest first, and the title settles ties.
    Decimal within = owned ? -Packs::GetPackProgress(pack->packId) : pack->cost;
    return std::make_tuple(group, within, pack->FullTitle());
  };
  std::ranges::stable_sort(packs, {}, rank);
  return packs;
}

void CategoryPacksScreenMain::Start() {
  Packs::BeginDiscoveries();
  sortedPackData = SortPacks();
  subtitle->text = FormatText(Localization::Localize("category_list_pack", "{0} Levels in each Pack"),
                              App::GetGameEcon().categoryShowLevelsDisplay);
  // Has to be read before ShowMeter, which scales the fill's height. Read afterwards, it would
  // take a partly filled glass for a full one.
  fullHeight = completionMeterFill->transform.SizeDelta().y;
  ShowMeter(CategoryCompletionReward::CurrentPacks(), CategoryCompletionReward::TargetPacks());
  // Rounded up, so that a shelf partly filled still counts: 9 packs at 4 places give (9 + 3) / 4 =
  // 3 shelves, and no packs give none.
  shelves->count = (static_cast<int>(sortedPackData.size()) + PackShelf::places - 1) / PackShelf::places;
  shelves->Refresh();
  ResolveQueuedActions();
}

void CategoryPacksScreenMain::ShowMeter(int current, int target) {
  completionMeterLabel->text = FormatText("{0}/{1}", current, target);
  SetLevel(target > 0 ? static_cast<float>(current) / static_cast<float>(target) : 0);
}

// The share is remembered as the point from which the fill animation starts, so the height should
// be changed through here alone.
void CategoryPacksScreenMain::SetLevel(float share) {
  level = share;
  completionMeterFill->SetActive(share > 0);
  completionMeterFill->transform.SetSizeDelta({completionMeterFill->transform.SizeDelta().x, fullHeight * share});
}

// The lobby is where this page leads in any case; above it there is nothing to load.
void CategoryPacksScreenMain::CloseWindow() {
  if (App::Title().GetActiveSceneType() == SceneType::Lobby)
    object->Get<PageScene>()->Leave();
  else
    App::Title().OnClickHome();
}

// Looks through the buttons now under the shelves and skips those without a pack. Null means no
// button shows this pack, and the caller then leaves out the flight.
CategoryPackButton* CategoryPacksScreenMain::GetPackButtonFromId(int packId) const {
  for (auto* button : shelves->object->GetAllBelow<CategoryPackButton>())
    if (button->Pack() && button->Pack()->packId == packId) return button;
  return nullptr;
}

// A completed pack counts whether it can be seen or not.
Routine CategoryPacksScreenMain::ResolveQueuedActions() {
  // Waits out the frame in which Start refreshed the shelves before looking for buttons among
  // them.
  co_await EndOfFrame{};
  if (!Packs::IsPackNewlyCompleted()) {
    CategoryCompletionReward::PlayWonGame();
    co_return;
  }
  CategoryPackButton* pack = GetPackButtonFromId(Packs::packNewlyCompleted);
  // Taken before the completion is counted, since the animation and the popup need the target that
  // held until then, not the next one.
  int targetBefore = CategoryCompletionReward::TargetPacks();
  const CategoryCompletionReward* won = CategoryCompletionReward::ResolveNewlyCompletedPack();
  if (pack)
    DoPackCompleteAnimation(*pack, targetBefore, won);
  else
    FinishPackComplete(won, targetBefore);
}

// The pack's badge flies into the glass, and when that is full, the prize on top of it comes down.
void CategoryPacksScreenMain::DoPackCompleteAnimation(CategoryPackButton& pack, int targetBefore,
                                                      const CategoryCompletionReward* won) {
  // With a prize won the glass fills to the brim: a target of 5 shows 5/5 and a share of 1.
  // Without one, 3 of 5 fills it to 0.6.
  int current = won ? targetBefore : CategoryCompletionReward::CurrentPacks();
  // A copy does the flying, and the pack's own badge stays in place. The copy is destroyed in the
  // last step.
  SceneObject* badge = pack.BadgeCompleted()->Instantiate(pack.BadgeCompleted()->Parent());
  SceneObject* prize = completionMeterReward.get();
  GameMaskOverlay* mask = GameMaskOverlay::Instance();
  mask->SetOptions(Color{0, 0, 0, 0}, 0.15f, 0.15f);
  mask->ShowOverlay(*this);

  auto fill = Tween::To(
      this, [this] { return level; }, [this](float share) { SetLevel(share); },
      static_cast<float>(current) / static_cast<float>(targetBefore), 0.5f);
  Sequence run(this);
  run.Interval(0.3f)
      .Call([this, mask, badge] {
        mask->SetOptions(Color{0, 0, 0, 0.65f}, 0.25f, 0.25f);
        mask->ShowOverlay(*this, {completionMeter.get(), badge});
      })
      .Interval(1)
      .Call([badge, prize] {
        // These motions start on their own, and the sequence doesn't wait for them. The interval
        // of 0.5 after this call covers them, the fade ending at 0.3 + 0.2.
        MoveTo(badge, prize->transform.Position(), 0.5f);
        ScaleTo(badge, 0.2f, 0.5f).Ease(Ease::Linear);
        FadeTo(badge->GetOrAdd<CanvasGroup>(), 0, 0.2f).Delay(0.3f);
      })
      .Interval(0.5f)
      .Append(PunchScale(prize, 0.35f, {.strength = {0.25f, 0.25f, 0}, .vibrato = 1}))
      .Join(fill)
      .Call(
          [this, current, targetBefore] { completionMeterLabel->text = FormatText("{0}/{1}", current, targetBefore); })
      .Append(PunchScale(completionMeterLabel, 0.3f, {.strength = {0.6f, 0.6f, 0}, .vibrato = 1}));
  if (won) {
    Vec3 middle = shelves->object->transform.Position();
    run.Append(MoveTo(prize, middle, 0.85f).Ease(Ease::Linear))
        .Join(ScaleTo(prize, 3.5f, 0.85f).Ease(Ease::Linear))
        .Interval(0.1f)
        .Append(ShakeRotation(prize, 1, {.strength = {0, 0, 10}, .vibrato = 40, .fadeOut = false}))
        .Append(ScaleTo(prize, 4.5f, 0.1f).Ease(Ease::QuintOut))
        .Append(FadeTo(prize->GetOrAdd<CanvasGroup>(), 0, 0.1f));
  }
  // The place is captured while the sequence is being built, before the prize has moved. The last
  // step puts the same object back there, at its old size and visible, as it stands on the glass
  // for the next target too.
  run.Call([this, mask, badge, won, targetBefore, place = prize->transform.AnchoredPosition(), prize] {
    badge->Destroy();
    mask->CloseOverlay(won);
    prize->transform.SetAnchoredPosition(place);
    prize->transform.SetLocalScale({1, 1, 1});
    prize->GetOrAdd<CanvasGroup>()->alpha = 1;
    FinishPackComplete(won, targetBefore);
  });
}

// Here cleared is the target that was just reached, which the popup names as the number of packs
// completed. Without a prize only the meter is brought up to date.
void CategoryPacksScreenMain::FinishPackComplete(const CategoryCompletionReward* won, int cleared) {
  ShowMeter(CategoryCompletionReward::CurrentPacks(), CategoryCompletionReward::TargetPacks());
  auto* windows = won ? CategoriesWindowManager::Instance() : nullptr;
  if (auto* prize = windows ? windows->ShowPaneMonolith<CategoryPackCompletionRewardPopup>() : nullptr)
    prize->Initialize(*won, cleared);
}

void CategoryPacksScreenMain::Describe(Members<CategoryPacksScreenMain>& m) {
  using S = CategoryPacksScreenMain;
  m.field("shelves", &S::shelves)
      .field("subtitle", &S::subtitle)
      .field("completionMeterLabel", &S::completionMeterLabel)
      .field("completionMeter", &S::completionMeter)
      .field("completionMeterFill", &S::completionMeterFill)
      .field("completionMeterReward", &S::completionMeterReward)
      .handler("CloseWindow", &S::CloseWindow);
}
REGISTER(CategoryPacksScreenMain, Component);
