#pragma once

#include <string>
#include <string_view>

#include "engine/values/Decimal.h"
#include "engine/values/Geometry.h"

// Large amounts in a few digits and a letter with a colour of its own: 1.23 M.
namespace MetricSystem {
struct Style {
  int maxSigFigs = 3;
  bool round = true;  // or cut off
  bool useColor = false;
  Decimal maxValueWithoutAbbr = 1000;  // smaller numbers are shown whole
  bool useRichText = true;             // colour as <color=…>; otherwise as [hex]…[-]
  bool withSpaces = false;             // "1.23 M"
};

std::string Abbreviate(const Decimal& number, const Style& style = {});
Color GetMetricColor(const Decimal& number);

// Six digits, such as "FF8000". Throws std::invalid_argument for anything else; more digits are ignored.
Color HexToColor(std::string_view hex);
std::string ColorToHex(Color color);
}  // namespace MetricSystem
