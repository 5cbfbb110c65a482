/*
 * Keeps the tiles of one column stacked and sends them falling to their heights. A tile's place in
 * the list decides its height, and the pet always stands one place above the last letter. Adding,
 * taking and resizing all work from those places, while the movement itself is left to the
 * CRVGameTile on each object.
 */
#include "titles/critterly/board/CRVGameColumn.h"

namespace Critterly {
namespace {
CRVGameTile& Moving(const Component& tile) { return *tile.object->GetOrAdd<CRVGameTile>(); }
}  // namespace

// They come from above the highest column.
void CRVGameColumn::Drop(Component& tile, size_t place, Vec2 size) {
  // With a pitch of 100 a tile starts at 1000, and the lowest place has its centre at 50, so it
  // falls 950.
  tile.transform().SetLocalPosition({0, 10 * pixelsPerTile, 0});
  Moving(tile).SetDimension(size);
  Moving(tile).FallToPosition(Height(place), true);
}

CRVLetterTile* CRVGameColumn::AddLetter(CRVLetterTile& original, const ColData& record, int row, Vec2 size) {
  CRVLetterTile* tile = original.object->Instantiate(object, true)->Get<CRVLetterTile>();
  tile->Show(record, row);
  letters.emplace_back(tile);
  Drop(*tile, letters.size() - 1, size);
  return tile;
}

void CRVGameColumn::AddPet(CRVPetTile& original, CritterType type, Vec2 size) {
  pet = original.object->Instantiate(object, true)->Get<CRVPetTile>();
  pet->DisplayPet(type);
  Drop(*pet, letters.size(), size);
}

void CRVGameColumn::RefreshTiles() {
  auto fall = [this](const Component& tile, size_t place) {
    // A tile already at its height is left alone, and one still in the air is sent on from where
    // it is.
    if (tile.transform().LocalPosition().y != Height(place)) Moving(tile).FallToPosition(Height(place), false);
  };
  for (size_t i = 0; i < letters.size(); i++) fall(*letters[i], i);
  if (pet) fall(*pet, letters.size());
}

float CRVGameColumn::LongestFall() const {
  // These are whole durations, not what is left of them, so a wait may be longer than needed but
  // not too short.
  float longest = pet ? Moving(*pet).FallAnimationDuration() : 0;
  for (const auto& tile : letters) longest = std::max(longest, tile->FallAnimationDuration());
  return longest;
}

void CRVGameColumn::Resize(float pitch, Vec2 size) {
  pixelsPerTile = pitch;
  auto place = [this, size](const Component& tile, size_t at) {
    Moving(tile).SetDimension(size);
    Moving(tile).Rest(Height(at));
  };
  for (size_t i = 0; i < letters.size(); i++) place(*letters[i], i);
  if (pet) place(*pet, letters.size());
}

int CRVGameColumn::RowOf(const CRVLetterTile* tile) const {
  for (int row = 0; row < GetLetterHeight(); row++)
    if (Tile(row) == tile) return row;
  return -1;
}

CRVLetterTile* CRVGameColumn::TakeLetter(int row) {
  CRVLetterTile* tile = Tile(row);
  // Letters above move down one row in the list at once, but on the screen only with the next
  // RefreshTiles.
  letters.erase(letters.begin() + row);
  return tile;
}

REGISTER(CRVGameColumn, Component);
}  // namespace Critterly
