/*
 * Reads a language's word collections and letter frequencies from the resources, and sorts letters
 * into rarities by frequency.
 */
#include "collections/letters/AlphabetData.h"

#include <algorithm>

#include "core/app/WordApp.h"
#include "engine/storage/Resources.h"
#include "engine/values/Strings.h"

// A title without letters of its own collects the main one's.
AlphabetData AlphabetData::Read(const std::string& language) {
  AlphabetData data;
  std::string folder = "data/multititle/" + WordApp::GamePathName() + "/";
  // The collection file alone decides the folder, and the rarity table is then read from the same
  // one.
  if (!Resources::Has(folder + "alphabet_collection_" + language)) folder = "data/multititle/Quillora/";
  // A map, so the collections come out in the order of their index, not of the file.
  std::map<int, std::vector<std::string>> collections;
  Field<decltype(collections)>::Read(Resources::Json(folder + "alphabet_collection_" + language), collections, {});
  for (auto& [index, words] : collections)
    if (!words.empty()) data.collections.push_back(std::move(words));

  std::string table = Resources::Text(folder + "alphabet_rarity_" + language).value_or("");
  for (const std::string& line : Strings::Split(table, "\n", false)) {
    auto parts = Strings::Split(line, "\t");
    float frequency = 0;
    // Lines without a second column or with no number in it are skipped.
    if (parts.size() > 1 && Strings::Parse(parts[1], frequency))
      data.letters.emplace_back(Strings::Upper(parts[0]), frequency);
  }
  return data;
}

LetterRarity AlphabetData::RarityOf(float frequency) {
  // The limits are exclusive: exactly 6 is UNCOMMON, and exactly 0.5 is SUPER.
  return frequency > 6      ? LetterRarity::COMMON
         : frequency > 2.2f ? LetterRarity::UNCOMMON
         : frequency > 0.5f ? LetterRarity::RARE
                            : LetterRarity::SUPER;
}

LetterRarity AlphabetData::RarityOf(const std::string& letter) const {
  auto entry = std::ranges::find(letters, letter, &std::pair<std::string, float>::first);
  // A letter missing from the table counts as 0 and so is SUPER.
  return RarityOf(entry == letters.end() ? 0 : entry->second);
}
