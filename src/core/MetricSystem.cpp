/*
 * Shortens an amount by finding its group of three digits, dividing by a thousand for each group
 * and adding that group's letter. One table gives both the letters and their colours, which
 * GetMetricColor uses as well. The hex helpers turn text into colour parts from 0 to 1 and back.
 */
#include "core/MetricSystem.h"

#include <charconv>
#include <cmath>
#include <stdexcept>

#include "engine/values/Format.h"
#include "engine/values/Strings.h"

namespace {
// A thousand, a million and so on.
struct Group {
  const char *letter, *color;
};
constexpr Group groups[] = {{"", "000000"},  {"K", "aca4f4"}, {"M", "7bdaff"}, {"B", "b6ffac"}, {"T", "ebff43"},
                            {"q", "ff9854"}, {"Q", "fe615e"}, {"s", "ff9cc7"}, {"S", "c6c6c6"}};
constexpr int lastGroup = 8;

std::string WholeDigits(const Decimal& number) {
  std::string digits = number.Abs().Truncate().ToText();
  return digits == "0" ? "" : digits;
}

// Seven digits give (7 - 1) / 3 = 2, the group M. A number below 1 has no whole digits and lands
// in group 0; what goes beyond the table stays in its last group.
int GroupOf(const Decimal& number) {
  int count = static_cast<int>(WholeDigits(number).size());
  return std::clamp((count - 1) / 3, 0, lastGroup);
}

std::string Affix(int group, const MetricSystem::Style& style) {
  if (group == 0) return "";
  auto [letter, color] = groups[group];
  if (!style.useColor) return FormatText(" {0}", letter);
  return FormatText(style.useRichText ? "<color=#{0}> {1}</color>" : "[{0}] {1}[-]", color, letter);
}
}  // namespace

std::string MetricSystem::Abbreviate(const Decimal& number, const Style& style) {
  if (number == 0) return "0";
  // With the default limit negative numbers end here too.
  if (number < style.maxValueWithoutAbbr) return FormatNumber(number, "###");

  std::string digits = WholeDigits(number);
  int count = static_cast<int>(digits.size());
  int group = GroupOf(number), leading = count - 3 * group;
  bool whole = number == number.Truncate();
  // Trailing zeros of a whole number earn no decimal places: 1500000 has two significant digits,
  // one of them leading, so one place is left and 1.5 is shown.
  int significant = whole ? static_cast<int>(digits.find_last_not_of('0')) + 1 : count;
  int places = std::max(std::min(style.maxSigFigs, significant) - leading, 0);

  Decimal shown = number;
  for (int i = 0; i < group; i++) shown /= 1000;
  shown = style.round ? shown.Round(places) : shown.Truncate(places);
  std::string pattern = "###." + std::string(static_cast<size_t>(places), '#');
  std::string text = FormatNumber(shown, pattern) + Affix(group, style);
  return style.withSpaces ? text : Strings::Replace(text, " ", "");
}

Color MetricSystem::GetMetricColor(const Decimal& number) {
  return number == 0 ? Color() : HexToColor(groups[GroupOf(number)].color);
}

Color MetricSystem::HexToColor(std::string_view hex) {
  float parts[3];
  for (size_t i = 0; i < 3; i++) {
    int value = 0;
    // Both characters must be used up. A pair such as "-5" would parse, hence the test of the
    // sign.
    if (hex.size() < 6 || std::from_chars(&hex[i * 2], &hex[i * 2] + 2, value, 16).ptr != &hex[i * 2] + 2 || value < 0)
      throw std::invalid_argument("not a colour: " + std::string(hex));
    parts[i] = static_cast<float>(value) / 255;
  }
  return {parts[0], parts[1], parts[2]};
}

std::string MetricSystem::ColorToHex(Color color) {
  std::string text;
  for (float part : {color.r, color.g, color.b}) {
    // 0.5 * 255 = 127.5 rounds to 128, which is "80". The clamp keeps both digits within the
    // table.
    auto value = static_cast<int>(std::lround(std::clamp(part, 0.0f, 1.0f) * 255));
    text += "0123456789ABCDEF"[value / 16];
    text += "0123456789ABCDEF"[value % 16];
  }
  return text;
}
