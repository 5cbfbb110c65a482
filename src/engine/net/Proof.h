#pragma once

#include <string>

// By which a server knows that a text comes from a service that shares its key.
namespace Proof {
std::string Of(const std::string& text, const std::string& key);
bool Fits(const std::string& proof, const std::string& text, const std::string& key);  // never without a key
}  // namespace Proof
