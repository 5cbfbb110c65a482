#include <cmath>
#include <numbers>

#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "server/addresses/Clubs.h"
#include "server/events/Calendar.h"

namespace {
constexpr double day = 86400;
constexpr int places = 10;  // for members, in each club

// How much of its crowns a club has after a part of the match. They always come, but most of them at the hours at which
// its members like to play.
double Earned(double time, double days, double hour) {
  const double turn = 2 * std::numbers::pi, cycles = std::max(std::round(days), 1.0);
  return time + 0.8 / (turn * cycles) * (std::sin(turn * (cycles * time + hour)) - std::sin(turn * hour));
}

int Reward(const Json& rewards, int crowns) {
  int reached = 0, reward = rewards["base_reward"].AsInt();
  for (auto& [key, amount] : rewards["crown_threshold_rewards"].Members()) {
    int threshold = 0;
    if (!Strings::Parse(key, threshold) || threshold < reached || crowns < threshold * 2 * places) continue;
    reached = threshold;
    reward = amount.AsInt();
  }
  return reward;
}

// What all players of the club have brought, also those who report after the end what they won before it.
int Crowns(Call& call, const Json& run, int64_t club) {
  return call.server.database
      .Find(
          "SELECT SUM(report ->> 'crowns') AS crowns FROM league_member m JOIN event_report r"
          " ON r.progression = m.progression AND r.run = ? WHERE m.title = ? AND m.club = ?",
          {run.ToText(), call.title, club})["crowns"]
      .AsInt();
}

// Without players the other club is ahead in the end, by less than somebody earns who likes to play.
void Tell(Call& call, const Json& entry, const Json& report, Json& data) {
  const double start = entry["start"].AsDouble(), length = std::max(entry["end"].AsDouble(7 * day) - start, 1.0);
  const double time = std::clamp(-start / length, 0.0, 1.0), days = length / day;
  Random random(static_cast<uint64_t>(entry["id"].AsInteger()));
  const double rivals = days * random.Range(200.f, 330.f), friends = rivals * random.Range(0.6f, 0.85f);
  const double hour = random.Fraction(), otherHour = random.Fraction();

  const int own = report["crowns"].AsInt();
  data.Set("membership_crowns", own);
  const Club club = Club::Of(call);
  if (!club.id) return;  // nobody to play for
  const int mine = Crowns(call, entry["id"], club.id) + static_cast<int>(friends * Earned(time, days, hour));
  const int theirs = static_cast<int>(rivals * Earned(time, days, otherHour));
  Json opponent = club.Rival(entry["id"].AsInteger()).Write();
  opponent.Set("crowns", theirs);
  opponent.Set("capacity", places);

  const bool isOver = time == 1, hasWon = mine > theirs;
  data.Set("match", Json::Object({{"status", isOver ? "rewarded" : "created"},
                                  {"capacity", places},
                                  {"crowns", mine},
                                  {"opponent", opponent}}));
  if (!isOver || own == 0) return;  // nobody is told the result of a match that they didn't play
  auto reward = [&](const char* currency) { return hasWon ? Reward(data["economy"][currency], mine + theirs) : 0; };
  data.Set("reward",
           Json::Object({{"id", entry["id"]},
                         {"reward", Json::Object({{"coins", reward("coins")}, {"golden", reward("golden")}})}}));
}

const EventData clubClash("CrownClashCvC", Tell, {}, "crowns");
}  // namespace
