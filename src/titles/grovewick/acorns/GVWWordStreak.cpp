// What a level shows of the streak that multiplies its acorns.

#include "play/pears/WordStreak.h"

#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "play/pears/GoldenPearsFeedbackWord.h"
#include "titles/grovewick/GVWPlayer.h"
#include "titles/grovewick/acorns/GVWManagerGameplay.h"
#include "ui/windows/WGWindow.h"

namespace Grovewick {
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
    if (isExtra) return;
    if (IsUnlocked()) currentStreak++;
    GVWManagerGameplay::KeepFactors(currentStreak);
    if (currentStreak < 2) return StopBorderEffects();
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
    const auto [streak, ticket] = GVWManagerGameplay::Factors();
    const int factor = streak + ticket;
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
