#pragma once

#include <string>

// Whether a text has the form of an e-mail address, as everyday ones have it.
bool IsEmailAddress(const std::string& text);
