#pragma once

#include "server/Address.h"

namespace Subscriptions {
bool HasGoldenTicket(const Call& call, int64_t progression);  // of anybody's
}
