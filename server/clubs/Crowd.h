#pragma once

#include <cstdint>
#include <string>
#include <vector>

// The many whom the server plays itself. What they are like and how much they do follows from their numbers and from
// the time, so that nothing of it has to be stored.
namespace Crowd {
constexpr double hour = 3600, day = 24 * hour, week = 7 * day;

// Where a season stands: its number, and the days of it that are over, from 0 to 7.
struct Moment {
  int64_t season = 0;
  double day = 0;

  static Moment At(double time);  // seconds since 1970; a season begins on Monday
};

constexpr int64_t first = 1'000'000;  // their membership ids; those below are players'
constexpr int perClub = 1000;
inline int64_t Id(int64_t club, int number) { return first + club * perClub + number; }

// A number from 0 up to 1 that belongs to these for ever.
double Chance(int64_t a, int64_t b, int64_t c = 0);
inline int Choice(int count, int64_t a, int64_t b, int64_t c = 0) { return static_cast<int>(Chance(a, b, c) * count); }

const std::vector<std::string>& Lines(const char* file);  // of those beside this one
std::string Name(int64_t id);

double Zeal(int64_t id);                                 // pears on an ordinary day
bool Rests(int64_t id, int64_t season);                  // now and then somebody stops for a few weeks
double WorkDone(int64_t id, Moment when, double swing);  // what part of the week's, as they play at hours of their own
}  // namespace Crowd
