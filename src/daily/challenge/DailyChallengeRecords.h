#pragma once

#include <map>
#include <memory>

#include "engine/values/DateTime.h"
#include "levels/GameLevel.h"
#include "player/Progression.h"

// The stars of a day, up to three for each of its two levels.
struct DailyChallenge_DayProgress {
  int starsMorning = 0, starsEvening = 0;

  int& Stars(bool morning) { return morning ? starsMorning : starsEvening; }
  int Stars(bool morning) const { return morning ? starsMorning : starsEvening; }
  int Sum() const { return starsMorning + starsEvening; }
};

struct DailyChallenge_MonthHistory {
  std::string tile;  // the animal that can be won this month, empty when the player has them all
  std::map<int, DailyChallenge_DayProgress> progress;  // by the day of the month

  int Stars() const;
  int Stars(int day, bool morning) const;
};

// A level of the daily challenge, with all that counts in it. Today's is kept in the store and goes on after a restart;
// one of another day lives as long as it is played.
class DailyChallengeGameLevel : public Progression {
 public:
  bool persistent = true;
  std::shared_ptr<GameLevel> gameLevel = std::make_shared<GameLevel>();
  DateTime date;  // whose level it is
  bool morning = true;
  int starsBefore = 0;  // that the player had for it

  int stars = 0;
  int points = 0;
  int progressDefinitionsIndex = 0;  // the threshold of the next star
  std::vector<std::string> found;    // that brought a point, since it was last opened
  bool isRetryLevel = false;         // paid for
  bool hasStartedPreviously = false;

  // Where the sun or moon stands.
  bool pointerGone = false;  // for the rest of the level
  int pointerWordIndex = -1, pointerLetterIndex = -1;
  std::string currentSunMoonWord;
  void ResetPointer();

  // For analytics.
  int largestWordStreak = 0, leaguePointsEarned = 0;
  int regularHintsUsed = 0, pickerHintsUsed = 0;
  int starsSaved = 0;  // by a pet
  int sessionStarsStarting = 0;
  bool challengeResumed = false;
  int timeSpent = 0;  // seconds, without those since it was last opened

  void Load() override;
  void Save() override;
  void Delete() override;
};

// What became of one of today's two levels.
class DailyChallengeSimplifiedLevel : public Progression {
 public:
  explicit DailyChallengeSimplifiedLevel(bool morning) : isMorning(morning) {}

  bool isMorning;
  int stars = 0;
  bool done = false;

  void Load() override;
  void Save() override;
  void Delete() override;
};

class DailyChallengeProgress : public Progression {
 public:
  DailyChallengeGameLevel currentLevel;
  DailyChallengeSimplifiedLevel morningChallenge{true}, eveningChallenge{false};
  DailyChallengeSimplifiedLevel& Of(bool morning) { return morning ? morningChallenge : eveningChallenge; }

  void Load() override;
  void Save() override;
  void Delete() override;
};

// The level last begun or finished.
class DailyChallengeLastPlayedLevel : public Progression {
 public:
  static DailyChallengeLastPlayedLevel Fresh();  // nothing of the present phase was played

  int day = 0;
  bool isMorning = true;
  std::string levelId = "1";  // its letters
  int stars = 0;
  float progress = 0;  // the share of its words that brought a point
  bool done = false;
  bool isPersistentLevel = true;  // today's; others aren't kept

  void Load() override;
  void Save() override;
};

// Which day it is for the challenge, and which level is chosen.
class DailyChallengeStatus : public Progression {
 public:
  DateTime today;  // its midnight
  DateTime playingDay;
  bool playingDayMorning = true;
  bool playingPersistentLevel = false;
  DailyChallengeLastPlayedLevel lastPlayedLevel;
  int oaDate = 0;  // the day on which today's progress began, in days since 30 December 1899

  void Load() override;
  void Save() override;  // not while another day is chosen
};
