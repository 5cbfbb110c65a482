#pragma once

#include <vector>

// A wheel of five fields, one to each word, that turns clockwise before a bow. The first word is the odd one. Each new
// field that is hit speeds the wheel up.
class ArrowWheelLogic {
 public:
  // Where the middle of each field lies, in degrees.
  static constexpr float WordRegionRanges[] = {0, -72, -144, 144, 72};
  static constexpr int badRegionIndex = 0;
  enum class Hit { Bad, Again, Good, Last };

  void Setup(float secondsPerRotation, float startAngle);
  void Turn(float seconds);
  Hit Strike();  // the field that faces the bow

  float Angle() const { return angle; }
  float AngleIn(float seconds) const;
  float SpeedMultiplier() const { return 1 + 0.25f * static_cast<float>(regionsHit.size()); }
  size_t RegionsHit() const { return regionsHit.size(); }
  bool IsHit(int region) const;

  static int RegionAt(float angle);
  static float FromMiddle(int region, float angle);  // how far the field's middle has turned past the bow, -180 to 180
  static float LevelRotation(int level);             // seconds for a turn at first

 private:
  float period = 8, angle = 0;
  std::vector<int> regionsHit;
};
