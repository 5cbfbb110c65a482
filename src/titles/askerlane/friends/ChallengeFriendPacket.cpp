/*
 * Turns a challenge into JSON text for the link and the server, and back. Serialize and Read share
 * their key names, so a key changed in one must change in the other. Read checks what it gets and
 * returns either a challenge that can be played or nothing.
 */
#include "titles/askerlane/friends/ChallengeFriendPacket.h"

#include "engine/values/Strings.h"
#include "titles/askerlane/questions/QZADataParser.h"

namespace {
constexpr size_t mostQuestions = 7;

// [d.]hh:mm:ss[.fffffff]; 0 for anything else.
TimeSpan ReadSpan(const std::string& text) {
  std::vector<std::string> parts = Strings::Split(text, ":");
  if (parts.size() != 3) return {};
  // "1.02:03:04.5" splits at the colons into "1.02", "03" and "04.5", and its front into 1 day and
  // 2 hours: 93784.5 seconds in all. Without a dot the front is just the hours and the days stay
  // 0.
  std::vector<std::string> front = Strings::Split(parts[0], ".");
  int days = 0, hours = 0, minutes = 0;
  double seconds = 0;
  bool whole = front.size() <= 2 && (front.size() == 1 || Strings::Parse(front[0], days)) &&
               Strings::Parse(front.back(), hours) && Strings::Parse(parts[1], minutes) &&
               Strings::Parse(parts[2], seconds);
  return whole ? TimeSpan::FromDays(days) + TimeSpan::FromHours(hours) + TimeSpan::FromMinutes(minutes) +
                     TimeSpan::FromSeconds(seconds)
               : TimeSpan();
}
}  // namespace

std::string ChallengeFriendPacket::Serialize() const {
  return Json::Object({{"category", category},
                       {"subcategory", subcategory},
                       {"timespan", timespan.ToText()},
                       {"difficultyLevel", difficultyLevel},
                       {"questionIDs", Json::Array({questionIDs.begin(), questionIDs.end()})},
                       {"challengerSupportId", challengerSupportId}})
      .Write();
}

std::optional<ChallengeFriendPacket> ChallengeFriendPacket::Read(const std::string& text) {
  Json json;
  if (!Json::Parse(text, json)) return {};
  ChallengeFriendPacket packet{.category = json["category"].AsText(),
                               .subcategory = json["subcategory"].AsText(),
                               .timespan = ReadSpan(json["timespan"].AsText()),
                               .difficultyLevel = json["difficultyLevel"].AsInt(),
                               .challengerSupportId = json["challengerSupportId"].AsText()};
  for (const Json& id : json["questionIDs"].Items()) {
    packet.questionIDs.push_back(id.AsText());
    // One unknown question spoils the whole challenge, as the quiz later fetches each by its id
    // without checking again.
    if (!QZADataParser::Instance()->GetQuestionFromID(packet.subcategory, packet.questionIDs.back())) return {};
  }
  // One to seven questions pass, none or eight don't. The time must be above zero, which also
  // turns away a span that ReadSpan couldn't read.
  const bool makesSense =
      !packet.questionIDs.empty() && packet.questionIDs.size() <= mostQuestions && packet.timespan > TimeSpan();
  return makesSense ? std::optional(packet) : std::nullopt;
}
