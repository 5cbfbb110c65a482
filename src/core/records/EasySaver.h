#pragma once

#include <initializer_list>

#include "core/records/JsonDictionary.h"
#include "engine/objects/ClassInfo.h"

// Keeps a record by its member table, where `saved` gives a member's key in the device store and `server` that in the
// user record for the game server. What it stores reaches the disk at the end of the frame.
class EasySaver {
 public:
  // A record of a derived class is kept with all of its members.
  template <class T>
  explicit EasySaver(T& record) : info(&ClassDetail::Of<T>()), record(&record) {
    if constexpr (std::is_polymorphic_v<T>) {
      if (const ClassInfo* own = ClassInfo::Find(typeid(record))) info = own;
      this->record = dynamic_cast<void*>(&record);
    }
  }

  void SoftSaveLite() const;  // only what is declared as of high priority
  void SoftSaveFull() const;
  // Throws std::invalid_argument for a key that is there already.
  void AddHardSavesToDictionary(JsonDictionary& userRecord) const;

  // Both leave a member alone whose value is missing.
  void Load() const;
  void Take(const Json& serverData, std::initializer_list<std::string_view> serverKeys) const;

  bool Keeps(std::string_view storeKey) const;

  // Numbers, and yes and no, may come as texts. What makes no sense leaves the member alone.
  static void SetMember(const Member& member, void* record, const Json& value);

 private:
  const ClassInfo* info;
  void* record;
};
