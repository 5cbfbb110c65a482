/*
 * Moves a record's members between memory, the device store and the game server by walking the
 * record's member table. Saving writes ints and floats with their own store setters and the rest
 * as text from TextOf. Load and Take both end in SetMember, which fits whatever arrived to the
 * type of the member.
 */
#include "core/records/EasySaver.h"

#include "engine/storage/Store.h"
#include "engine/values/Strings.h"

namespace {
// The same on every device, whatever its language.
std::string TextOf(const Member& member, const void* record) {
  if (member.type == typeid(Decimal)) return std::any_cast<Decimal>(member.Get(record)).ToText();  // 12.50 stays 12.50
  return member.Write(record).ToText();
}

// The types are compared exactly, so a bool or an enum goes to the store as text, not as an int.
void SoftSave(const Member& member, const void* record) {
  if (member.type == typeid(int))
    Store::SetInt(member.storeKey, std::any_cast<int>(member.Get(record)));
  else if (member.type == typeid(float))
    Store::SetFloat(member.storeKey, std::any_cast<float>(member.Get(record)));
  else
    Store::SetText(member.storeKey, TextOf(member, record));
}
}  // namespace

void EasySaver::SetMember(const Member& member, void* record, const Json& value) {
  std::string text = value.ToText();
  // These take the text as it stands. Parsing it as JSON first would turn a string member's "12"
  // into a number.
  if (member.type == typeid(std::string) || member.type == typeid(Decimal) || member.type == typeid(DateTime))
    return member.Read(record, text);
  // The member's current value, written as JSON, shows whether it is a list, an object or a single
  // value.
  Json parsed = value, present = member.Write(record);
  bool isBool = member.type == typeid(bool), isCollection = present.IsArray() || present.IsObject();
  // JSON knows only lower-case true and false, so "True" is lowered before parsing, for bool
  // members alone.
  if (value.IsText() && !Json::Parse(isBool ? Strings::Lower(text) : text, parsed)) return;
  // A list takes only a list and an object only an object: "{}" for a list member is dropped.
  // Single values go on to Read whatever their kind.
  if (!isCollection || parsed.GetKind() == present.GetKind()) member.Read(record, parsed);
}

void EasySaver::SoftSaveLite() const {
  for (const Member& member : info->members)
    if (member.highPriority) SoftSave(member, record);
}

void EasySaver::SoftSaveFull() const {
  for (const Member& member : info->members)
    if (!member.storeKey.empty()) SoftSave(member, record);
}

// When a key is there already, Add throws midway, and the members before it stay in the
// dictionary.
void EasySaver::AddHardSavesToDictionary(JsonDictionary& userRecord) const {
  for (const Member& member : info->members)
    if (!member.serverKey.empty()) userRecord.Add(member.serverKey, TextOf(member, record));
}

void EasySaver::Load() const {
  for (const Member& member : info->members)
    if (Store::Has(member.storeKey)) SetMember(member, record, Store::Show(member.storeKey));
}

// Goes through the members and not the keys, so a requested key that no member has is passed over
// silently.
void EasySaver::Take(const Json& serverData, std::initializer_list<std::string_view> serverKeys) const {
  for (const Member& member : info->members) {
    if (std::find(serverKeys.begin(), serverKeys.end(), member.serverKey) == serverKeys.end()) continue;
    const Json& value = serverData[member.serverKey];
    if (!value.IsNull()) SetMember(member, record, value);
  }
}

bool EasySaver::Keeps(std::string_view storeKey) const {
  return std::any_of(info->members.begin(), info->members.end(),
                     [&](const Member& member) { return member.storeKey == storeKey; });
}
