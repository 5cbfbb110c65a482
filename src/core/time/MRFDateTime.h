#pragma once

#include "engine/values/DateTime.h"

// Reads stored dates.
namespace MRFDateTime {
DateTime Parse(std::string_view text);  // what is no date gives the present, and an error in the log
DateTime Parse(std::string_view text, const DateTime& defaultValue);
}  // namespace MRFDateTime
