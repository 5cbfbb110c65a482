#pragma once

#include "server/Address.h"

namespace Subscriptions {
// As a condition in SQL, so that it can be asked for many at once. `progression` is a column.
std::string HasGoldenTicket(const Call& call, const std::string& progression);
}  // namespace Subscriptions
