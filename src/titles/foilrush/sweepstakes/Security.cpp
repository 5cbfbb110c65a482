#include "titles/foilrush/sweepstakes/Security.h"

#include "core/records/JsonDictionary.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "titles/foilrush/sweepstakes/HashUtil.h"
#include "titles/foilrush/sweepstakes/StringUtil.h"

std::string Security::RequestId() {
  Random& chance = Random::Shared();
  DateTime now = DeviceClock::UtcNow().ToLocal();
  std::string source =
      std::to_string(chance.Range(-1e7f, 1e7f)) + std::to_string(now.Date().Ticks()) + now.ToText(DateTime::stored);
  return HashUtil::MD5(source).substr(0, static_cast<size_t>(chance.Range(13, 15)));
}

int Security::Seed() { return Random::Shared().Range(1, 99999999); }
int64_t Security::UnixTimestamp() { return JsonDictionary::TotalSeconds(DeviceClock::UtcNow()); }

std::string Security::Sign(const std::vector<std::string>& signParams, const Json& payload) {
  std::string reversed;
  for (const std::string& parameter : signParams) reversed += StringUtil::ReverseString(parameter);
  std::string content = HashUtil::SHA512(payload.IsObject() ? payload.Write() : "empty");
  return HashUtil::SHA512(reversed + content + reversed);
}

std::string Security::OpenUdidGenerator(std::string_view fromId) { return HashUtil::SHA512(fromId); }
