#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/values/Json.h"

// What makes each request to the service one of its kind, and proves that it comes from somebody who knows the secret.
namespace Security {
std::string RequestId();  // 13 or 14 hex digits
int Seed();
int64_t UnixTimestamp();  // whole seconds since 1970

// By this the service knows that nothing was changed on the way. It signs the payload as Json::Write gives it, so the
// order of members counts; null is no payload.
std::string Sign(const std::vector<std::string>& signParams, const Json& payload);

std::string OpenUdidGenerator(std::string_view fromId);
}  // namespace Security
