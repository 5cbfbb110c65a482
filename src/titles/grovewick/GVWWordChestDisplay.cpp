// The word chest: how far it is, and how it opens over the board.

#include "audio/WGSoundController.h"
#include "core/CUtils.h"
#include "core/NotificationCenter.h"
#include "core/titles/GameBehavior.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Format.h"
#include "play/pears/GoldenPearsStatView.h"
#include "titles/grovewick/GVWChestRewardItem.h"
#include "titles/grovewick/GVWManagerGameplay.h"
#include "titles/grovewick/GVWWordChestManager.h"
#include "ui/Localization.h"
#include "ui/widgets/WGUnlockableUIElement.h"
#include "ui/windows/WGWindow.h"

namespace Grovewick {
// The chest in the metal of its kind.
class GVWWordChestPicture : public Component {
 public:
  static void Describe(Members<GVWWordChestPicture>& m) { m.field("parts", &GVWWordChestPicture::parts); }

 private:
  void Created() override { GVWWordChestManager::onWordChestUpdated.Add(this, &GVWWordChestPicture::Enabled); }
  void Enabled() override {
    const std::string metal(EnumNames::Of(GVWWordChestManager::CurrentKind().type));
    for (auto& [name, part] : parts) part->picture = "grovewick/chests/" + name + "_" + metal;
  }

  std::map<std::string, Ref<Image>> parts;
};
REGISTER(GVWWordChestPicture, Component);

// How many words it still wants. A tap tells more.
class GVWWordChestMeter : public WGUnlockableUIElement {
 public:
  static void Describe(Members<GVWWordChestMeter>& m) {
    m.field("ring", &GVWWordChestMeter::ring)
        .field("badge", &GVWWordChestMeter::badge)
        .field("counter", &GVWWordChestMeter::counter)
        .handler("Explain", &GVWWordChestMeter::Explain);
  }

 private:
  static bool InForest() { return App::Title().GetActiveSceneType() == SceneType::Special; }

  void Start() override {
    WGUnlockableUIElement::Start();
    GVWWordChestManager::onWordChestUpdated.Add(this, &GVWWordChestMeter::Show);
    ring->amount = GVWWordChestManager::Progress();
    Show();
    // The first one arrives in a level.
    GVWPlayer& player = GVWPlayer::Instance();
    if (player.level != GVWGameEcon::wordChestUnlockLevel || player.Knows(FtuxId::WordChest) || InForest()) return;
    player.Learn(FtuxId::WordChest);
    player.SaveState();
    Arrive(1);
    CallLater("Explain", 1.8f);
  }

  // While the forest teaches how to grow, nothing leads past that.
  bool FeatureLocked() const override {
    return !GVWWordChestManager::IsFeatureUnlocked() ||
           (InForest() && !GVWPlayer::Instance().Knows(FtuxId::ForestUI_2));
  }
  int UnlockLevel() const override { return GVWGameEcon::wordChestUnlockLevel; }
  void OnClickLocked() override {
    if (InForest() && !GVWWordChestManager::IsFeatureUnlocked()) WGUnlockableUIElement::OnClickLocked();
  }

  void Show() {
    const int left = GVWWordChestManager::WordsLeft();
    if (left > std::exchange(shown, left)) Arrive(0);
    badge->SetActive(GVWWordChestManager::IsFeatureUnlocked());
    counter->text = std::to_string(left);
    FillTo(ring, GVWWordChestManager::Progress(), 0.8f);
  }
  void Arrive(float delay) {
    transform().SetLocalScale(0);
    ScaleTo(this, 1, 0.5f).Delay(delay).Ease(Ease::BounceOut);
  }
  void Explain() { App::Title().ShowPaneMonolith("GVWWordChestProgressPopup", false); }

