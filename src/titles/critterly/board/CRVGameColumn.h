#pragma once

#include "titles/critterly/board/CRVLetterTile.h"
#include "titles/critterly/pets/CRVPetTile.h"

namespace Critterly {
// One column on the screen: letters from the ground up, and perhaps a pet on top.
class CRVGameColumn : public Component {
 public:
  float pixelsPerTile = 100;  // from one to the next

  CRVLetterTile* AddLetter(CRVLetterTile& original, const ColData& record, int row, Vec2 size);
  void AddPet(CRVPetTile& original, CritterType type, Vec2 size);
  void RefreshTiles();  // all fall to where they belong
  float LongestFall() const;
  void Resize(float pitch, Vec2 size);

  int GetLetterHeight() const { return static_cast<int>(letters.size()); }
  const std::vector<Ref<CRVLetterTile>>& GetLetterTiles() const { return letters; }
  CRVLetterTile* Tile(int row) const { return letters[static_cast<size_t>(row)].get(); }
  int RowOf(const CRVLetterTile* tile) const;  // -1 when it isn't here
  CRVPetTile* GetPetTile() const { return pet.get(); }

  // Who leaves is moved on by the board.
  CRVLetterTile* TakeLetter(int row);
  CRVPetTile* TakePet() { return std::exchange(pet, Ref<CRVPetTile>()).get(); }

 private:
  float Height(size_t place) const { return (static_cast<float>(place) + 0.5f) * pixelsPerTile; }
  void Drop(Component& tile, size_t place, Vec2 size);

  std::vector<Ref<CRVLetterTile>> letters;
  Ref<CRVPetTile> pet;
};
}  // namespace Critterly
