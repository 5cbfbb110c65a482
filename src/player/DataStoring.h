#pragma once

#include <string>

#include "engine/storage/Files.h"
#include "engine/values/Json.h"

// JSON objects that are too large for the device store, each in a file of its own.
namespace DataStoring {
inline constexpr const char* folder = "config_files";

// Null where there is none.
inline Json LoadData(const std::string& name) {
  Json data;
  Json::Parse(Files::Lasting(folder).Read(name + ".txt").value_or(""), data);
  return data.IsObject() ? data : nullptr;
}

inline bool SaveData(const Json& data, const std::string& name) {
  return !data.IsNull() && Files::Lasting(folder).Replace(name + ".txt", data.Write());
}
}  // namespace DataStoring
