/*
 * Turns a comma-separated table into a list of words for each pack, and keeps the result for each
 * title so that its table is read once. The words stay in the order of the rows, on which the
 * stored level orders of CategoryPacksManager rely.
 */
#include "levels/packs/CategoryPackWords.h"

#include "core/app/WordApp.h"
#include "core/resources/WGResources.h"
#include "engine/log/Log.h"
#include "engine/values/Strings.h"

std::map<int, CategoryPackWords::Bank> CategoryPackWords::Read(std::string_view table) {
  std::map<int, Bank> banks;
  std::map<size_t, int> packs;  // by column; the first one has no pack
  auto rows = Strings::Split(Strings::Replace(table, "\r", ""), "\n", false);
  for (size_t row = 0; row < rows.size(); row++) {
    if (row == 1) continue;
    auto cells = Strings::Split(rows[row], ",");
    for (size_t column = 1; column < cells.size(); column++) {
      std::string cell = Strings::Upper(Strings::Trim(cells[column]));
      int id = 0;
      if (row == 0 && Strings::Parse(cell, id)) packs[column] = id;
      // With 3 and 7 on top of two columns, a row with oak and pear adds OAK to pack 3 and PEAR to
      // pack 7. A column without a number on top is ignored.
      if (row > 0 && packs.contains(column) && !cell.empty()) banks[packs[column]].push_back(cell);
    }
  }
  return banks;
}

const CategoryPackWords::Bank& CategoryPackWords::Of(int packId) {
  static std::map<std::string, std::map<int, Bank>> titles;
  auto [title, isNew] = titles.try_emplace(WordApp::GamePathName());
  // A title without the table is remembered as well, with no packs.
  if (isNew) title->second = Read(WGResources::Text("CategoryPacks/categories_packwords").value_or(""));
  static const Bank none;
  auto bank = title->second.find(packId);
  return bank == title->second.end() ? none : bank->second;
}
