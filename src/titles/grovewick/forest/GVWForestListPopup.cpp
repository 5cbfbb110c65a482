/*
 * Lists all forests along a path and, on request, plays the step to the next one. Created builds
 * the items, Begin waits for the layout and scrolls to the current forest, and Unlock follows if
 * UnlockNext has left an action by then. ShowState draws an item by the manager's current forest;
 * Unlock moves that forest on first and keeps the old look until its animation is nearly done.
 */
#include "titles/grovewick/forest/GVWForestListPopup.h"

#include "audio/WGSoundController.h"
#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "titles/grovewick/forest/GVWForestManager.h"

namespace Grovewick {
namespace {
constexpr Color openStep{0.92f, 0.96f, 0.78f, 0.9f}, closedStep{0.03f, 0.15f, 0.12f, 0.8f};
}

void GVWForestListPopup::Created() {
  WGWindow::Created();
  const size_t count = GVWGameEcon::forests.size();
  items.resize(count);
  // Runs backwards, so the last forest becomes the first sibling and forest 0 the last. Even ones
  // stand left, odd ones right, with the path mirrored to match.
  for (size_t i = count; i-- > 0;) {
    const Forest& forest = GVWGameEcon::forests[i];
    SceneObject* one = item->Instantiate(item->Parent(), true);
    one->Find("Content")->transform.SetAnchoredPosition({i % 2 ? 115.f : -115.f, 0});
    one->Find("Content/Name")->Get<Text>()->text = forest.Title();
    one->Find("Content/Picture")->Get<Image>()->picture = forest.Picture("emblems");
    one->Find("Path")->SetActive(i > 0);
    one->Find("Path")->transform.SetLocalScale({i % 2 ? -1.f : 1.f, 1, 1});
    items[i] = one;
    // Reads items[i], so it has to come after the assignment.
    ShowState(i);
  }
}

void GVWForestListPopup::Start() { Begin(); }

// The list has its length only once it is laid out.
Routine GVWForestListPopup::Begin() {
  co_await EndOfFrame{};
  scroll->SetPosition({0, PlaceOf(GVWForestManager::CurrentForestID())});
  // The action serves as the flag too: it must be set before this frame ends, or the list merely
  // opens.
  if (whenOpened) co_await Unlock();
}

float GVWForestListPopup::PlaceOf(int forest) const {
  // Runs from 0 for the first forest to 1 for the last: of five, forest 2 lies at 0.5. There must
  // be at least two forests, as one would divide by zero.
  return static_cast<float>(forest) / static_cast<float>(items.size() - 1);
}

void GVWForestListPopup::ShowState(size_t forest) {
  const size_t current = static_cast<size_t>(GVWForestManager::CurrentForestID());
  SceneObject& one = *items[forest];
  const bool locked = forest > current;
  one.Find("Content/Picture")->Get<Image>()->color = locked ? Color{0.42f, 0.46f, 0.46f, 1} : Color();
  one.Find("Content/Lock")->SetActive(locked);
  one.Find("Content/Glow")->SetActive(forest == current);
  one.Find("Content")->Get<Button>()->interactable = forest == current;
  for (Image* step : one.Find("Path")->GetAllBelow<Image>()) step->color = locked ? closedStep : openStep;
}

void GVWForestListPopup::UnlockNext(Action then) { whenOpened = std::move(then); }

Routine GVWForestListPopup::Unlock() {
  co_await Seconds{0.6f};
  // When this returns false, the window closes and the action does not run.
  if (GVWForestManager::ContinueNextForest()) {
    std::exchange(whenOpened, {})();
    const size_t current = static_cast<size_t>(GVWForestManager::CurrentForestID());
    co_await Tween::To(
        scroll.get(), scroll->Position().y,
        [this](float y) {
          scroll->SetPosition({0, y});
        },
        PlaceOf(static_cast<int>(current)), 0.3f);
    // Step by step up to the lock, which gives way to the light.
    SceneObject& next = *items[current];
    // The item still has the locked look from Created, and these tweens start from that.
    for (Image* step : next.Find("Path")->GetAllBelow<Image>()) {
      ColorTo(Ref<Graphic>(step), openStep, 0.35f);
      WGSoundController::Play(GeneralClip::CoinDeposit);
      co_await Seconds{0.2f};
    }
    FadeTo(Ref<Graphic>(next.Find("Content/Lock")->Get<Image>()), 0, 0.4f);
    ColorTo(Ref<Graphic>(next.Find("Content/Picture")->Get<Image>()), Color(), 0.6f);
    co_await Seconds{0.4f};
    WGSoundController::Play(GeneralClip::CoinCollect);
    // The forest before loses its glow and its button, and the new one gets them.
    ShowState(current - 1);
    ShowState(current);
    co_await PunchScale(next.Find("Content"), 0.5f, {.strength = {0.2f, 0.2f}, .vibrato = 1, .elasticity = 1});
    co_await Seconds{1};
  }
  CloseWindow();
}

void GVWForestListPopup::Describe(Members<GVWForestListPopup>& m) {
  m.field("scroll", &GVWForestListPopup::scroll).field("item", &GVWForestListPopup::item);
}
REGISTER(GVWForestListPopup, WGWindow);
}  // namespace Grovewick
