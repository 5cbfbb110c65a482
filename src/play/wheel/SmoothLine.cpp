#include "play/wheel/LineDrawer.h"

namespace {
constexpr size_t smoothness = 8;

Vec3 CatmullRom(const Vec3* p, float t) {
  return (p[0] * -1 + p[1] * 3 - p[2] * 3 + p[3]) * (0.5f * t * t * t) +
         (p[0] * 2 - p[1] * 5 + p[2] * 4 - p[3]) * (0.5f * t * t) + (p[2] - p[0]) * (0.5f * t) + p[1];
}
}  // namespace

std::vector<Vec3> SmoothLine(const std::vector<Vec3>& through) {
  size_t count = through.size();
  if (count < 2) return {};
  // The curve needs a point before its first and one behind its last; a closed one has them already.
  const Vec3 &first = through.front(), &last = through.back();
  bool closed = first == last;
  std::vector<Vec3> points{closed ? through[count - 2] : first * 2 - through[1]};
  points.insert(points.end(), through.begin(), through.end());
  points.push_back(closed ? through[1] : last * 2 - through[count - 2]);

  size_t samples = points.size() * smoothness, sections = count - 1;
  std::vector<Vec3> line;
  for (size_t i = 1; i <= samples; i++) {
    float at = static_cast<float>(i * sections) / static_cast<float>(samples);
    size_t section = std::min(i * sections / samples, sections - 1);
    line.push_back(CatmullRom(&points[section], at - static_cast<float>(section)));
  }
  return line;
}
