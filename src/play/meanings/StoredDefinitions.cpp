#include "play/meanings/StoredDefinitions.h"

#include "engine/log/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/Stored.h"
#include "engine/values/Strings.h"

namespace {
constexpr const char* fileName = "Definitions.def";

// The first dictionary told some meanings that insult people, or that nobody has in mind. All are asked for again.
constexpr int currentDictionary = 2;
constexpr Stored<int> dictionary{"definitions_dictionary"};
}  // namespace

const Json* StoredDefinitions::Find(const std::string& word) {
  Load();
  auto found = words.find(word);
  return found == words.end() ? nullptr : &found->second;
}

void StoredDefinitions::Add(const std::string& word, const Json& definition) {
  Load();
  if (word.empty() || word.find_first_of(":\r\n") != word.npos)
    return Log::Warning("refused to keep a definition of " + Json(word).Write());
  if (words.emplace(word, definition).second) Files::Lasting().Append(fileName, "\n" + word + ":" + definition.Write());
}

// A line may be cut short by the end of the process that wrote it.
void StoredDefinitions::Load() {
  if (std::exchange(loaded, true)) return;
  if (dictionary != currentDictionary) Files::Lasting().Delete(fileName);
  dictionary = currentDictionary;
  for (const std::string& line : Strings::Split(Files::Lasting().Read(fileName).value_or(""), "\n", false)) {
    size_t colon = line.find(':');
    Json definition;
    if (colon != line.npos && Json::Parse(line.substr(colon + 1), definition) && definition.IsObject())
      words.emplace(line.substr(0, colon), definition);
    else
      Log::Warning("A stored definition is damaged: " + line);
  }
}
