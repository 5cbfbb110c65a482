#pragma once

#include <string>

// Which build this is, for whoever reads a report of it: as the title's settings say, otherwise as it is found here.
namespace Build {
std::string Time();
std::string Branch();
}  // namespace Build
