// What a level shows of its acorns and of the streak that multiplies them.

#include "audio/WGSoundController.h"
#include "core/NotificationCenter.h"
#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "play/pears/GoldenPearsFeedbackWord.h"
#include "play/pears/GoldenPearsStatView.h"
#include "play/pears/WordStreak.h"
#include "titles/grovewick/GVWManagerGameplay.h"
#include "titles/grovewick/GVWPlayer.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindow.h"

namespace Grovewick {
// Acorns of this level, not yet multiplied. A tap explains them.
class GVWGameAcornStatView : public GoldenPearsStatView {
 public:
  static void Describe(Members<GVWGameAcornStatView>& m) {
    m.handler(GVWManagerGameplay::acornLevelBalanceUpdated, &GVWGameAcornStatView::OnLanded);
  }

 private:
  std::string BalanceUpdateNotification() const override { return GVWManagerGameplay::acornLevelBalanceUpdated; }
  Decimal Balance() const override { return GVWPlayer::Instance().StarsLevelBalance(); }
  void OnLanded() {
    WGSoundController::Play("Acorn");
    CountUp();
  }
};
REGISTER(GVWGameAcornStatView, GoldenPearsStatView);

// Answers in a row multiply the whole level at its end, so a single one pays nothing.
class GVWWordStreak : public WordStreak {
 public:
  static bool IsUnlocked() { return App::Player().level >= GVWGameEcon::wordStreakUnlockLevel; }

 private:
  void OnLevelLoaded() override {
    WordStreak::OnLevelLoaded();
    GVWPlayer& player = GVWPlayer::Instance();
    if (!IsUnlocked() || player.Knows(FtuxId::WordStreak)) return;
    player.Learn(FtuxId::WordStreak);
    player.SaveState();
    App::Title().ShowPaneMonolith("GVWWordStreakInfoPopup", false);
  }

  void OnValidWordSubmitted(std::string, bool isExtra) override {
    if (!IsUnlocked() || isExtra) return;
    if (++currentStreak == 1) return StopBorderEffects();
    PlayBorderEffects(false);
    onStreak.Run(currentStreak);
  }

  void OnInvalidWordSubmitted() override {
    if (!IsUnlocked()) return;
    StopBorderEffects();
    ResetStreak();
  }
};
REGISTER(GVWWordStreak, WordStreak);

// By how much the streak and a ticket multiply so far.
class GVWWordStreakCounter : public Component {
 public:
  static void Describe(Members<GVWWordStreakCounter>& m) {
    m.field("counter", &GVWWordStreakCounter::counter)
        .field("label", &GVWWordStreakCounter::label)
        .handler("Explain", &GVWWordStreakCounter::Explain);
  }

 private:
  void Start() override { counter->SetActive(GVWWordStreak::IsUnlocked()); }
  void Update() override {
    const int factor = WordStreak::CurrentStreak() + GVWManagerGameplay::TotalAdditionalMultipliers();
    if (std::exchange(shown, factor) != factor) label->text = std::to_string(factor) + "X";
  }
  void Explain() { App::Title().ShowPaneMonolith("GVWWordStreakInfoPopup", false); }

  Ref<SceneObject> counter;
  Ref<Text> label;
  int shown = -1;
};
REGISTER(GVWWordStreakCounter, Component);

// Praise without acorns: those come from letters.
class GVWWordStreakFeedback : public GoldenPearsFeedbackWord {
  void UpdateText() override {
    GoldenPearsFeedbackWord::UpdateText();
    plusPearsText->text =
        FormatText(Localization::Localize("gvw_x#_streak", "x{0} STREAK"), WordStreak::CurrentStreak());
  }
  void PlayParticles() override {}
};
REGISTER(GVWWordStreakFeedback, GoldenPearsFeedbackWord);

class GVWWordStreakInfoPopup : public WGWindow {};
REGISTER(GVWWordStreakInfoPopup, WGWindow);
}  // namespace Grovewick
