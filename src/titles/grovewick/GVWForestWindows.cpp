#include "titles/grovewick/GVWForestWindows.h"

#include "audio/WGSoundController.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "titles/grovewick/GVWChestRewardItem.h"
#include "titles/grovewick/GVWForestUI.h"

namespace Grovewick {
void GVWForestListPopup::Created() {
  WGWindow::Created();
  const size_t count = GVWGameEcon::forests.size();
  items.resize(count);
  for (size_t i = count; i-- > 0;) {
    const Forest& forest = GVWGameEcon::forests[i];
    SceneObject* one = item->Instantiate(item->Parent(), true);
    one->Find("Content")->transform.SetAnchoredPosition({i % 2 ? 115.f : -115.f, 0});
    one->Find("Content/Name")->Get<Text>()->text = ForestTitle(forest);
    const std::string number = std::to_string(forest.level);
    one->Find("Content/Picture")->Get<Image>()->picture =
        "grovewick/emblems/" + std::string(number.size() < 2 ? "0" : "") + number;
    one->Find("Path")->SetActive(i > 0);
    one->Find("Path")->transform.SetLocalScale({i % 2 ? -1.f : 1.f, 1, 1});
    items[i] = one;
    ShowState(i);
  }
}

void GVWForestListPopup::Start() { Begin(); }

// The list has its length only once it is laid out.
Routine GVWForestListPopup::Begin() {
  co_await EndOfFrame{};
  scroll->SetPosition({0, PlaceOf(GVWForestManager::CurrentForestID())});
  if (whenOpened) co_await Unlock();
}

float GVWForestListPopup::PlaceOf(int forest) const {
  return static_cast<float>(forest) / static_cast<float>(items.size() - 1);
}

void GVWForestListPopup::ShowState(size_t forest) {
  const size_t current = static_cast<size_t>(GVWForestManager::CurrentForestID());
  SceneObject& one = *items[forest];
  const bool locked = forest > current;
  one.Find("Content/Picture")->Get<Image>()->color = locked ? Color{0.42f, 0.46f, 0.46f, 1} : Color();
  one.Find("Content/Lock")->SetActive(locked);
  one.Find("Content/Glow")->SetActive(forest == current);
}

void GVWForestListPopup::UnlockNext(Action then) { whenOpened = std::move(then); }

Routine GVWForestListPopup::Unlock() {
  co_await Seconds{0.6f};
  if (GVWForestManager::ContinueNextForest()) {
    std::exchange(whenOpened, {})();
    const size_t current = static_cast<size_t>(GVWForestManager::CurrentForestID());
    co_await Tween::To(
        scroll.get(), scroll->Position().y,
        [this](float y) {
          scroll->SetPosition({0, y});
        },
        PlaceOf(static_cast<int>(current)), 0.3f);
    WGSoundController::Play(GeneralClip::CoinCollect);
    ShowState(current - 1);
    ShowState(current);
    SceneObject* content = items[current]->Find("Content");
    co_await PunchScale(content, 0.5f, {.strength = {0.2f, 0.2f}, .vibrato = 1, .elasticity = 1});
    co_await Seconds{1};
  }
  CloseWindow();
}

void GVWForestListPopup::Describe(Members<GVWForestListPopup>& m) {
  m.field("scroll", &GVWForestListPopup::scroll).field("item", &GVWForestListPopup::item);
}
REGISTER(GVWForestListPopup, WGWindow);

void GVWForestRewardChestPopup::Created() {
  WGWindow::Created();
  const ForestChest& chest = GVWForestManager::GetCurrentChestData();
  coins->text = std::to_string(chest.coins);
  acorns->text = std::to_string(chest.acorns);
  newRewards->text = std::to_string(chest.newRewardTypes.size());
  collectButton->clicked.Add(this, &GVWForestRewardChestPopup::Collect);
}

void GVWForestRewardChestPopup::Collect() {
  collectButton->interactable = false;
  const Decimal coinsBefore = CurrencyController::GetBalance(), acornsBefore = App::Player().Stars();
  if (!GVWForestManager::CollectForestChest()) return CloseWindow();  // collected meanwhile
  coinsAnimControl->Play(coinsBefore, CurrencyController::GetBalance());
  acornsAnimControl->Play(acornsBefore, App::Player().Stars());
  onCollected();
  CallLater("ShowNewRewards", 2, Clock::Unscaled);
}

void GVWForestRewardChestPopup::ShowNewRewards() {
  if (auto* window = App::Title().ShowPaneMonolith<GVWNewRewardsPopup>(true))
    window->Show(GVWForestManager::GetCurrentChestData().newRewardTypes);
  CloseWindow();
}

void GVWForestRewardChestPopup::Describe(Members<GVWForestRewardChestPopup>& m) {
  using C = GVWForestRewardChestPopup;
  m.field("coins", &C::coins)
      .field("acorns", &C::acorns)
      .field("newRewards", &C::newRewards)
      .field("collectButton", &C::collectButton)
      .field("coinsAnimControl", &C::coinsAnimControl)
      .field("acornsAnimControl", &C::acornsAnimControl)
      .handler("ShowNewRewards", &C::ShowNewRewards);
}
REGISTER(GVWForestRewardChestPopup, WGWindow);

void GVWNewRewardsPopup::Show(const std::vector<int>& rewards) {
  for (int id : rewards)
    if (const Reward* reward = GVWGameEcon::FindReward(id))
      tile->Instantiate(tile->Parent(), true)->Get<GVWChestRewardItem>()->Show(*reward);
}

void GVWNewRewardsPopup::Describe(Members<GVWNewRewardsPopup>& m) { m.field("tile", &GVWNewRewardsPopup::tile); }
REGISTER(GVWNewRewardsPopup, WGWindow);

class GVWForestInfoPopup : public WGWindow {};
REGISTER(GVWForestInfoPopup, WGWindow);

// There is nothing to do here for now, but levels bring acorns.
class GVWNotEnoughAcornsPopup : public WGWindow {
 public:
  static void Describe(Members<GVWNotEnoughAcornsPopup>& m) {
    m.field("playButtonText", &GVWNotEnoughAcornsPopup::playButtonText).handler("Play", &GVWNotEnoughAcornsPopup::Play);
  }

 private:
  void Created() override {
    WGWindow::Created();
    playButtonText->text = FormatText(Localization::Localize("level_#_upper", "LEVEL {0}"), App::Player().level);
  }
  void Play() {
    App::Title().LoadScene(SceneType::Game, false);
    CloseWindow();
  }

  Ref<Text> playButtonText;
};
REGISTER(GVWNotEnoughAcornsPopup, WGWindow);

class GVWNoMoreForestPopup : public GVWNotEnoughAcornsPopup {};
REGISTER(GVWNoMoreForestPopup, GVWNotEnoughAcornsPopup);
}  // namespace Grovewick
