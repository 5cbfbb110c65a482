#pragma once

#include "server/Address.h"
#include "server/clubs/League.h"

// A player's club, as other addresses need it.
struct Club {
  int64_t id = 0;  // 0 for none
  std::string name;
  int avatar = 0;

  static Club Of(Call& call);
  Club Rival(int64_t event) const;  // the club it meets in a live event
  Json Write() const;
};

// What the addresses of the clubs share. Who may do what is decided by whose session it is, never by the ids that were
// sent.
struct ClubCall {
  explicit ClubCall(Call& call) : call(call), league(call), myself(league.Myself()) {}

  bool IsForeign() const;                                               // somebody speaks for another member
  bool IsMyself() const { return Number(call.parts[0]) == myself.id; }  // the member of the path
  bool IsMine() const { return myself.club > 0 && myself.club == Number(call.parts[0]); }  // its club
  bool IsMember() const { return IsMine() && !IsForeign(); }
  League::Club Mine() const { return league.Find(myself.club); }
  bool Leads() const { return myself.club > 0 && myself.role == League::Role::Leader; }
  bool HelpsToLead() const { return myself.club > 0 && myself.role != League::Role::Member; }

  int64_t Price() const;  // in coins, as the player has seen it

  // Each answer holds who asks and their club, so that the game never works with older ones.
  Json Reply() const;

  static constexpr size_t longestName = 24;
  static int64_t Number(const Json& sent);
  static std::string Line(const Json& sent, size_t longest, bool isName = false);  // what others may be shown
  static Json WriteRequests(const League::Club& club);                             // to join it
  template <typename List>
  static Json WriteAll(const List& list) {
    Json all = Json::Array();
    for (const auto& one : list) all.Add(one.Write());
    return all;
  }

  Call& call;
  League league;
  League::Member myself;
};
