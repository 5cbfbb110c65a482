#include "engine/storage/Disk.h"
#include "server/GameServer.h"

// In the place of the social network's pictures: those of the phone's invented people.
namespace {
Answer Show(Call& call) {
  const std::string& id = call.parts[0];
  const bool plain = std::ranges::all_of(id, [](unsigned char sign) { return std::isdigit(sign); });
  auto picture = plain ? Disk::Read(Disk::ProjectFolder() / "server/content/people" / (id + ".png")) : std::nullopt;
  if (!picture) throw Refusal(404, "nobody here looks like that");
  return {*picture, "image/png"};
}

const Address portrait("GET /people/{}/picture", Show, Address::For::Anyone);
}  // namespace
