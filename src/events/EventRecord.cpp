/*
 * Holds the stored values of one event run in memory and writes them back whole on a change.
 * BeginRun has to come first, since it loads them and starts afresh when id or timestamp differ.
 */
#include "events/EventRecord.h"

bool EventRecord::BeginRun(const GameEventV2& run) {
  values = nullptr;
  Json::Parse(EncryptedStore::GetText(key), values);
  if (values["id"] == Json(run.id) && values["timestamp"] == Json(run.serverTimestamp)) return false;
  values = Json::Object({{"id", run.id}, {"timestamp", run.serverTimestamp}});
  Save();
  return true;
}

void EventRecord::Forget() {
  values = nullptr;
  EncryptedStore::Delete(key);
}

void EventRecord::Forget(std::string_view name) {
  if (!values.Has(name)) return;
  values.Remove(name);
  Save();
}

void EventRecord::Set(std::string_view name, Json value) {
  // Has is asked too, because an absent name also reads as null, and a null set for the first time
  // has to be stored.
  if (values[name] == value && values.Has(name)) return;
  values.Set(name, std::move(value));
  Save();
}

void EventRecord::Save() const { EncryptedStore::SetText(key, values.Write()); }
