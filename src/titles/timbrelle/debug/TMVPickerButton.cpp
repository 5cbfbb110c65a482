/*
 * Swaps a piece on offer for one picked from a list, in two steps that show one group of buttons
 * at a time. PickCell remembers the place, and PickShape later puts the piece there and offers the
 * whole set anew.
 */
#include "engine/controls/Button.h"
#include "titles/timbrelle/play/BlockShapeSpawner.h"
#include "titles/timbrelle/play/GamePlay.h"

namespace Cubrix {
// Lets developers put any piece into any of the three places: first the place is chosen, then the piece.
class TMVPickerButton : public Component {
 public:
  static void Describe(Members<TMVPickerButton>& m) {
    m.field("ChooseCellGroup", &TMVPickerButton::ChooseCellGroup)
        .field("ChooseShapeGroup", &TMVPickerButton::ChooseShapeGroup)
        .field("shape", &TMVPickerButton::shape)
        .handler("Click", &TMVPickerButton::Click)
        .handler("PickCell", &TMVPickerButton::PickCell);
  }

 private:
  void Click() {
    ChooseCellGroup->SetActive(true);
    ChooseShapeGroup->SetActive(false);
  }

  void PickCell(int slot) {
    Log::Info("working on cell " + BlockShapeSpawner::Instance()->Node(slot)->object->name);
    chosenCell = slot;
    ChooseCellGroup->SetActive(false);
    ChooseShapeGroup->SetActive(true);
    // The buttons are made at the first choice of a place; exchange sets the flag in the same
    // step, so later choices reuse them.
    if (!std::exchange(made, true)) MakeShapes();
  }

  void MakeShapes() {
    // The original serves as a pattern and stays hidden; its copies appear beside it under the
    // same parent.
    shape->object->SetActive(false);
    // Ids run from 0 up to the first without a shape, so they must have no gaps. The helpers have
    // negative ids and don't come up.
    for (int id = 0; Shape::Find(id); id++) {
      Button* button = shape->object->Instantiate(shape->object->Parent(), true)->Get<Button>();
      button->object->GetBelow<ShapeInfo>(true)->Show({id, regularColors[0]}, 0.27f);
      button->clicked.Add(Action(this, [this, id] { PickShape(id); }));
    }
  }

  void PickShape(int id) {
    ChooseShapeGroup->SetActive(false);
    GamePlay& play = *GamePlay::Instance();
    std::vector<ShapeInfoData> pieces = play.CurrentLevel().usableShapeIds;
    // Works on a copy of the pieces, which must already reach the chosen place: at() throws if
    // none are on offer.
    pieces.at(static_cast<size_t>(chosenCell)) = {id, regularColors[0]};
    play.Offer(std::move(pieces));
  }

  Ref<SceneObject> ChooseCellGroup, ChooseShapeGroup;
  Ref<Button> shape;  // which all others are copies of
  int chosenCell = 0;
  bool made = false;
};
REGISTER(TMVPickerButton, Component);
}  // namespace Cubrix
