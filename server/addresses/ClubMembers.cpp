/*
 * Answers the requests by which players enter, leave and run clubs. Each handler makes a ClubCall
 * from the request, compares the member of the session with the club or member that was named,
 * changes the league through club.league and answers with club.Reply(). The checks come before the
 * change, so a refused request changes no membership. Two paths that differ only in their outcome
 * share a handler, and the lambdas at the end pass the difference as a flag or a role.
 */
#include "server/addresses/Clubs.h"

// Who belongs to a club, and who decides that.
namespace {
// Why somebody can't join, or nothing.
std::string Obstacle(const ClubCall& club, const League::Club& wanted) {
  // A club with id 0 counts as not found. This has to come first, or the tests below would judge
  // an empty club.
  if (!wanted.id) return "There is no such club.";
  if (wanted.IsFull()) return "This club is full.";
  // As many pears as required are enough: with 500 asked, 500 pass and 499 don't.
  return wanted.charter.required > club.myself.pears ? "Vip level required" : "";
}

// Here "guild" is just the id, 0 if there is no such club, while Reply() puts a whole club under
// that key.
Answer Hinder(const std::string& reason, int64_t club) {
  Json reply = Refuse(reason);
  reply.Set("guild", club);
  return reply;
}

Answer Join(Call& call) {
  ClubCall club(call);
  // This must precede the other tests: whoever took the last place and asks again would otherwise
  // hear that the club is full.
  if (club.IsMine()) return club.Reply();  // the first answer got lost
  League::Club wanted = club.league.Find(ClubCall::Number(call.parts[0]));
  std::string obstacle = Obstacle(club, wanted);
  // Privacy stops only those who join directly. AskToJoin lets them pass, since somebody in the
  // club decides there.
  if (obstacle.empty() && wanted.charter.isPrivate) obstacle = "Private club";
  if (!obstacle.empty()) return Hinder(obstacle, wanted.id);
  club.league.Join(wanted.id);
  return club.Reply();
}

Answer AskToJoin(Call& call) {
  ClubCall club(call);
  // The path of this request has no variable part, so the club comes from the body.
  League::Club wanted = club.league.Find(ClubCall::Number(call.body["guild_id"]));
  if (std::string obstacle = Obstacle(club, wanted); !obstacle.empty()) return Hinder(obstacle, wanted.id);
  club.league.Request(wanted.id);
  return club.Reply();
}

// The path names the request, whose id is that of the member who asks, as WriteRequests writes it.
// IsMember() would take that for a club, so the rights are tested against the session's own club
// instead.
Answer SettleRequest(Call& call, bool welcome) {
  ClubCall club(call);
  League::Club mine = club.Mine();
  int64_t member = ClubCall::Number(call.parts[0]);
  auto asked = std::ranges::find(mine.asking, member, &League::Member::id);
  if (club.IsForeign() || !club.HelpsToLead()) return Refuse("Forbidden");
  if (asked == mine.asking.end()) return Refuse("This request is no longer open.");
  // Only a welcome needs a free place; a full club can still turn requests down.
  if (welcome && mine.IsFull()) return Refuse("This club is full.");
  club.league.Admit(mine, member, welcome);
  // Read again, because the copy from before Admit still holds the settled request and the old
  // members.
  mine = club.Mine();
  Json reply = club.Reply();
  reply.Set("invites", ClubCall::WriteRequests(mine));
  reply.Set("memberships", ClubCall::WriteAll(mine.members));
  return reply;
}

// Leaders may remove anybody, co-leaders plain members, and everybody those who no longer play, and themselves.
Answer Remove(Call& call) {
  ClubCall club(call);
  League::Club mine = club.Mine();
  const League::Member* removed = mine.Find(ClubCall::Number(call.query["membership_id_to_remove"]));
  // Nobody found means a null pointer, so this has to stand before the line that looks into
  // removed.
  if (!club.IsMember() || !removed) return Refuse("Forbidden");
  // One of these is enough. The role counts only in the last, so a plain member may remove even a
  // leader who is no longer active.
  bool may = removed->id == club.myself.id || club.Leads() || !removed->isActive ||
             (club.HelpsToLead() && removed->role == League::Role::Member);
  if (!may) return Refuse("Forbidden");
  club.league.Remove(mine, removed->id);
  return club.Reply();
}

// Serves both directions: CoLeader promotes, Member demotes. A leader can't be the target, not
// even their own, so this never leaves a club without one.
Answer Appoint(Call& call, const Json& sent, League::Role role) {
  ClubCall club(call);
  League::Club mine = club.Mine();
  const League::Member* member = mine.Find(ClubCall::Number(sent));
  if (!club.IsMember() || !club.Leads() || !member || member->role == League::Role::Leader) return Refuse("Forbidden");
  club.league.Appoint(member->id, role);
  return club.Reply();
}

Answer Invitations(Call& call) {
  ClubCall club(call);
  if (!club.IsMyself()) return Refuse("Forbidden");
  Json reply = club.Reply();
  reply.Set("guilds", ClubCall::WriteAll(club.league.Invited()));
  return reply;
}
Answer Invite(Call& call) {
  ClubCall club(call);
  if (!club.IsMember()) return Refuse("Forbidden");
  // Any member may invite, whatever their role. The club is the session's own, which IsMember()
  // has matched with the path.
  club.league.Invite(club.myself.club, ClubCall::Number(call.body["invited_membership_id"]));
  return club.Reply();
}

// Who is invited needs neither pears nor anybody's consent.
Answer AnswerInvitation(Call& call, bool accepts) {
  ClubCall club(call);
  if (!club.IsMyself()) return Refuse("Forbidden");
  auto invited = club.league.Invited();
  auto wanted = std::ranges::find(invited, ClubCall::Number(call.body["guild_id"]), &League::Club::id);
  // Without an entry in the list there is nothing to join, and wanted must not be read. Turning an
  // invitation down needs no entry.
  if (accepts && wanted == invited.end()) return Refuse("This club is full.");
  if (accepts) club.league.Join(wanted->id);
  // Takes the invitation back after either answer. This is the league's Refuse, not the one that
  // makes an answer.
  club.league.Refuse(ClubCall::Number(call.body["guild_id"]));
  return club.Reply();
}

Answer Introduce(Call& call) {
  ClubCall club(call);
  if (!club.IsMyself()) return Refuse("Forbidden");
  std::string name = ClubCall::Line(call.body["name"], ClubCall::longestName, true);
  // A name that is missing, or empty once cleaned by Line, leaves the present one as it is.
  club.league.Introduce(name.empty() ? club.myself.name : name,
                        std::clamp(call.body["avatar"].AsInt(), 0, League::faces - 1));
  // Others ask for a picture by it.
  std::string account = call.body["fbid"].AsText();
  // Anything but up to 30 digits counts as no account, and the rest of the introduction still
  // holds. The sign is unsigned because isdigit is undefined for negative values.
  if (account.size() > 30 || !std::ranges::all_of(account, [](unsigned char sign) { return std::isdigit(sign); }))
    account.clear();
  club.league.ShowAccount(account, call.body["use_fb_pic"].AsInt() == 1);
  return club.Reply();
}
Answer Begin(Call& call) {
  ClubCall club(call);
  if (!club.IsMyself()) return Refuse("Forbidden");
  club.league.Begin();
  return club.Reply();
}

const Address join("POST /api/league/clubs/{}/join/", Join);
const Address askToJoin("POST /api/league/invites/", AskToJoin);
const Address accept("POST /api/league/invites/{}/accept/", [](Call& call) { return SettleRequest(call, true); });
const Address reject("POST /api/league/invites/{}/reject/", [](Call& call) { return SettleRequest(call, false); });
const Address removeMember("DELETE /api/league/clubs/{}/members/", Remove);
const Address promote("POST /api/league/clubs/{}/co_leaders/", [](Call& call) {
  return Appoint(call, call.body["co_leader_membership_id"], League::Role::CoLeader);
});
const Address demote("DELETE /api/league/clubs/{}/co_leaders/", [](Call& call) {
  return Appoint(call, call.query["co_leader_membership_id"], League::Role::Member);
});
const Address invitations("GET /api/league/memberships/{}/invites/", Invitations);
const Address invite("POST /api/league/clubs/{}/invites/", Invite);
const Address acceptClub("POST /api/league/memberships/{}/invites/accept",
                         [](Call& call) { return AnswerInvitation(call, true); });
const Address rejectClub("POST /api/league/memberships/{}/invites/reject",
                         [](Call& call) { return AnswerInvitation(call, false); });
const Address introduce("PUT /api/league/memberships/{}", Introduce);
const Address begin("PUT /api/league/resets/{}", Begin);
}  // namespace
