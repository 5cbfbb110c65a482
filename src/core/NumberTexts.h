#pragma once

#include <string>

#include "engine/values/Decimal.h"
#include "engine/values/TimeSpan.h"

// Short texts for amounts, places and lengths of time, with the device's separators.
namespace NumberAbbreviation {
std::string GetNumber(const Decimal& number);  // 999.5, 1.3K, 2.0M, 7.1B
}

namespace Ordinal {
std::string AddOrdinal(int number);        // only the English ending: "st", "nd", "rd" or "th"
std::string GetOrdinalFormat(int number);  // 1,234th
}  // namespace Ordinal

// A clock's display, 05:07 or 26:03:04; what is negative shows as 00:00.
std::string FormatDuration(TimeSpan span);