  Ref<Image> ring;
  Ref<SceneObject> badge;
  Ref<Text> counter;
  int shown = 99;
};
REGISTER(GVWWordChestMeter, WGUnlockableUIElement);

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
    if (WordRegion* board = WordRegion::Instance())
      board->onLevelLoaded.Add(this, &GVWWordChestDisplay::OnWordChestUpdated);
  }

  void OnWordChestUpdated() {
    if (!GVWWordChestManager::IsChestReady() || (opening && opening->IsRunning())) return;
    WordRegion::Instance()->pauseLevelCompleteFlow = true;
    opening = Open();
  }

  void Tap() { tapped = true; }
  Until Tapped() {
    tapped = false;
    return {[this] { return tapped; }};
  }
  // Who waits for long is shown where to tap.
  void Invite(int left) {
    label->text = left > 0 ? FormatText(Localization::Localize("gvw_tap_to_open_#", "Tap to Open ({0})"), left) : "";
    pointing.Kill();
    hand->alpha = 0;
    if (left > 0) pointing = Reveal(hand, 0.3f, 2);
  }

  Routine Open() {
    co_await Seconds{1.1f};  // the word's letters land, and the meter fills
    night->object->SetActive(true);
    night->alpha = 0;
    Invite(GVWWordChestManager::CurrentKind().rewards);
    co_await FadeTo(night, 1, 0.25f);
    co_await Tapped();

    std::vector<Reward> rewards = GVWWordChestManager::OpenChest();
    std::ranges::stable_partition(rewards, [](auto& reward) { return reward.type != RewardType::AcornMultiplier; });
    chest->Trigger("Open");
    Invite(0);
    co_await Seconds{0.5f};
    const std::vector<Vec3> places = Places(rewards.size());
    Tiles tiles;
    for (size_t i = 0; i < rewards.size(); i++) {
      if (i > 0) {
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
      factor += reward.amount;
      co_await Multiply(*item, factor, tiles);
    }
    co_await Seconds{0.8f};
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
      for (size_t left = count; left > 0; left -= rows.back()) rows.push_back(std::min<size_t>(left, 3));
    }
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
    if (!counter || !counter->Icon()) return void(ScaleTo(&item, 0, 0.3f));
    const Vec3 from = item.transform().Position(), to = counter->Icon()->transform.Position();
    PathTo(&item, 0.65f, {.points = {CUtils::GetMiddlePoint(from, to, 0.2f), to}}).Ease(Ease::QuadIn);
    ScaleTo(&item, 0.25f, 0.65f).Ease(Ease::QuadIn);
  }

  Ref<CanvasGroup> night, hand;
  Ref<Animator> chest;
  Ref<Text> label;
  Ref<SceneObject> tile, spark;  // patterns
  std::optional<Routine> opening;
  Tween pointing;
  bool tapped = false;
};
REGISTER(GVWWordChestDisplay, Component);

class GVWWordChestProgressPopup : public WGWindow {
 public:
  static void Describe(Members<GVWWordChestProgressPopup>& m) {
    using P = GVWWordChestProgressPopup;
    m.field("titleText", &P::titleText)
        .field("rewardsAmountText", &P::rewardsAmountText)
        .field("wordsRemainingText", &P::wordsRemainingText);
  }

 private:
  void Created() override {
    static constexpr Phrase titles[] = {Phrase{"gvw_bronze_chest", "BRONZE CHEST"},
                                        Phrase{"gvw_silver_chest", "SILVER CHEST"},
                                        Phrase{"gvw_gold_chest", "GOLD CHEST"}};
    WGWindow::Created();
    const ChestKind& kind = GVWWordChestManager::CurrentKind();
    const int left = GVWWordChestManager::WordsLeft();
    titleText->text = titles[static_cast<size_t>(kind.type) - 1].Localized();
    rewardsAmountText->text =
        FormatText(Localization::Localize("gvw_contains_#", "Contains {0} Rewards!"), kind.rewards);
    wordsRemainingText->text =
        left == 1 ? Localization::Localize("gvw_one_more_word", "Make 1 More Word to open!")
                  : FormatText(Localization::Localize("gvw_#_more_words", "Make {0} More Words to open!"), left);
  }

  Ref<Text> titleText, rewardsAmountText, wordsRemainingText;
};
REGISTER(GVWWordChestProgressPopup, WGWindow);

// All that word chests may ever hold: first what the player has, then what has fused, then what is still unknown.
class GVWWordChestRewardsPopup : public WGWindow {
 public:
  static void Describe(Members<GVWWordChestRewardsPopup>& m) { m.field("tile", &GVWWordChestRewardsPopup::tile); }

 private:
  void Created() override {
    WGWindow::Created();
    const auto& inventory = GVWPlayer::Instance().chestRewardInventory;
    auto group = [&](const Reward& reward) {
      auto held = inventory.find(reward.id);
      return held == inventory.end() ? 2 : held->second > 0 ? 0 : 1;
    };
    for (int shown : {0, 1, 2})
      for (const Reward& reward : GVWGameEcon::rewards) {
        if (group(reward) != shown) continue;
        auto* item = tile->Instantiate(tile->Parent(), true)->Get<GVWChestRewardItem>();
        item->Show(reward);
        if (shown == 2)
          item->SetLocked();
        else
          item->SetProgress(inventory.at(reward.id));
      }
  }

  Ref<SceneObject> tile;  // the pattern
};
REGISTER(GVWWordChestRewardsPopup, WGWindow);
}  // namespace Grovewick
