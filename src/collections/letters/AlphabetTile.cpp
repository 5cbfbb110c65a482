#include "collections/letters/Alphabet2Manager.h"
#include "engine/interface/Image.h"
#include "engine/values/EnumNames.h"
#include "play/board/Cell.h"

// A letter tile, face down. Its ground tells how rare the letter is. On the board a tap on its cell tells what it is
// for.
class AlphabetTile : public Component {
 public:
  static void Describe(Members<AlphabetTile>& m) {
    m.field("bgImage", &AlphabetTile::bgImage)
        .field("useParentLetter", &AlphabetTile::useParentLetter)
        .field("useVideoLetter", &AlphabetTile::useVideoLetter);
  }

 private:
  void Start() override {
    auto* manager = Alphabet2Manager::Instance();
    parentCell = object->GetAbove<Cell>();
    std::string rarity = Alphabet2Manager::GetCurrentRarity();
    if (useParentLetter && parentCell)
      rarity = EnumNames::Of(manager->GetRarity(parentCell->letter));
    else if (useVideoLetter)
      rarity = EnumNames::Of(manager->GetRarity(manager->GetCurrentVideoRewardLetter()));
    bgImage->picture = "letters/" + Strings::Lower(rarity);
    if (!parentCell) return;
    prevCellClickedAction = parentCell->cellClickedAction;
    parentCell->cellClickedAction = [] { Alphabet2Manager::ExplainCollection(); };
  }

  void Disabled() override {
    if (parentCell) parentCell->cellClickedAction = prevCellClickedAction;
    parentCell = nullptr;
  }

  Ref<Image> bgImage;
  // Whose rarity it shows; otherwise that of the level's tile.
  bool useParentLetter = false, useVideoLetter = false;

  Ref<Cell> parentCell;
  Action prevCellClickedAction;
};
REGISTER(AlphabetTile, Component);
