/*
 * Plays the opening of a full word chest over the board, from the darkening to the rewards flying
 * off. A chest update or a loaded level starts the Open routine if the chest is ready, and the end
 * of the level is held back until the routine is through. OpenChest pays and saves at the first
 * tap, so the later taps, tiles and flights only show what the player already owns. Tap and Tapped
 * meet in one flag, which the routine waits on.
 */
#include "audio/WGSoundController.h"
#include "core/NotificationCenter.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "play/pears/GoldenPearsStatView.h"
#include "titles/grovewick/acorns/GVWManagerGameplay.h"
#include "titles/grovewick/chest/GVWChestRewardItem.h"
#include "titles/grovewick/chest/GVWWordChestManager.h"
#include "ui/CUtils.h"

namespace Grovewick {
// A full chest makes the board dark, and the level waits until it is open. Each tap brings one thing out of it.
class GVWWordChestDisplay : public Component {
 public:
  static void Describe(Members<GVWWordChestDisplay>& m) {
    using D = GVWWordChestDisplay;
    m.field("night", &D::night)
        .field("chest", &D::chest)
        .field("label", &D::label)
        .field("hand", &D::hand)
        .field("tile", &D::tile)
        .field("spark", &D::spark)
        .handler("Tap", &D::Tap);
  }

 private:
  using Tiles = std::vector<std::pair<Reward, GVWChestRewardItem*>>;

  void Start() override {
    GVWWordChestManager::onWordChestUpdated.Add(this, &GVWWordChestDisplay::OnWordChestUpdated);
    // A chest can already be full when a level begins, so loading one asks too.
    if (WordRegion* board = WordRegion::Instance())
      board->onLevelLoaded.Add(this, &GVWWordChestDisplay::OnWordChestUpdated);
  }

  void OnWordChestUpdated() {
    // Open itself runs onWordChestUpdated near its end, while it still counts as running; the
    // second check keeps such calls from replacing the routine.
    if (!GVWWordChestManager::IsChestReady() || (opening && opening->IsRunning())) return;
    WordRegion::Instance()->pauseLevelCompleteFlow = true;
    opening = Open();
  }

  void Tap() { tapped = true; }
  Until Tapped() {
    // Forgets earlier taps, so one made during an animation does not bring out the next reward.
    tapped = false;
    return {[this] { return tapped; }};
  }
  // Who waits for long is shown where to tap.
  void Invite(int left) {
    label->text = left > 0 ? FormatText(Localization::Localize("gvw_tap_to_open_#", "Tap to Open ({0})"), left) : "";
    // The old fade is killed before the alpha is cleared, or it would go on raising the hand.
    pointing.Kill();
    hand->alpha = 0;
    if (left > 0) pointing = Reveal(hand, 0.3f, 2);
  }

  Routine Open() {
    co_await Seconds{1.1f};  // the word's letters land, and the meter fills
    night->object->SetActive(true);
    night->alpha = 0;
    // Asked before OpenChest, which already puts the next chest, perhaps of another kind, in
    // place.
    Invite(GVWWordChestManager::CurrentKind().rewards);
    co_await FadeTo(night, 1, 0.25f);
    co_await Tapped();

    std::vector<Reward> rewards = GVWWordChestManager::OpenChest();
    // Multipliers come out last, after the acorns they act on; a stable partition keeps the drawn
    // order within both groups.
    std::ranges::stable_partition(rewards, [](auto& reward) { return reward.type != RewardType::AcornMultiplier; });
    chest->Trigger("Open");
    WGSoundController::Play("WordChest");
    Invite(0);
    co_await Seconds{0.5f};
    const std::vector<Vec3> places = Places(rewards.size());
    Tiles tiles;
    for (size_t i = 0; i < rewards.size(); i++) {
      if (i > 0) {
        // Of five rewards, the second waits under "Tap to Open (4)"; the first came with the tap
        // that opened the chest.
        Invite(static_cast<int>(rewards.size() - i));
        co_await Tapped();
        PunchScale(chest, 0.3f, {.strength = {0.08f, -0.1f}, .vibrato = 4});
      }
      tiles.emplace_back(rewards[i], BringOut(rewards[i], places[i]));
    }
    Invite(0);
    co_await Seconds{0.9f};

    int factor = 0;
    for (auto& [reward, item] : tiles) {
      if (reward.type != RewardType::AcornMultiplier) continue;
      // Multipliers add up, as they do in OpenChest: with x2 and x3 the acorns first show x2, then
      // x5.
      factor += reward.amount;
      co_await Multiply(*item, factor, tiles);
    }
    co_await Seconds{0.8f};
    // Not awaited, so the dark fades while the tiles fly. The 0.65 seconds below cover a whole
    // flight, and only then are the tiles destroyed.
    FadeTo(night, 0, 0.4f);
    for (auto& [reward, item] : tiles) FlyToCounter(reward.type, *item);
    co_await Seconds{0.65f};
    for (auto& [reward, item] : tiles) item->object->Destroy();
    night->object->SetActive(false);
    NotificationCenter::PostNotification(this, GVWManagerGameplay::acornLevelBalanceUpdated);
    NotificationCenter::PostNotification(this, "CoinsStatViewUpdate");
    GVWWordChestManager::onWordChestUpdated.Run();  // the next one is empty
    co_await Seconds{0.6f};                         // the numbers run up before the level ends
    if (WordRegion* board = WordRegion::Instance()) board->pauseLevelCompleteFlow = false;
  }

