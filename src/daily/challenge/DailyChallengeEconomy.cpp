#include "daily/challenge/DailyChallengeEconomy.h"

#include <algorithm>

#include "economy/Knob.h"
#include "engine/log/Log.h"

namespace {
constexpr int mostOfAnything = 1'000'000;  // what comes from outside may say more
constexpr int fewestLetters = 3, mostLetters = 8, mostAnswers = 30;

bool TakeNumber(const Json& told, int& value, int least = 0, int most = mostOfAnything) {
  int number = 0;
  if (!KnobValue::Parse(told, number) || number < least || number > most) return false;
  value = number;
  return true;
}

bool TakeNumbers(const Json& told, std::vector<int>& values, int most) {
  std::vector<int> numbers(told.Count());
  for (size_t i = 0; i < numbers.size(); i++)
    if (!TakeNumber(told[i], numbers[i], 0, most)) return false;
  if (numbers.empty()) return false;
  values = std::move(numbers);
  return true;
}

bool TakeLetters(const std::string& key, int& letters) { return TakeNumber(key, letters, fewestLetters, mostLetters); }

bool TakeWordCounts(const Json& told, std::map<int, std::pair<int, int>>& counts) {
  std::map<int, std::pair<int, int>> read;
  for (auto& [key, pair] : told.Members()) {
    int letters = 0, least = 0, most = 0;
    if (!TakeLetters(key, letters) || !TakeNumber(pair[0], least, 1, mostAnswers) ||
        !TakeNumber(pair[1], most, least, mostAnswers))
      return false;
    read[letters] = {least, most};
  }
  if (read.empty()) return false;
  counts = std::move(read);
  return true;
}

bool TakeTiers(const Json& told, std::vector<StarTier>& tiers) {
  std::vector<StarTier> read;
  for (const Json& item : told.Items()) {
    StarTier tier;
    if (!TakeNumber(item["max"], tier.maximumIndex)) return false;
    for (auto& [key, share] : item["prob"].Members()) {
      int letters = 0;
      float probability = 0;
      if (!TakeLetters(key, letters) || !KnobValue::Parse(share, probability) || !(probability >= 0)) return false;
      tier.probabilities.emplace_back(letters, probability);
    }
    if (tier.probabilities.empty()) return false;
    read.push_back(std::move(tier));
  }
  if (read.empty()) return false;
  tiers = std::move(read);
  return true;
}
}  // namespace

// Rounding may leave the sum a little below 1, so the last one takes what is left.
int StarTier::Letters(float draw) const {
  float sum = 0;
  for (auto& [letters, share] : probabilities)
    if ((sum += share) > draw) return letters;
  return probabilities.back().first;
}

std::string StarTier::ToString() const {
  Json shares = Json::Object();
  for (auto& [letters, share] : probabilities) shares.Set(std::to_string(letters), share);
  return "tier max words: " + std::to_string(maximumIndex) + ", probabilities: " + shares.Write();
}

void DailyChallengeEconomy::Read(const Json& told) {
  auto check = [&](const Json& section, const char* name, bool taken) {
    if (!section.IsNull() && !taken) Log::Warning(std::string("The daily challenge's ") + name + " makes no sense");
  };
  const Json &costs = told["retry_costs"], &level = told["challenge_definition"];
  auto take = [&](const Json& section, const char* name, auto taker, auto& value, auto... limits) {
    check(section[name], name, taker(section[name], value, limits...));
  };
  take(told, "required_monthly_stars", TakeNumber, requiredMonthlyStars, 1, mostOfAnything);
  take(costs, "current_day", TakeNumber, retryCostCurrentDay, 0, mostOfAnything);
  take(costs, "missed_days", TakeNumber, retryCostMissedDays, 0, mostOfAnything);
  take(level, "min_req_length", TakeNumber, challengeDefinition.minRequiredLength, 2, mostLetters);
  take(level, "coin_rew", TakeNumber, challengeDefinition.coinReward, 0, mostOfAnything);
  take(level, "golden_rewards", TakeNumbers, challengeDefinition.goldenRewards, mostOfAnything);
  take(level, "s_thr", TakeNumbers, challengeDefinition.starThresholds, 100);
  take(level, "letters_word_count", TakeWordCounts, challengeDefinition.lettersWordCount);
  take(told, "star_tiers", TakeTiers, starTiers);
}

bool DailyChallengeEconomy::CanMakeLevels() const {
  auto known = [&](auto& share) { return challengeDefinition.lettersWordCount.contains(share.first); };
  return !starTiers.empty() && !challengeDefinition.starThresholds.empty() &&
         !challengeDefinition.goldenRewards.empty() &&
         std::ranges::all_of(starTiers, [&](auto& tier) { return std::ranges::all_of(tier.probabilities, known); });
}

const StarTier& DailyChallengeEconomy::Tier(int stars) const {
  auto tier = std::ranges::find_if(starTiers, [=](auto& each) { return each.maximumIndex >= stars; });
  return tier == starTiers.end() ? starTiers.back() : *tier;
}
