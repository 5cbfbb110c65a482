// The leagues in the lobby, in the menu, and in what new players are told.

#include "core/app/App.h"
#include "core/app/WordApp.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/input/Pointer.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIManager.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/Localization.h"
#include "ui/featuremenu/WGFeatureMenu.h"
#include "ui/tutorial/GameMaskOverlay.h"
#include "ui/unlocks/UnlockTask.h"
#include "ui/widgets/WGUnlockableUIElement.h"
#include "ui/windows/WindowManager.h"

// Tells the base class when the leagues are locked or hidden, and plays the opening of the lock
// once. SetNewState starts ShowUnlocking and keeps the routine in `unlocking`; a click or a touch
// ends it early through EndUnlocking. Both ways out set `unlockShown` and hide the lock.
class UnlockableUILeagues : public WGUnlockableUIElement {
 public:
  static void Describe(Members<UnlockableUILeagues>& m) { m.field("opening", &UnlockableUILeagues::opening); }

 private:
  // Stored under this key, so changing the key would play the opening again for players who have
  // seen it.
  static constexpr Stored<bool, EncryptedStore> unlockShown{"QZALeaguesUnlockShown"};

  bool FeatureLocked() const override { return App::Title().PlayerLevel() < UnlockLevel(); }
  int UnlockLevel() const override { return App::GetGameEcon().leaguesUnlockLevel; }
  bool FeatureHidden() const override {
    const GameEcon& econ = App::GetGameEcon();
    // A negative level in either setting hides the leagues altogether. Otherwise, with display at
    // 5 and unlocking at 10, level 4 sees nothing, levels 5 to 9 see it locked, and level 10 has
    // it open.
    if (econ.leaguesButtonDisplayLevel < 0 || econ.leaguesUnlockLevel < 0) return true;
    return FeatureLocked() && App::Title().PlayerLevel() < econ.leaguesButtonDisplayLevel;
  }
  void SetNewState(UiLockedState state) override {
    if (state == UiLockedState::Unlocked && opening && App::Title().SupportsLeaguesUnlockingAnimation() && !unlockShown)
      unlocking = ShowUnlocking();
  }
  void OnClickUnlocked() override { EndUnlocking(); }

  // Whoever doesn't wait for the lock to go takes no darkness along.
  void EndUnlocking() {
    // A click and the touch watcher may both come here for one tap; the second finds the routine
    // stopped and does nothing. Stopping skips the rest of ShowUnlocking, so the flag and the lock
    // are dealt with here, also if it was still waiting for its turn.
    if (!unlocking || !unlocking->IsRunning()) return;
    unlocking->Stop();
    unlockShown = true;
    opening->object->SetActive(false);
  }
  Routine EndWhenTouched() {
    co_await Until{[] { return Pointer::WasPressed(); }};
    EndUnlocking();
  }

  // Once, when nothing else is going on, nor is about to greet the player: everything else grows dark, the lock
  // trembles and is gone, and the darkness with it.
  Routine ShowUnlocking() {
    WindowManager* windows = WindowManager::Find("WGWindowManager");
    GameMaskOverlay* mask = GameMaskOverlay::Instance();
    // Leaves before the flag is set, so the opening can still be played at a later change of
    // state.
    if (!mask) co_return;
    opening->object->SetActive(true);
    // Looks every 0.2 seconds, and waits at least once, until the deferred event has fired and no
    // windows are queued. Without a window manager only the event counts.
    do co_await Seconds(0.2f);
    while (!WordApp::DeferredEventHasFired() || (windows && windows->HasQueuedWindows()));
    // Set before anything moves, so an opening cut short isn't repeated.
    unlockShown = true;
    mask->SetOptions(Color(0, 0, 0, 0.5f), 0.25f, 0.15f);
    mask->ShowOverlay(*opening, {object});
    mask->LetTapsThroughDarkness();
    // Not awaited, so it watches for a touch beside the animation. It starts only now, so that
    // touches during the wait above don't count.
    EndWhenTouched();
    co_await Seconds(0.2f);
    // The moves aren't awaited either; the pauses between them keep the order. They add up to 0.2
    // + 0.5 + 1 + 0.2 = 1.9 seconds, and a pause shorter than its move would let two overlap.
    ScaleTo(opening, 1.2f, 0.5f);
    co_await Seconds(0.5f);
    ShakeRotation(opening, 0.4f, {.strength = {0, 0, 50}, .vibrato = 30});
    co_await Seconds(1);
    ScaleTo(opening, 1.5f, 0.2f);
    FadeTo(opening, 0, 0.1f);
    co_await Seconds(0.2f);
    opening->object->SetActive(false);
  }

  Ref<Image> opening;  // a lock, seen only then
  // Empty until the opening is first started, which EndUnlocking checks for.
  std::optional<Routine> unlocking;
};
REGISTER(UnlockableUILeagues, WGUnlockableUIElement);

static const FeatureMenuEntry leagues(MenuPlace::Leagues, []() -> std::optional<FeatureMenuItemConfig> {
  int unlockLevel = App::GetGameEcon().leaguesUnlockLevel;
  // No entry in the menu without a manager or with a negative unlock level. A level not yet
  // reached still gives an entry, which carries that level.
  if (!LeaguesManager::Instance() || unlockLevel < 0) return {};
  return FeatureMenuItemConfig{.itemSprite = "icons/flag",
                               .featureNameText = Localization::Localize("the_league_upper", "The League"),
                               .enabled = LeaguesManager::IsAvailable(),
                               .featureUnlockLevel = unlockLevel,
                               .featureActionable = LeaguesDataController::ResultToShow().has_value(),
                               .onClickAction = [](WGFeatureMenu& menu) {
                                 AmplitudePluginHelper::lastFeatureAccessPoint = "leagues_featuremenu_leagues_button";
                                 LeaguesUIManager::Open();
                                 menu.CloseWindow();
                               }};
});

// Gives the level at which the leagues open, or nothing where there is no manager.
static const UnlockTask task(TaskPlace::Leagues, Phrase{"leagues", "Leagues"}, []() -> std::optional<int> {
  if (!LeaguesManager::Instance()) return {};
  return App::GetGameEcon().leaguesUnlockLevel;
});
