#include <algorithm>

#include "core/Command.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "device/Analytics.h"
#include "device/Phone.h"
#include "engine/values/Strings.h"

using namespace Script;

namespace {
// The attribution service knows tokens only.
std::string EventOf(const Analytics::Event& heard) {
  if (heard.service == "attribution")
    for (auto& [event, token] : App::Configuration().adjustConfig.freeAndroid)
      if (token == heard.name) return event;
  return heard.name;
}

std::vector<std::string> HeardBy(const std::string& service) {
  std::vector<std::string> lines;
  for (const Analytics::Event& heard : Analytics::Heard())
    if (heard.service == service) lines.push_back(EventOf(heard) + " " + heard.properties.Write());
  return lines;
}

// heard SERVICE EVENT PROPERTY VALUE PROPERTY VALUE …
bool Fits(const Analytics::Event& heard, const Words& words) {
  if (heard.service != words[1] || EventOf(heard) != words[2]) return false;
  for (size_t i = 3; i < words.size(); i += 2)
    if (heard.properties[words[i]].ToText() != Word(words, i + 1, "a value")) return false;
  return true;
}
bool IsHeard(const Words& words) {
  Word(words, 1, "analytics, attribution, appevents or social");
  Word(words, 2, "an event");
  return std::ranges::any_of(Analytics::Heard(), [&](auto& heard) { return Fits(heard, words); });
}

const Command heard("heard", [](const Words& words) {
  if (words.size() == 2)
    for (const std::string& line : HeardBy(words[1])) std::printf("%s\n", line.c_str()), std::fflush(stdout);
  else if (!IsHeard(words))
    throw Failure(words[1] + " has heard only " + Strings::Join(HeardBy(words[1]), ", "));
  return Work();
});
const Command unheard("unheard", [](const Words& words) {
  if (IsHeard(words)) throw Failure(words[1] + " has heard that");
  return Work();
});

// What analytics know of the player: all of it, or one value that is expected.
const Command known("known", [](const Words& words) {
  if (words.size() == 1)
    std::printf("%s\n", Analytics::User().Write(true).c_str());
  else if (std::string value = Analytics::User()[words[1]].ToText(); value != Word(words, 2, "a value"))
    throw Failure(words[1] + " is " + value);
  return Work();
});

const EarlyCommand came("came", [](const Words& words) {
  auto word = [&](size_t i) { return i < words.size() ? words[i] : ""; };
  Phone::Remember("attribution", Json::Object({{"network", Word(words, 1, "a network")},
                                               {"campaign", word(2)},
                                               {"clickLabel", word(3)},
                                               {"link", word(4)}}));
  return Work();
});
}  // namespace
