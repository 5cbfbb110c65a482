/*
 * Animates the gain in score after a level in three steps that are called by name from outside or
 * by delay. Setup writes the old score and the two reasons for the gain and puts the group at its
 * start position; Play fades and moves the group in; then the number climbs to the player's
 * current score. The old score and the gains come from the UI manager, so they must be recorded
 * there before Setup runs.
 */
#include "engine/interface/Text.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/time/Time.h"
#include "engine/values/Format.h"
#include "iq/WordIQManagerUI.h"
#include "iq/WordIQMilestoneDisplay.h"
#include "ui/Localization.h"

// After a level: the Word IQ before it, what was gained and for what, and then the number counts up.
class WordIQLevelCompleteDisplayAnim : public Component {
 public:
  static void Describe(Members<WordIQLevelCompleteDisplayAnim>& m) {
    using A = WordIQLevelCompleteDisplayAnim;
    m.field("iqStat", &A::iqStat)
        .field("iqStatIncreaseFactor", &A::iqStatIncreaseFactor)
        .field("iqStatIncreaseFactor2", &A::iqStatIncreaseFactor2)
        .field("milestoneDisplay", &A::milestoneDisplay)
        .field("wholeDisplayGroup", &A::wholeDisplayGroup)
        .field("wholeYLocalPosStart", &A::wholeYLocalPosStart)
        .field("wholeYLocalPosEnd", &A::wholeYLocalPosEnd)
        .field("statTweenDuration", &A::statTweenDuration)
        .handler("Setup", &A::Setup)
        .handler("Play", &A::Play)
        .handler("BeginTweeningStat", &A::BeginTweeningStat);
  }

 private:
  static constexpr float startDelay = 0.5f, arrival = 0.35f, wait = 1;

  void Setup() {
    auto* results = WordIQManagerUI::Instance();
    float before = results->IQPointsAtStartOfLevel();
    iqStat->text = WordIQManagerUI::FormatPoints(before);
    milestoneDisplay->UpdateMilestoneDisplay(WordIQManager::GetMilestone(before));
    const IQGains& gains = results->IQPointsGainedLastLevel();
    auto show = [](Ref<Text>& line, const std::string& reason, float points) {
      // The text is set even when the line is hidden, so a line shown for an earlier level never
      // keeps an old number.
      line->object->SetActive(points >= 0.01f);  // less than that would read as nothing
      line->text = reason + " " + WordIQManagerUI::FormatPoints(points);
    };
    show(iqStatIncreaseFactor, Localization::Localize("level_clear_iq_upper", "LEVEL CLEAR + IQ"),
         gains.levelClearPoints);
    show(iqStatIncreaseFactor2, Localization::Localize("new_words_found_iq_upper", "NEW WORDS FOUND + IQ"),
         gains.newWordsFoundPoints);
    wholeDisplayGroup->transform().SetLocalPosition({0, wholeYLocalPosStart, 0});
  }

  // Fade and move share delay and length, so they end together at 0.85 seconds. The count begins
  // one second after that, 1.85 seconds after the call.
  void Play() {
    FadeTo(wholeDisplayGroup, 1, arrival).Delay(startDelay).OnComplete(this, [this] {
      CallLater("BeginTweeningStat", wait);
    });
    LocalMoveTo(wholeDisplayGroup, {0, wholeYLocalPosEnd, 0}, arrival).Delay(startDelay);
  }

  Routine BeginTweeningStat() {
    // The player's score already includes the gain by now, so it serves as the end of the count.
    float shown = WordIQManagerUI::Instance()->IQPointsAtStartOfLevel(), end = WordIQManager::PlayerIQ();
    // The whole gain takes statTweenDuration, whatever its size: 4 points in one second are 0.08
    // points in a frame of 0.02 seconds.
    float rate = (end - shown) / statTweenDuration;
    int milestone = WordIQManager::GetMilestone(shown);
    while (shown < end) {
      // The step is cut to what is left, so the number cannot overshoot the end.
      shown += std::min(rate * Time::delta, end - shown);
      // A frame seldom lands on a milestone exactly, so its round amount gets a frame of its own.
      // Going from 109.9 to 110.1 over a milestone at 110 shows 110 first and 110.1 in the next
      // frame.
      if (int reached = WordIQManager::GetMilestone(shown); reached != milestone) {
        milestone = reached;
        iqStat->text = WordIQManagerUI::FormatPoints(WordIQManager::GetMilestoneAmount(milestone));
        co_await NextFrame{};
      }
      iqStat->text = WordIQManagerUI::FormatPoints(shown);
      co_await NextFrame{};
    }
    // Also covers a level without any gain, for which the loop does not run at all.
    iqStat->text = WordIQManagerUI::FormatPoints(end);
  }

  Ref<Text> iqStat, iqStatIncreaseFactor, iqStatIncreaseFactor2;
  Ref<WordIQMilestoneDisplay> milestoneDisplay;  // keeps the colour from before the level
  Ref<CanvasGroup> wholeDisplayGroup;
  float wholeYLocalPosStart = -35, wholeYLocalPosEnd = 35;
  float statTweenDuration = 1;
};
REGISTER(WordIQLevelCompleteDisplayAnim, Component);
