#pragma once

#include "engine/storage/Store.h"
#include "events/GameEventV2.h"

// What a kind of event remembers of its present run, under one key. The next run begins with nothing.
//   EventRecord record{"hotStreakData"};
//   record.BeginRun(*myEvent);
//   record.Set("streak", record.GetInt("streak") + 1);
class EventRecord {
 public:
  explicit EventRecord(const char* key) : key(key) {}

  bool BeginRun(const GameEventV2& run);  // true for a new one
  void Forget();
  void Forget(std::string_view name);

  bool Has(std::string_view name) const { return values.Has(name); }
  int GetInt(std::string_view name, int fallback = 0) const { return values[name].AsInt(fallback); }
  bool GetBool(std::string_view name) const { return values[name].AsBool(); }
  const Json& operator[](std::string_view name) const { return values[name]; }
  void Set(std::string_view name, Json value);  // it is stored at once

 private:
  void Save() const;

  const char* key;
  Json values;
};
