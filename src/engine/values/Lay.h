#pragma once

#include "engine/values/Json.h"

// Lays one value over another: objects member by member, everything else takes the other's place.
inline Json Lay(const Json& above, const Json& below) {
  if (!above.IsObject() || !below.IsObject()) return above;
  Json both = Json::Object(below.Members());
  for (auto& [key, value] : above.Members()) both.Set(key, Lay(value, below[key]));
  return both;
}
