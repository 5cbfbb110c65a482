#include "player/Synced.h"

#include "engine/log/Log.h"
#include "engine/values/Strings.h"

namespace {
std::vector<const Synced*>& All() {
  static std::vector<const Synced*> all;  // filled while static objects are made
  return all;
}
}  // namespace

Synced::Synced(const char* key, int fallback) : key(key), fallback(fallback) { All().push_back(this); }

void Synced::AddAllTo(Json& userRecord) {
  for (const Synced* value : All()) userRecord.Set(value->key, static_cast<int>(*value));
}

void Synced::TakeAll(const Json& serverData) {
  for (const Synced* value : All()) {
    const Json& told = serverData[value->key];
    if (told.IsNull()) continue;
    if (int number; Strings::Parse(told.ToText(), number))
      *value = number;
    else
      Log::Warning("refused the server's " + std::string(value->key) + ", which is no whole number");
  }
}
