// What players do in and for their clubs.

#include "server/GameServer.h"
#include "server/clubs/League.h"
#include "server/clubs/Talk.h"

void League::Introduce(const std::string& name, int avatar) {
  BeKnown();
  call.server.database.Run("UPDATE league_member SET name = ?, avatar = ? WHERE progression = ?",
                           {name, avatar, progression});
}

void League::BeKnown() {
  call.server.database.Run("INSERT OR IGNORE INTO league_member (progression, player, title) VALUES (?, ?, ?)",
                           {progression, call.player, call.title});
}

void League::ShowAccount(const std::string& socialId, bool use) {
  call.server.database.Run("REPLACE INTO league_account VALUES (?, ?, ?)", {progression, socialId, use ? 1 : 0});
}

void League::Join(int64_t club) {
  BeKnown();
  Enter(club, progression);
  Talk(call, *this, club).Happened(Myself(), "joined");
}

// What was earned for one club stays there only while the player does. Who led it hands it over.
void League::Enter(int64_t club, int64_t member) {
  Database& database = call.server.database;
  Remove(Find(database.Find("SELECT club FROM league_member WHERE progression = ?", {member})["club"].AsInteger()),
         member);
  database.Run(
      "UPDATE league_member SET club = ?, joined = ?, points = 0, role = 0, coins = 0, asked = 0 WHERE progression = ?",
      {club, call.time, member});
}

void League::Request(int64_t club) {
  BeKnown();
  call.server.database.Run("UPDATE league_member SET asked = ?, asked_at = ? WHERE progression = ?",
                           {club, call.time, progression});
}

void League::Refuse(int64_t club) {
  call.server.database.Run("UPDATE league_invitation SET open = 0 WHERE title = ? AND member = ? AND club = ?",
                           {call.title, progression, club});
}

// Leaders who are players let people in themselves. Others take their time, too.
void League::SettleRequest() {
  Json row = call.server.database.Find("SELECT asked, asked_at FROM league_member WHERE progression = ? AND asked > 0",
                                       {progression});
  if (row.IsNull() ||
      call.time < row["asked_at"].AsDouble() + 120 + Crowd::Choice(480, progression, row["asked"].AsInteger()))
    return;
  Club club = Find(row["asked"].AsInteger());
  if (std::ranges::any_of(club.members,
                          [](const Member& each) { return each.IsPlayer() && each.role != Role::Member; }))
    return;
  if (club.id && !club.IsFull())
    Join(club.id);
  else
    Request(0);
}

void League::Earn(int points) {
  call.server.database.Run(
      "UPDATE league_member SET points = points + ?, lifetime = lifetime + ?, earned = ? WHERE progression = ?",
      {points, points, call.time, progression});
}

void League::Give(int coins) {
  Charge(coins);
  Member myself = Myself();
  const int level = Find(myself.club).level;
  Place place = Where(myself.club);
  place.coins += coins;
  Keep(place);
  call.server.database.Run("UPDATE league_member SET coins = coins + ?, gave = ? WHERE progression = ?",
                           {coins, static_cast<int64_t>(call.time), progression});
  Talk talk(call, *this, myself.club);
  talk.Happened(myself, "gave", Json::Object({{"coins", coins}}));
  if (const int risen = Find(myself.club).level; risen > level)
    talk.Happened({}, "level", Json::Object({{"level", risen}}));
}

void League::Charge(int64_t coins) {
  call.server.database.Run(
      "INSERT INTO league_cost VALUES (?, ?) ON CONFLICT DO UPDATE SET coins = coins + excluded.coins",
      {call.player, coins});
}

void League::Raise(const Decimal& step, int64_t coins) {
  Charge(coins);
  Member myself = Myself();
  Place place = Where(myself.club);
  place.multiplier = (place.raised == now.season ? place.multiplier : Decimal(1)) + step;
  place.raised = now.season;
  Keep(place);
  Talk(call, *this, myself.club).Happened(myself, "multiplier", Json::Object({{"factor", place.multiplier.ToText()}}));
}

int64_t League::Found(const Charter& charter, int64_t coins) {
  Charge(coins);
  Place place{.id = NewNumber(), .tier = tiers, .named = -1, .charter = charter, .founded = call.time};
  Keep(place);
  Join(place.id);
  Appoint(progression, Role::Leader);
  auto places = Places();
  Balance(places, tiers);
  return place.id;
}

void League::Edit(const Charter& charter) {
  Place place = Where(Myself().club);
  place.charter = charter;
  Keep(place);
}

void League::Begin() {
  Remove(Find(Myself().club), progression);
  call.server.database.Run("DELETE FROM league_member WHERE progression = ?", {progression});
}

void League::Remove(const Club& club, int64_t id) {
  const Member* removed = club.Find(id);
  if (!removed) return;
  Database& database = call.server.database;
  if (removed->IsPlayer())
    database.Run("UPDATE league_member SET club = -1, points = 0, role = 0, coins = 0 WHERE progression = ?", {id});
  else
    database.Run("INSERT OR REPLACE INTO league_guest VALUES (?, ?, ?, ?, ?)",
                 {call.title, id, club.id, call.time, Guest::gone});
  Talk(call, *this, club.id).Happened(*removed, "left");
  if (removed->role == Role::Leader) HandOver(club.id);
}

// A club without a leader gets one; one without members is no more.
void League::HandOver(int64_t id) {
  Club club = Find(id);
  if (club.members.empty()) {
    Place place = Where(id);
    Dissolve(place);
    auto places = Places();
    Balance(places, club.tier);
    return;
  }
  auto next = std::ranges::find(club.members, Role::CoLeader, &Member::role);
  Appoint(next == club.members.end() ? club.members[0].id : next->id, Role::Leader);
}

void League::Appoint(int64_t id, Role role) {
  if (id < Crowd::first)
    call.server.database.Run("UPDATE league_member SET role = ? WHERE progression = ?", {static_cast<int>(role), id});
  else
    call.server.database.Run(
        "INSERT INTO league_guest VALUES (?, ?, ?, ?, ?) ON CONFLICT (title, id) DO UPDATE SET state = excluded.state",
        {call.title, id, (id - Crowd::first) / Crowd::perClub, call.time, static_cast<int>(role)});
}

void League::Admit(const Club& club, int64_t id, bool welcome) {
  Database& database = call.server.database;
  if (id >= Crowd::first)
    database.Run("UPDATE league_guest SET state = ?, since = ? WHERE title = ? AND id = ?",
                 {welcome ? Guest::member : Guest::gone, call.time, call.title, id});
  else if (welcome)
    Enter(club.id, id);
  else
    database.Run("UPDATE league_member SET asked = 0 WHERE progression = ?", {id});
  auto asked = std::ranges::find(club.asking, id, &Member::id);
  if (welcome && asked != club.asking.end()) Talk(call, *this, club.id).Happened(*asked, "joined");
}

void League::Invite(int64_t club, int64_t id) {
  call.server.database.Run(
      "INSERT OR REPLACE INTO league_invitation SELECT title, progression, ?, 1 FROM league_member"
      " WHERE title = ? AND progression = ?",
      {club, call.title, id});
}
