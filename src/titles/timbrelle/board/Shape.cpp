/*
 * Holds the shapes as small drawings and hands them out by id and heading. On the first Find, Read
 * parses each drawing and Turned derives the other three headings, each from the one before. After
 * that the table stays unchanged, so the pointers given out remain good while the program runs.
 */
#include "titles/timbrelle/board/Shape.h"

#include <algorithm>
#include <array>
#include <map>
#include <string_view>

namespace Cubrix {
namespace {
// Rows from the top; "o" marks a concealed block. Some forms have several ids, so that they come more often.
constexpr std::pair<int, std::string_view> drawings[] = {
    {0, "#"},           {1, "##"},        {2, "###"},          {3, "#./##"},
    {4, "#####"},       {5, "##/##"},     {6, "#../###"},      {7, "..#/###"},
    {8, "###/###"},     {9, ".#./###"},   {10, ".##/##."},     {11, "##./.##"},
    {12, "####"},       {13, "#./#./##"}, {14, "##"},          {15, "#/#"},
    {16, "#./##"},      {17, "#/#/#"},    {18, "#../#../###"}, {19, "##"},
    {20, "#./##"},      {21, "###"},      {22, ".#./###/.#."}, {23, "##/##/#."},
    {24, "##/##/.#"},   {25, "#./##"},    {26, "###"},         {27, "#./##"},
    {28, "##/##"},      {29, "####"},     {30, "#####"},       {Shape::bomb, "ooo/o#o/ooo"},
    {Shape::fill, "#"},
};

using Headings = std::array<Shape, Shape::headings>;

Shape Read(std::string_view drawing) {
  Shape shape;
  int row = 0, column = 0;
  for (char sign : drawing) {
    if (sign == '/') {
      row++, column = 0;
      continue;
    }
    // A dot takes up a column but leaves no block.
    if (sign != '.') shape.blocks.push_back({row, column, sign == 'o'});
    column++;
  }
  // The width is that of the last row, so all rows of a drawing must be equally long.
  shape.rows = row + 1, shape.columns = column;
  return shape;
}

Shape Turned(const Shape& shape) {
  Shape turned{{}, shape.columns, shape.rows};
  // The bottom row becomes the left column: "#./##" has blocks at 0,0, 1,0 and 1,1, which move to
  // 0,1, 0,0 and 1,0, that is "##/#.".
  for (auto [row, column, concealed] : shape.blocks) turned.blocks.push_back({column, shape.rows - 1 - row, concealed});
  // Turning upsets the reading order, on which First depends.
  std::ranges::sort(turned.blocks, {}, [](const Shape::Block& block) { return std::pair(block.row, block.column); });
  return turned;
}
}  // namespace

// Needs at least one block that isn't concealed, since the result of the search is dereferenced
// unchecked.
const Shape::Block& Shape::First() const { return *std::ranges::find(blocks, false, &Block::concealed); }

const Shape* Shape::Find(int shapeId, int heading) {
  static const std::map<int, Headings> all = [] {
    std::map<int, Headings> shapes;
    for (auto [id, drawing] : drawings) {
      Headings& turns = shapes[id];
      turns[0] = Read(drawing);
      for (size_t i = 1; i < turns.size(); i++) turns[i] = Turned(turns[i - 1]);
    }
    return shapes;
  }();
  auto found = all.find(shapeId);
  // An unknown id gives null, but a heading outside 0 to 3 throws.
  return found == all.end() ? nullptr : &found->second.at(static_cast<size_t>(heading));
}
}  // namespace Cubrix
