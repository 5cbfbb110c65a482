#include "server/addresses/Clubs.h"

#include <array>

#include "server/GameServer.h"

namespace {
constexpr std::array<Club, 12> clubs = {{{1, "The Night Owls", 12},
                                         {2, "Lantern Lane", 13},
                                         {3, "Inkwell Harbour", 10},
                                         {4, "Four Leaves", 0},
                                         {5, "The Paper Crowns", 1},
                                         {6, "Maple Street Readers", 19},
                                         {7, "Anchor & Anagram", 2},
                                         {8, "The Wild Sunflowers", 5},
                                         {9, "Snowed In", 6},
                                         {10, "The Bookends", 11},
                                         {11, "Blue Butterflies", 17},
                                         {12, "Summit Spellers", 9}}};

Answer Initial(Call& call) {
  const Club& club = Club::Of(call.player);
  return Json::Object({{"success", true},
                       {"myself", Json::Object({{"id", call.player}, {"name", "Player"}, {"guild_id", club.id}})},
                       {"guild", club.Write()}});
}
const Address initial("GET /api/league/clubs/", Initial);
}  // namespace

Json Club::Write() const { return Json::Object({{"id", id}, {"name", name}, {"avatar", avatar}}); }

const Club& Club::Of(int64_t player) { return clubs[static_cast<size_t>(player) % clubs.size()]; }

const Club& Club::Rival(int64_t event) const {
  size_t step = 1 + static_cast<size_t>(event) % (clubs.size() - 1);
  return clubs[(static_cast<size_t>(id) - 1 + step) % clubs.size()];
}