  // Seven lie as two, three and two, others in threes.
  static std::vector<Vec3> Places(size_t count) {
    std::vector<size_t> rows{2, 3, 2};
    if (count != 7) {
      rows.clear();
      // Rows take three each and the last one the rest: four rewards lie as 3 and 1.
      for (size_t left = count; left > 0; left -= rows.back()) rows.push_back(std::min<size_t>(left, 3));
    }
    // Counts from the middle of a row: three give -1, 0 and 1, two give -0.5 and 0.5, which makes
    // x -100 and 100.
    auto fromMiddle = [](size_t at, size_t of) { return static_cast<float>(at) - static_cast<float>(of - 1) / 2; };
    std::vector<Vec3> places;
    for (size_t y = 0; y < rows.size(); y++)
      for (size_t x = 0; x < rows[y]; x++)
        places.push_back({fromMiddle(x, rows[y]) * 200, fromMiddle(y, rows.size()) * -214});
    return places;
  }

  GVWChestRewardItem* BringOut(const Reward& reward, Vec3 place) {
    auto* item = tile->Instantiate(tile->Parent(), true)->Get<GVWChestRewardItem>();
    item->Show(reward);
    item->transform().SetPosition(chest->transform().Position());
    item->transform().SetLocalScale(0);
    ScaleTo(item, 1, 0.45f).Ease(Ease::BackOut);
    JumpTo(item, 0.45f, {.to = place, .power = 120});
    WGSoundController::Play(GeneralClip::CoinDeposit);
    return item;
  }

  // It flies to the acorns, and their numbers jump. Without any it has nothing to do.
  Routine Multiply(GVWChestRewardItem& multiplier, int factor, const Tiles& tiles) {
    std::vector<GVWChestRewardItem*> acorns;
    for (auto& [reward, item] : tiles)
      if (reward.type == RewardType::Acorn) acorns.push_back(item);
    if (acorns.empty()) co_return;
    const Vec3 from = multiplier.transform().Position();
    for (GVWChestRewardItem* item : acorns) {
      SceneObject* flying = spark->Instantiate(spark->Parent(), true);
      flying->transform.SetPosition(from);
      const Vec3 to = item->transform().Position();
      PathTo(flying, 0.45f, {.points = {CUtils::GetMiddlePoint(from, to, 0.3f), to}})
          .Ease(Ease::QuadInOut)
          .OnComplete(flying, [flying] { flying->Destroy(); });
    }
    ScaleTo(&multiplier, 1.3f, 0.4f);
    FadeTo(Ref(multiplier.object->GetOrAdd<CanvasGroup>()), 0, 0.4f);
    // As long as the sparks fly, so the numbers change when they land.
    co_await Seconds{0.45f};
    for (GVWChestRewardItem* item : acorns) {
      item->Multiply(factor);
      PunchScale(item, 0.4f, {.strength = {0.3f, 0.3f}, .vibrato = 1, .elasticity = 1});
    }
    WGSoundController::Play(GeneralClip::CoinCollect);
    co_await Seconds{0.5f};
  }

  void FlyToCounter(RewardType type, GVWChestRewardItem& item) {
    const CurrencyStatView* counter = nullptr;
    if (type == RewardType::Acorn) counter = Objects::First<GoldenPearsStatView>();
    if (type == RewardType::Coin) counter = Objects::First<CoinCurrencyStatView>();
    // A multiplier has no counter, and a counter may be absent or have no icon; the item then
    // shrinks where it is.
    if (!counter || !counter->Icon()) return void(ScaleTo(&item, 0, 0.3f));
    const Vec3 from = item.transform().Position(), to = counter->Icon()->transform.Position();
    PathTo(&item, 0.65f, {.points = {CUtils::GetMiddlePoint(from, to, 0.2f), to}}).Ease(Ease::QuadIn);
    ScaleTo(&item, 0.25f, 0.65f).Ease(Ease::QuadIn);
  }

  Ref<CanvasGroup> night, hand;
  Ref<Animator> chest;
  Ref<Text> label;
  Ref<SceneObject> tile, spark;  // patterns
  // Empty until the first chest opens. Later it keeps the last routine, so IsRunning has to be
  // asked as well.
  std::optional<Routine> opening;
  Tween pointing;
  bool tapped = false;
};
REGISTER(GVWWordChestDisplay, Component);
}  // namespace Grovewick
