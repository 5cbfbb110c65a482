#include "titles/pastellio/ZMRWords.h"

namespace {
// A way over the field, from its last tile back to its first.
struct ZMRNode {
  Tile* tile;
  const ZMRNode* parent;

  ZMRLevel::Path GetTilesPath() const {
    ZMRLevel::Path path = parent ? parent->GetTilesPath() : ZMRLevel::Path();
    path.push_back(tile);
    return path;
  }
};

std::string Text(const ZMRLevel::Path& path) {
  std::string text;
  for (const Tile* tile : path) text += tile->letter;
  return text;
}

void Search(ZMRLevel& level, const HashLetter& node, const ZMRNode& way, std::map<std::string, ZMRLevel::Word>& found) {
  Tile& tile = *way.tile;
  if (node.isValidWord) {
    ZMRLevel::Path path = way.GetTilesPath();
    ZMRLevel::Word& word = found[Text(path)];
    word.text = Text(path);
    word.paths.push_back(std::move(path));
  }
  tile.visited = true;
  for (Tile* next : level.GetNeighbors(tile.x, tile.y))
    if (auto letter = node.nodes.find(next->letter); letter != node.nodes.end())
      Search(level, *letter->second, {next, &way}, found);
  tile.visited = false;
}
}  // namespace

void ZMRWords::AddWord(std::string_view word) {
  if (word.empty()) return;
  HashLetter* node = &root;
  for (char letter : word) {
    auto& next = node->nodes[letter];
    if (!next) next = std::make_unique<HashLetter>();
    node = next.get();
  }
  node->isValidWord = true;
}

const HashLetter* ZMRWords::GetNode(std::string_view letters) const {
  const HashLetter* node = &root;
  for (char letter : letters) {
    auto next = node->nodes.find(letter);
    if (next == node->nodes.end()) return nullptr;
    node = next->second.get();
  }
  return node;
}

std::vector<ZMRLevel::Word> ZMRWords::Spelled(ZMRLevel& level) const {
  std::map<std::string, ZMRLevel::Word> found;
  for (Tile* tile : level.Tiles())
    if (const HashLetter* node = GetNode({&tile->letter, 1})) Search(level, *node, {tile, nullptr}, found);
  std::vector<ZMRLevel::Word> words;
  for (auto& [text, word] : found) words.push_back(std::move(word));
  return words;
}

void ZMRWords::HideIn(ZMRLevel& level) const {
  level.ClearLevelGen();
  for (const ZMRLevel::Word& word : Spelled(level))
    for (const ZMRLevel::Path& path : word.paths) level.AddWord(word.text, path);
}
