#include "daily/goals/ChallengeTask.h"

#include "economy/Knob.h"

namespace {
using P = PlayerProperties;
using Type = ChallengeType;

const WGChallengeDefinition definitions[] = {
    {Type::ExtraWords, Phrase{"find_extra_words", "Find Extra Words"},  //
     "icons/star", "Extra Words", nullptr, 10, 2, 100, &P::goalExtraWords},
    {Type::CollectSecondaryCurrency, Phrase{"collect_golden_pears", "Collect Golden Pears"},  //
     "rewards/pear", "Golden Currency Goal", "prs", 100, 50, 2500, &P::goalGoldenCurrency},
    {Type::UseAnyHint, Phrase{"use_hints", "Use Hints"},  //
     "icons/lamp", "Use Hints Goal", "hnts", 3, 1, 15, &P::goalUseHints},
    {Type::DailyChallenge, Phrase{"complete_daily_challenges", "Complete Daily Challenges"},  //
     "icons/calendar", "Daily Challenge Goal", "dc", 1, 1, 5, &P::goalDailyChallenge},
    {Type::FriendInvite, Phrase{"invite_a_friend", "Invite a Friend"},  //
     "icons/heart", "Friend Inviter", "fi", 1, 1, 5, &P::goalFriendInvites},
    {Type::TwitterPost, Phrase{"post_to_twitter", "Post to Twitter"},  //
     "icons/share", "Twitter Post", "tw", 1, 1, 5, &P::goalTwitterPosts},
};

constexpr int mostProgress = 1'000'000;  // nobody leaves that much uncollected; what comes from outside may say more
}  // namespace

const WGChallengeDefinition* WGChallengeDefinition::Find(ChallengeType type) {
  auto found = std::ranges::find(definitions, type, &WGChallengeDefinition::type);
  return found == std::end(definitions) ? nullptr : found;
}
std::span<const WGChallengeDefinition> WGChallengeDefinition::All() { return definitions; }

float ChallengeTask::GetPercent() const { return std::clamp(float(progress) / float(target), 0.f, 1.f); }

void ChallengeTask::GainProgress(int amount) { progress = std::min(progress, mostProgress - amount) + amount; }

void ChallengeTask::Complete(int increment, int most) {
  while (IsComplete()) {
    progress -= target;
    target = std::max(1, std::min(target + increment, most));
  }
}

Json ChallengeTask::Serialize() const {
  Json stored = Json::Object(
      {{"id", static_cast<int>(subject)}, {"pr", std::to_string(progress)}, {"t", std::to_string(target)}});
  if (lastCompletedAt != DateTime()) stored.Set("lc", lastCompletedAt.ToText());
  if (timesPaid > 0) stored.Set("n", timesPaid);
  return stored;
}

ChallengeTask ChallengeTask::Deserialize(const Json& stored) {
  ChallengeTask task{static_cast<ChallengeType>(stored["id"].AsInt(-1))};
  KnobValue::Parse(stored["pr"], task.progress);
  KnobValue::Parse(stored["t"], task.target);
  task.progress = std::clamp(task.progress, 0, mostProgress);
  task.target = std::clamp(task.target, 1, mostProgress);
  DateTime::Parse(stored["lc"].AsText(), task.lastCompletedAt);
  task.timesPaid = std::clamp(stored["n"].AsInt(), 0, mostProgress);
  return task;
}
