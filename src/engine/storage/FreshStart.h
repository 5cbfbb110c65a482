#pragma once

#include <string>
#include <vector>

// For a player who begins anew, on the same device.
namespace FreshStart {
// Forgets all values of both stores but those under these keys.
void Forget(const std::vector<std::string>& except);
// Stores nothing more until the next start: what the program still remembers must not come back.
void Seal();
}  // namespace FreshStart
