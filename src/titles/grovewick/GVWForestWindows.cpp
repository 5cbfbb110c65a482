#include "titles/grovewick/GVWForestWindows.h"

#include "audio/WGSoundController.h"
#include "core/CUtils.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "titles/grovewick/GVWChestRewardItem.h"
#include "titles/grovewick/GVWForestUI.h"
#include "ui/tutorial/GameMaskOverlay.h"

namespace Grovewick {
namespace {
constexpr Color openStep{0.92f, 0.96f, 0.78f, 0.9f}, closedStep{0.03f, 0.15f, 0.12f, 0.8f};
}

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
  one.Find("Content")->Get<Button>()->interactable = forest == current;
  for (Image* step : one.Find("Path")->GetAllBelow<Image>()) step->color = locked ? closedStep : openStep;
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
    // Step by step up to the lock, which gives way to the light.
    SceneObject& next = *items[current];
    for (Image* step : next.Find("Path")->GetAllBelow<Image>()) {
      ColorTo(Ref<Graphic>(step), openStep, 0.35f);
      WGSoundController::Play(GeneralClip::CoinDeposit);
      co_await Seconds{0.2f};
    }
    FadeTo(Ref<Graphic>(next.Find("Content/Lock")->Get<Image>()), 0, 0.4f);
    ColorTo(Ref<Graphic>(next.Find("Content/Picture")->Get<Image>()), Color(), 0.6f);
    co_await Seconds{0.4f};
    WGSoundController::Play(GeneralClip::CoinCollect);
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
    if (const Reward* reward = GVWGameEcon::FindReward(id)) {
      SceneObject* shown = tiles.emplace_back(tile->Instantiate(tile->Parent(), true)).get();
      shown->Get<GVWChestRewardItem>()->Show(*reward);
    }
}

// They hop into the forest's word chest.
void GVWNewRewardsPopup::Collect() {
  collectButton->interactable = false;
  SceneObject* chest = GVWForestUI::Instance() ? GVWForestUI::Instance()->WordChest() : nullptr;
  GameMaskOverlay* mask = GameMaskOverlay::Instance();
  if (!chest || !mask) return CloseWindow();
  std::vector<SceneObject*> lifted{chest};
  for (auto& one : tiles) lifted.push_back(one.get());
  mask->ShowOverlay(lifted);
  const Vec3 to = chest->transform.Position();
  float delay = 0.1f;
  for (auto& one : tiles) {
    const Vec3 from = one->transform.Position();
    PathTo(one, 0.7f, {.points = {CUtils::GetMiddlePoint(from, to, 0.25f), to}}).Delay(delay).Ease(Ease::QuadIn);
    ScaleTo(one, 0, 0.7f).Delay(delay).Ease(Ease::QuartIn);
    delay += 0.12f;
  }
  WGSoundController::Play(GeneralClip::CoinDeposit);
  CallLater("Finish", 1.4f, Clock::Unscaled);
}

void GVWNewRewardsPopup::Finish() {
  GameMaskOverlay::Instance()->CloseOverlay(true);
  CloseWindow();
}

void GVWNewRewardsPopup::Describe(Members<GVWNewRewardsPopup>& m) {
  using N = GVWNewRewardsPopup;
  m.field("tile", &N::tile)
      .field("collectButton", &N::collectButton)
      .handler("Collect", &N::Collect)
      .handler("Finish", &N::Finish);
}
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
