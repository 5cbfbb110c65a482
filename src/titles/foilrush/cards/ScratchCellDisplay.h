#pragma once

#include "engine/input/Pointer.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/motion/Particles.h"
#include "titles/foilrush/cards/CardLayout.h"
#include "titles/foilrush/cards/Pulse.h"

class ScratcherGameMode;

// A cell under foil. The first touch opens it for good, also that of a finger that comes sweeping from elsewhere.
class ScratchCellDisplay : public Component, public PressHandler, public HoverHandler {
 public:
  // Covers the cell again, with this beneath. Before the first time nothing opens it.
  void Init(const CardCell& content, ScratcherGameMode& card);
  void OnCollect();
  bool Collected() const { return collected; }
  const CardCell& Content() const { return content; }

  void Ring();      // it wins, and the player can see so
  void StandOut();  // at the end: it has won
  void StepBack();  // it has not

  // What the card decides for all its cells.
  void CutCover(const std::string& picture, Vec2 size);  // the piece that lies here
  void SetInk(Color ink, Color tint);

  void OnPointerDown(const PointerEvent&) override { OnCollect(); }
  void OnPointerEnter(const PointerEvent& event) override {
    if (event.dragging || event.clickable) OnCollect();
  }

  static void Describe(Members<ScratchCellDisplay>& m);

 private:
  void Show(Text* text, const std::string& words);
  void Show(Image* image, CardSymbol symbol);

  Ref<Image> coverImage, face;
  Ref<Text> prizeText, secondaryText;
  Ref<Image> centerImage, topImage;  // a symbol in place of an amount, or above one
  Ref<Particles> scratchParticles;
  Ref<CanvasGroup> look;
  bool alwaysCounts = false;  // the bonus: it shows its amount even where that is none

  CardCell content;
  Ref<ScratcherGameMode> card;
  bool collected = false;
};
