#include "collections/letters/AlphabetWordRegion.h"

#include "collections/letters/Alphabet2Manager.h"
#include "core/resources/PrefabLoader.h"

void AlphabetWordRegion::Setup() {
  for (auto& line : lines) line->object->Destroy();
  lines.clear();
  auto words = Alphabet2Manager::Instance()->GetCurrentCollection();
  std::ranges::sort(words, {}, [](const std::string& word) { return std::pair(word.size(), word); });
  std::vector<int> lengths;
  for (auto& word : words) lengths.push_back(static_cast<int>(word.size()));
  layout = BoardLayout(lengths);
  RecalculateCellSize();

  auto* rowType = PrefabLoader::LoadPrefab<LineWord>("LineWord");
  auto* cellType = PrefabLoader::LoadPrefab<Cell>("AlphabetCell");
  for (const std::string& word : words) {
    auto* row = rowType->object->Instantiate(object)->Get<LineWord>();
    row->answer = word;
    row->cellSize = layout.cellSize;
    row->SetLineWidth();
    row->Build(*cellType->object, false);
    std::string progress;
    for (int i = 0; i < static_cast<int>(word.size()); i++)
      progress += Alphabet2Manager::HasCollectedWordAtIndex(word, i) ? '1' : '0';
    row->SetProgress(progress);
    lines.push_back(row);
  }
  SetLinesPosition();
}

Cell* AlphabetWordRegion::FindCell(const std::string& word, int index) const {
  for (auto& line : lines)
    if (line->answer == word) return line->cells.at(static_cast<size_t>(index)).get();
  return nullptr;
}

REGISTER(AlphabetWordRegion, WordRegionBase);
