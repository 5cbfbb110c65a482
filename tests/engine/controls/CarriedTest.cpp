/*
 * Drags cards out of a scrolling, masked list and checks which places they are dropped on. Card
 * lifts its Carried part when a drag begins; when it ends, it writes the places under its middle
 * into the string below and lets go. The tests steer this by pointer alone, through the fixture's
 * hands, and clear the string before each drag.
 */
#include "engine/controls/Carried.h"

#include "engine/controls/ScrollView.h"
#include "tests/engine/input/HandsFixture.h"

namespace {
struct Place : Component {};
REGISTER(Place, Component);

std::string below;  // the places under a card when it was let go

class Card : public Component, public DragHandler {
  void OnBeginDrag(const PointerEvent&) override { object->Get<Carried>()->Lift(); }
  void OnEndDrag(const PointerEvent&) override {
    // Looked up before Drop, while the card still lets hits through; it is a Place itself and
    // would otherwise get in the way.
    for (Place* place : TargetsAt<Place>(transform().Position())) below += place->object->name + " ";
    object->Get<Carried>()->Drop();
  }
};
REGISTER(Card, Component);

// A list of cards below, and two places of which one lies half on the other.
class CarriedTest : public HandsFixture {
 protected:
  void SetUp() override {
    HandsFixture::SetUp();
    below.clear();
    // The label has a picture but no Place. It lies over the middle of left, which must still be
    // named only once.
    canvas = Make(R"({"Canvas": {}, "children": [
      {"name": "list", "at": [0, -700], "size": [1000, 300], "Image": {}, "Mask": {}, "ScrollView": {"vertical": false, "horizontal": true},
       "children": [{"name": "row", "size": [1500, 300], "HorizontalLayout": {}, "children": [
         {"name": "first", "size": [200, 200], "Image": {}, "Card": {}, "Carried": {"offset": [0, 1]}, "Place": {}},
         {"name": "second", "size": [200, 200], "Image": {}, "Card": {}, "Carried": {}, "Place": {}},
         {"name": "third", "size": [200, 200], "Image": {}, "Card": {}, "Carried": {}, "Place": {}}]}]},
      {"name": "left", "at": [-100, 300], "size": [400, 400], "Image": {}, "Place": {},
       "children": [{"name": "label", "size": [300, 100], "Image": {}}]},
      {"name": "right", "at": [100, 300], "size": [400, 400], "Image": {}, "Place": {}}]})");
    Frames(2);
  }
  Vec3 At(const char* name) const { return canvas->Find(name)->transform.Position(); }

  SceneObject* canvas = nullptr;
};

TEST_F(CarriedTest, ACardOutOfAListFindsThePlacesBelowItFrontFirst) {
  struct {
    const char* card;
    // The middle of the screen is (540, 960), so 300 lies 240 to the left of it, which is on left
    // but outside right.
    Vec2 to;
    const char* found;
  } cases[] = {
      {"list/row/first", {540, 1160}, "right left "},  // held at its middle, which then lies 100 above the finger
      {"list/row/second", {300, 1260}, "left "},
      {"list/row/third", {900, 1800}, ""},
  };
  for (auto& [card, to, found] : cases) {
    below.clear();
    Vec3 from = At(card);
    // A world unit is 100 design pixels, counted from the middle of the screen.
    Drag({{540 + from.x * 100, 960 + from.y * 100}, {540, 1060}, to});
    EXPECT_EQ(below, found) << card;
  }
}

TEST_F(CarriedTest, WhatIsCarriedShowsOutsideItsListAndLetsThePointerThrough) {
  Card* card = canvas->GetBelow<Card>();
  // The list stands 700 below the middle: 960 - 700 is 260.
  Hands::Press(Hands::FromDesign({540 + card->transform().Position().x * 100, 260}));
  Frames();
  Hands::Move(Hands::FromDesign({540, 1160}));
  Frames(2);
  Vec2 middle = Camera::Main()->WorldToScreen(card->transform().Position()).xy();
  // The card is right at this point, yet the first hit is the place behind it.
  EXPECT_EQ(Stage::HitsAt(middle).front().graphic->object->name, "right");
  card->object->SetActive(false);  // as when a window takes its place
  card->object->SetActive(true);
  Frames(2);
  // The finger was never raised, so being switched off is what ended the carrying.
  EXPECT_FALSE(card->object->Get<Carried>()->IsLifted());
}
}  // namespace
