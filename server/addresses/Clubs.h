#pragma once

#include "server/clubs/League.h"

// The club that somebody's session belongs to, for live events between clubs.
struct Club {
  int64_t id;
  std::string name;
  int avatar;  // its emblem

  Json Write() const;

  static Club Of(Call& call);        // the id is 0 for who has none
  Club Rival(int64_t event) const;  // another club, not the same at each event
};
