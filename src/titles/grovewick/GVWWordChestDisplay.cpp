// The word chest: how far it is, and how it opens over the board.

#include "audio/WGSoundController.h"
#include "core/NotificationCenter.h"
#include "core/titles/GameBehavior.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Format.h"
#include "titles/grovewick/GVWChestRewardItem.h"
#include "titles/grovewick/GVWManagerGameplay.h"
#include "titles/grovewick/GVWWordChestManager.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindow.h"

namespace Grovewick {
// How many words it still wants. A tap tells more.
class GVWWordChestMeter : public Component {
 public:
  static void Describe(Members<GVWWordChestMeter>& m) {
    m.field("chest", &GVWWordChestMeter::chest)
        .field("ring", &GVWWordChestMeter::ring)
        .field("counter", &GVWWordChestMeter::counter)
        .handler("Explain", &GVWWordChestMeter::Explain);
  }

 private:
  void Start() override {
    GVWWordChestManager::onWordChestUpdated.Add(this, &GVWWordChestMeter::Show);
    chest->SetActive(GVWWordChestManager::IsFeatureUnlocked());
    ring->amount = GVWWordChestManager::Progress();
    Show();
    // The first one arrives in a level.
    GVWPlayer& player = GVWPlayer::Instance();
    const bool isNew = player.level == GVWGameEcon::wordChestUnlockLevel && !player.Knows(FtuxId::WordChest);
    if (!isNew || App::Title().GetActiveSceneType() != SceneType::Game) return;
    player.Learn(FtuxId::WordChest);
    player.SaveState();
    ScaleTo(chest, 0, 0).Complete();
    ScaleTo(chest, 1, 0.5f).Delay(1).Ease(Ease::BounceOut);
    CallLater("Explain", 1.8f);
  }
  void Show() {
    counter->text = std::to_string(GVWWordChestManager::WordsLeft());
    FillTo(ring, GVWWordChestManager::Progress(), 0.8f);
  }
  void Explain() { App::Title().ShowPaneMonolith("GVWWordChestProgressPopup", false); }

  Ref<SceneObject> chest;
  Ref<Image> ring;
  Ref<Text> counter;
};
REGISTER(GVWWordChestMeter, Component);

// A full chest makes the board dark, and the level waits until it is open. Each tap brings one thing out of it.
class GVWWordChestDisplay : public Component {
 public:
  static void Describe(Members<GVWWordChestDisplay>& m) {
    using D = GVWWordChestDisplay;
    m.field("night", &D::night)
        .field("chest", &D::chest)
        .field("label", &D::label)
        .field("tile", &D::tile)
        .handler("Tap", &D::Tap);
  }

 private:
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
  void Invite(int left) {
    label->text = FormatText(Localization::Localize("gvw_tap_to_open_#", "Tap to Open ({0})"), left);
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
    co_await Seconds{0.5f};
    std::vector<GVWChestRewardItem*> tiles;
    for (size_t i = 0; i < rewards.size(); i++) {
      if (i > 0) co_await Tapped();
      GVWChestRewardItem* item = tiles.emplace_back(tile->Instantiate(tile->Parent(), true)->Get<GVWChestRewardItem>());
      item->Show(rewards[i]);
      item->transform().SetLocalScale(0);
      ScaleTo(item, 1, 0.35f).Ease(Ease::BackOut);
      WGSoundController::Play(GeneralClip::CoinDeposit);
      const int left = static_cast<int>(rewards.size() - i) - 1;
      if (left > 0)
        Invite(left);
      else
        label->text = "";
    }
    co_await Seconds{0.8f};
    int factor = 0;
    for (size_t i = 0; i < rewards.size(); i++) {
      if (rewards[i].type != RewardType::AcornMultiplier) continue;
      factor += rewards[i].amount;
      for (size_t k = 0; k < rewards.size(); k++) {
        if (rewards[k].type != RewardType::Acorn) continue;
        tiles[k]->Multiply(factor);
        PunchScale(tiles[k], 0.4f, {.strength = {0.3f, 0.3f}, .vibrato = 1, .elasticity = 1});
      }
      WGSoundController::Play(GeneralClip::CoinCollect);
      co_await Seconds{0.7f};
    }
    co_await Seconds{1};
    for (GVWChestRewardItem* item : tiles) ScaleTo(item, 0, 0.3f);
    co_await FadeTo(night, 0, 0.35f);
    for (GVWChestRewardItem* item : tiles) item->object->Destroy();
    night->object->SetActive(false);
    NotificationCenter::PostNotification(this, GVWManagerGameplay::acornLevelBalanceUpdated);
    NotificationCenter::PostNotification(this, "CoinsStatViewUpdate");
    GVWWordChestManager::onWordChestUpdated.Run();  // the next one is empty
    if (WordRegion* board = WordRegion::Instance()) board->pauseLevelCompleteFlow = false;
  }

  Ref<CanvasGroup> night;
  Ref<Animator> chest;
  Ref<Text> label;
  Ref<SceneObject> tile;  // the pattern
  std::optional<Routine> opening;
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
