/*
 * Puts the text on the flyout and points it at the goals' button. Start hands the seconds on to
 * PointAt, so a Play method's time counts only if it ran before Start.
 */
#include "daily/goals/WGChallengeFlyout.h"

#include "daily/goals/WGChallengeButton.h"
#include "engine/values/Format.h"

void WGChallengeFlyout::PlayCompleteFlyout() {
  words->text = Localization::Localize("rewards_avail", "Rewards Available!");
}

void WGChallengeFlyout::PlayProgressFlyout(const ChallengeTask& task) {
  const WGChallengeDefinition* goal = WGChallengeDefinition::Find(task.subject);
  if (goal) words->text = FormatText("{0} {1}/{2}", goal->name.Localized(), task.progress, task.target);
  // Shorter than the default of 5 seconds, which the complete message keeps.
  seconds = 2.8f;
}

void WGChallengeFlyout::Start() {
  auto* button = Objects::First<WGChallengeButton>();
  PointAt(button ? button->object : nullptr, seconds);
}

void WGChallengeFlyout::Describe(Members<WGChallengeFlyout>& m) { m.field("words", &WGChallengeFlyout::words); }
REGISTER(WGChallengeFlyout, LevelFlyout);
