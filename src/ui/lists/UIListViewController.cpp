/*
 * Fills a list in coroutines, so that new rows appear over several frames. UpdateMembersGrid
 * starts Create while there are fewer rows than currTotal, and otherwise Populate, which fills the
 * present rows anew. Both share memberGridItems and tell listeners through the callbacks when
 * loading begins and ends.
 */
#include "ui/lists/UIListViewController.h"

#include "engine/log/Log.h"

namespace {
bool Runs(const std::optional<Routine>& routine) { return routine && routine->IsRunning(); }
}  // namespace

void UIListViewController::UpdateMembersGrid() {
  if (!object->IsActiveInHierarchy()) return Log::Warning("can't update members grid: not active!");
  if (static_cast<int>(memberGridItems.size()) < currTotal) {
    // A call during a running Create starts nothing, but its loop reads currTotal on each pass and
    // so still reaches a raised total.
    if (!Runs(creating)) creating = Create();
  } else if (!Runs(creating) && !Runs(populating)) {
    populating = Populate();
  }
}

Routine UIListViewController::Create() {
  onToggleLoadingUI(true);
  for (int i = 0; i < currTotal; i++) {
    bool isNew = i >= static_cast<int>(memberGridItems.size());
    if (isNew) {
      const SceneObject* item = GetMemberItemPrefab();
      if (!item) break;
      memberGridItems.push_back(item->Instantiate(gridRoot.get()));
    }
    SetupGridItem(i);
    if (isNew) co_await NextFrame{};
  }
  onFinishedUIUpdate();
  onToggleLoadingUI(false);
}

Routine UIListViewController::Populate() {
  onToggleLoadingUI(true);
  // Goes by the rows, not by currTotal: with 5 rows and a total of 3, rows 3 and 4 are also set
  // up, so that they can be hidden.
  for (size_t i = 0; i < memberGridItems.size(); i++) {
    SetupGridItem(static_cast<int>(i));
    co_await NextFrame{};
  }
  onFinishedUISetup();
  onToggleLoadingUI(false);
}

void UIListViewController::Disabled() {
  // A stopped coroutine never gets to its own closing call. Ask before stopping, as neither counts
  // as running afterwards.
  if (Runs(creating) || Runs(populating)) onToggleLoadingUI(false);
  StopCoroutines();
}

void UIListViewController::StopCoroutines() {
  if (creating) creating->Stop();
  if (populating) populating->Stop();
}

void UIListViewController::Describe(Members<UIListViewController>& m) {
  m.field("gridRoot", &UIListViewController::gridRoot);
}
REGISTER(UIListViewController, Component);
