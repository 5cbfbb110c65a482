/*
 * Shows the current collection's words, each with a mask of its collected letters: a four-letter
 * word with the first and third collected gets "1010".
 */
#include "collections/letters/AlphabetWordRegion.h"

#include "collections/letters/Alphabet2Manager.h"

void AlphabetWordRegion::Setup() {
  ShowWords(Alphabet2Manager::Instance()->GetCurrentCollection(), [](LineWord& row) {
    std::string progress;
    for (int i = 0; i < static_cast<int>(row.answer.size()); i++)
      progress += Alphabet2Manager::HasCollectedWordAtIndex(row.answer, i) ? '1' : '0';
    row.SetProgress(progress);
  });
}

Cell* AlphabetWordRegion::FindCell(const std::string& word, int index) const {
  for (auto& line : lines)
    if (line->answer == word) return line->cells.at(static_cast<size_t>(index)).get();
  // Null means the word isn't in this collection.
  return nullptr;
}

REGISTER(AlphabetWordRegion, WordRegionBase);
