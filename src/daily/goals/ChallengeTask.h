#pragma once

#include <span>
#include <tuple>

#include "engine/values/DateTime.h"
#include "player/PlayerProperties.h"
#include "ui/Localization.h"

// The standing goals, as the player's record numbers them.
enum class ChallengeType {
  ExtraWords,
  CollectSecondaryCurrency,
  UseAnyHint,
  DailyChallenge,
  FriendInvite,
  TwitterPost
};

// How far the player is with a goal.
struct ChallengeTask {
  ChallengeType subject;
  int progress = 0, target = 1;
  DateTime lastCompletedAt;  // from here a goal that isn't always there counts its days
  int timesPaid = 0;

  bool IsFurtherThan(const ChallengeTask& other) const {
    return std::tie(timesPaid, target, progress) > std::tie(other.timesPaid, other.target, other.progress);
  }
  bool IsComplete() const { return progress >= target; }
  float GetPercent() const;
  void GainProgress(int amount);
  // Uses up as many targets as were reached; each further one asks for more, up to a limit.
  void Complete(int increment, int most);

  Json Serialize() const;
  static ChallengeTask Deserialize(const Json& stored);
};

// What a goal is called, how it looks, and what it asks for until the server says otherwise.
struct WGChallengeDefinition {
  ChallengeType type;
  Phrase name;
  const char* image;
  const char* trackingId;  // for its coins
  const char* knob;        // of the server's values for it
  int initial, increment, most;
  int PlayerProperties::*timesCollected;

  static const WGChallengeDefinition* Find(ChallengeType type);  // none for a goal that only a later version knows
  static std::span<const WGChallengeDefinition> All();
};
