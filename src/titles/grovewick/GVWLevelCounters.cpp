// What a level shows of its acorns and of the streak that multiplies them.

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
    m.handler(GVWManagerGameplay::acornLevelBalanceUpdated, &GVWGameAcornStatView::CountUp);
  }

 private:
  std::string BalanceUpdateNotification() const override { return GVWManagerGameplay::acornLevelBalanceUpdated; }
  Decimal Balance() const override { return GVWPlayer::Instance().StarsLevelBalance(); }
  void OnTouchAreaClicked() override { App::Title().ShowPaneMonolith("GVWAcornInfoPopup", false); }
};
REGISTER(GVWGameAcornStatView, GoldenPearsStatView);

// Answers in a row multiply the whole level at its end, so a single one pays nothing.
class GVWWordStreak : public WordStreak {
 public:
  static void Describe(Members<GVWWordStreak>& m) {
    m.field("counter", &GVWWordStreak::counter)
        .field("labelStreakCounter", &GVWWordStreak::labelStreakCounter)
        .handler("Explain", &GVWWordStreak::Explain);
  }

 private:
  static bool IsUnlocked() { return App::Player().level >= GVWGameEcon::wordStreakUnlockLevel; }

  void OnLevelLoaded() override {
    WordStreak::OnLevelLoaded();
    counter->SetActive(IsUnlocked());
    GVWPlayer& player = GVWPlayer::Instance();
    if (!IsUnlocked() || player.Knows(FtuxId::WordStreak)) return;
    player.Learn(FtuxId::WordStreak);
    player.SaveState();
    Explain();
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

  void Explain() { App::Title().ShowPaneMonolith("GVWWordStreakInfoPopup", false); }

  void Update() override {
    const int factor = currentStreak + GVWManagerGameplay::TotalAdditionalMultipliers();
    if (std::exchange(shown, factor) != factor) labelStreakCounter->text = std::to_string(factor) + "X";
  }

  Ref<SceneObject> counter;
  Ref<Text> labelStreakCounter;
  int shown = -1;
};
REGISTER(GVWWordStreak, WordStreak);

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

class GVWAcornInfoPopup : public WGWindow {};
REGISTER(GVWAcornInfoPopup, WGWindow);

class GVWWordStreakInfoPopup : public WGWindow {};
REGISTER(GVWWordStreakInfoPopup, WGWindow);
}  // namespace Grovewick
