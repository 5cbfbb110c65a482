/*
 * Shows the current chest in two ways: as a picture put together from parts in the look of its
 * kind, and as a meter with a ring and the words left. Both listen to onWordChestUpdated and ask
 * the manager anew each time. The meter also introduces the chest once, to a player whose level
 * has just unlocked it.
 */
#include "core/titles/GameBehavior.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/EnumNames.h"
#include "titles/grovewick/chest/GVWWordChestManager.h"
#include "ui/widgets/WGUnlockableUIElement.h"

namespace Grovewick {
// The chest in the metal of its kind.
class GVWWordChestPicture : public Component {
 public:
  static void Describe(Members<GVWWordChestPicture>& m) { m.field("parts", &GVWWordChestPicture::parts); }

 private:
  // Enabled doubles as the listener, so a chest of another kind changes the picture while it is on
  // screen.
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
    // Set directly, so the fill in Show starts from the true value instead of sweeping there on
    // entry.
    ring->amount = GVWWordChestManager::Progress();
    Show();
    // The first one arrives in a level.
    GVWPlayer& player = GVWPlayer::Instance();
    if (player.level != GVWGameEcon::wordChestUnlockLevel || player.Knows(FtuxId::WordChest) || InForest()) return;
    // Learnt and saved before the animation, so an interrupted introduction does not come twice.
    player.Learn(FtuxId::WordChest);
    player.SaveState();
    Arrive(1);
    // The meter stands after 1 + 0.5 seconds, and the pane follows 0.3 later.
    CallLater("Explain", 1.8f);
  }

  // While the forest teaches how to grow, nothing leads past that.
  bool FeatureLocked() const override {
    return !GVWWordChestManager::IsFeatureUnlocked() ||
           (InForest() && !GVWPlayer::Instance().Knows(FtuxId::ForestUI_2));
  }
  int UnlockLevel() const override { return GVWGameEcon::wordChestUnlockLevel; }
  void OnClickLocked() override {
    // Outside the forest, or while only its lessons hold the meter back, a tap does nothing.
    if (InForest() && !GVWWordChestManager::IsFeatureUnlocked()) WGUnlockableUIElement::OnClickLocked();
  }

  void Show() {
    const int left = GVWWordChestManager::WordsLeft();
    // More words left than before means a new chest, which bounces in: from 0 to 12, say. The
    // start value of 99 keeps the first call still, as long as no chest wants more words than
    // that.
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
}  // namespace Grovewick
