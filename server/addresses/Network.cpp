#include "server/Address.h"

namespace {
// A page like that of any web site, by which the game tells whether it is online.
const Address home(
    "GET /", [](Call&) { return Answer("This is Quillora's game server.\n", "text/plain"); }, Address::For::Anyone);
}  // namespace
