#pragma once

#include <cstdint>

#include "engine/values/Json.h"

// The clubs that players belong to. Nobody chooses one yet: each player is in one of the server's own from the start.
struct Club {
  int id;
  const char* name;
  int avatar;  // its emblem

  Json Write() const;

  static const Club& Of(int64_t player);
  const Club& Rival(int64_t event) const;  // another club, not the same at each event
};
