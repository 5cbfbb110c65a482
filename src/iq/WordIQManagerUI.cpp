/*
 * Writes Word IQ points as text for the screens and keeps what the last completed level brought,
 * until the next one replaces it.
 */
#include "iq/WordIQManagerUI.h"

#include <cmath>

#include "core/app/App.h"
#include "engine/values/Format.h"
#include "iq/WordIQFeedbackWord.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"

std::string WordIQManagerUI::FormatPoints(float iqPoints) {
  // Rounding down first leaves the format nothing to round up: 12.347 gives 12.34, not 12.35.
  return FormatNumber(std::floor(iqPoints * 100) / 100, "#0.00");
}

// Answers have their own celebration.
void WordIQManagerUI::NewWordFound(const std::string& word, bool isExtra) {
  auto* feedback = WordIQFeedbackWord::Instance();
  if (isExtra && feedback) feedback->ShowIQWord(word);
}

void WordIQManagerUI::HandleLevelCompleted(float iqPointsTotal, IQGains gained, std::vector<std::string> newWords) {
  iqPointsGainedLastLevel = gained;
  newWordsFoundLastLevel = std::move(newWords);
  // The total already holds the gains: 52.5 with 3 gained means the level began at 49.5.
  iqPointsAtStartOfLevel = iqPointsTotal - gained.Total();
  int milestone = WordIQManager::PlayerMilestone();
  if (WordIQManager::GetMilestone(iqPointsAtStartOfLevel) != milestone)
    App::Tracker().Track(Events::IQ_MILESTONE + ("_" + std::to_string(milestone)), {});
}

REGISTER(WordIQManagerUI, Component);
