#pragma once

// The lessons that a player has had, as bits of one number in the record.
namespace LessonBits {
template <class Lesson>
bool Has(int bits, Lesson lesson) {
  return bits >> static_cast<int>(lesson) & 1;
}

template <class Lesson>
void Set(int& bits, Lesson lesson, bool had = true) {
  const int bit = 1 << static_cast<int>(lesson);
  bits = had ? bits | bit : bits & ~bit;
}
}  // namespace LessonBits
