#pragma once

#include <map>
#include <string>

#include "engine/values/Json.h"

// The definitions that this device has received, by word in capitals. Its file only grows, by a line for each: WORD:{…}
class StoredDefinitions {
 public:
  const Json* Find(const std::string& word);
  void Add(const std::string& word, const Json& definition);

 private:
  void Load();

  std::map<std::string, Json> words;
  bool loaded = false;
};
