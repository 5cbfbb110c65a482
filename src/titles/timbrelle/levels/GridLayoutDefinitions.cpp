/*
 * Turns one text of drawn boards into lists of layouts, one list for each node type, and hands
 * them out by type and by ids from 1. The text is read at the first request and kept while the
 * program runs, so the pointers given out stay valid.
 */
#include "titles/timbrelle/levels/GridLayoutDefinitions.h"

#include <map>

#include "engine/storage/Resources.h"

namespace Cubrix {
namespace {
constexpr std::pair<std::string_view, NodeType> sections[] = {
    {"Normal", BlankSpace}, {"Dot", Dot}, {"Stone", Stone}, {"Loop", Loop}};

// A loop's cells are arrows that point at the next one.
Direction Arrow(char sign) {
  switch (sign) {
    case '^':
      return Direction::Up;
    case '>':
      return Direction::Right;
    case 'v':
      return Direction::Down;
    case '<':
      return Direction::Left;
    default:
      return Direction::None;
  }
}

GridLayout Read(const std::string& signs) {
  GridLayout layout;
  for (char sign : signs) layout.gridData.push_back(sign == '.' ? Void : BlankSpace);
  for (int cell = 0; cell < layout.CellCount(); cell++)
    if (Direction way = Arrow(signs[static_cast<size_t>(cell)]); way != Direction::None)
      layout.MakeExtra(cell).loopNextCell = layout.Towards(cell, way);
  return layout;
}

// Boards stand side by side, with a blank line below each row of them.
std::map<NodeType, std::vector<GridLayout>> ReadAll() {
  std::map<NodeType, std::vector<GridLayout>> all;
  std::vector<GridLayout>* section = nullptr;
  std::vector<std::string> abreast;
  // Boards go to the section that is current when a blank line comes, so one must part them from
  // the next heading. With nothing gathered, section is not touched and may still be null.
  auto finish = [&] {
    for (const std::string& signs : abreast) section->push_back(Read(signs));
    abreast.clear();
  };
  for (const std::string& line : Strings::Split(Resources::Text("game/Timbrelle/Boards").value_or(""), "\n", true)) {
    auto named = std::ranges::find(sections, line, &std::pair<std::string_view, NodeType>::first);
    if (named != std::end(sections)) section = &all[named->second];
    std::vector<std::string> parts = Strings::Split(line, " ", false);
    if (parts.empty()) finish();
    if (parts.empty() || named != std::end(sections) || line.starts_with("//")) continue;
    // The lines "x. .x" and ".x x." build the two boards "x..x" and ".xx.". Each line of one row
    // needs the same number of parts, as a shorter one would drop boards.
    abreast.resize(parts.size());
    for (size_t i = 0; i < parts.size(); i++) abreast[i] += parts[i];
  }
  // The last boards need no blank line after them.
  finish();
  return all;
}
}  // namespace

const std::vector<GridLayout>& GridLayoutDefinitions::GetGridLayoutsByType(NodeType type) {
  static const std::map<NodeType, std::vector<GridLayout>> all = ReadAll();
  // Throws for a type whose heading the text does not have.
  return all.at(type);
}

const GridLayout* GridLayoutDefinitions::Find(NodeType type, int id) {
  const auto& layouts = GetGridLayoutsByType(type);
  return id < 1 || id > static_cast<int>(layouts.size()) ? nullptr : &layouts[static_cast<size_t>(id - 1)];
}
}  // namespace Cubrix
