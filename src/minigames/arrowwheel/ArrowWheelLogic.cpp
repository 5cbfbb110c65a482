#include "minigames/arrowwheel/ArrowWheelLogic.h"

#include <algorithm>
#include <cmath>

void ArrowWheelLogic::Setup(float secondsPerRotation, float startAngle) {
  period = secondsPerRotation;
  angle = startAngle;
  regionsHit.clear();
}

float ArrowWheelLogic::AngleIn(float seconds) const { return angle - 360 * SpeedMultiplier() * seconds / period; }

void ArrowWheelLogic::Turn(float seconds) { angle = std::remainder(AngleIn(seconds), 360.f); }

float ArrowWheelLogic::FromMiddle(int region, float angle) {
  return std::remainder(angle + WordRegionRanges[region], 360.f);
}

int ArrowWheelLogic::RegionAt(float angle) {
  for (int region = 0; region < 5; region++)
    if (float off = FromMiddle(region, angle); off >= -36 && off < 36) return region;
  return 0;  // rounding, on the line between the last and the first
}

bool ArrowWheelLogic::IsHit(int region) const { return std::ranges::count(regionsHit, region) > 0; }

ArrowWheelLogic::Hit ArrowWheelLogic::Strike() {
  int region = RegionAt(angle);
  if (region == badRegionIndex) return Hit::Bad;
  if (IsHit(region)) return Hit::Again;
  regionsHit.push_back(region);
  return regionsHit.size() > 3 ? Hit::Last : Hit::Good;
}

float ArrowWheelLogic::LevelRotation(int level) { return 8 * std::pow(0.996651f, static_cast<float>(level)); }
