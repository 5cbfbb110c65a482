#include "server/clubs/Crowd.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>

#include "engine/storage/Disk.h"
#include "engine/values/Strings.h"

Crowd::Moment Crowd::Moment::At(double time) {
  constexpr double firstMonday = 4 * Crowd::day;  // 1970 began on a Thursday
  double passed = std::max(0.0, time - firstMonday);
  return {.season = static_cast<int64_t>(passed / week), .day = std::fmod(passed, week) / Crowd::day};
}

double Crowd::Chance(int64_t a, int64_t b, int64_t c) {
  uint64_t mixed = 0x9E3779B97F4A7C15u;
  for (int64_t part : {a, b, c}) {
    mixed = (mixed ^ static_cast<uint64_t>(part)) * 0xBF58476D1CE4E5B9u;
    mixed ^= mixed >> 29;
    mixed *= 0x94D049BB133111EBu;
    mixed ^= mixed >> 32;
  }
  return static_cast<double>(mixed >> 11) * 0x1.0p-53;
}

const std::vector<std::string>& Crowd::Lines(const char* file) {
  static std::map<std::string, std::vector<std::string>> read;
  auto& lines = read[file];
  if (lines.empty())
    lines =
        Strings::Split(Disk::Read(Disk::ProjectFolder() / "server/clubs" / file).value_or("Club\tClub"), "\n", false);
  return lines;
}

// No two of the same club.
std::string Crowd::Name(int64_t id) {
  const auto& names = Lines("players.txt");
  int64_t club = (id - first) / perClub, number = (id - first) % perClub;
  return names[static_cast<size_t>((club * 37 + number * 7) % static_cast<int64_t>(names.size()))];
}

// Of ten members one is very keen and two are keen.
double Crowd::Zeal(int64_t id) {
  int64_t number = id % perClub;
  return number % 10 == 0 ? 100 : number % 10 <= 2 ? 40 : 10;
}

bool Crowd::Rests(int64_t id, int64_t season) { return Chance(id, season / 3, 3) < 0.06; }

double Crowd::WorkDone(int64_t id, Moment when, double swing) {
  constexpr double turn = 2 * std::numbers::pi;
  double hours = std::clamp((when.day - std::floor(when.day) - 0.8 * Chance(id, 8)) / 0.2, 0.0, 1.0);
  double part = std::min(1.0, (std::floor(when.day) + hours) / 7);
  return std::clamp(part + swing * std::sin(turn * part) / turn, 0.0, 1.0);
}
