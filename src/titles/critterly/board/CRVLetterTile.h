#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/motion/Particles.h"
#include "titles/critterly/board/CRVGameTile.h"
#include "titles/critterly/levels/CRVLevelData.h"

namespace Critterly {
// A letter to tap. A balloon lifts it, a web holds it, and nobody knows what is in a crate.
class CRVLetterTile : public CRVGameTile {
 public:
  void Show(const ColData& column, int row);  // as the record has it
  char Letter() const { return letter; }
  bool HasCrate() const { return crate->IsActive(); }
  bool HasBalloon() const { return containerBalloon->IsActive(); }
  bool HasSpiderWeb() const { return hasWeb; }
  bool IsSelectable() const { return !HasCrate() && !hasWeb; }
  bool Selected() const { return selected; }

  void ToggleSelection(bool isSelected);
  void ToggleOverlay(bool isVisible, float seconds, float alpha);  // darkens it
  void SwapChar(char newLetter);
  void LoseWeb();
  void HideTile();  // used up
  void Shake();
  Routine FlyAway(float height);  // on its balloon, up to there

  Callback<CRVLetterTile*> clicked;
  static void Describe(Members<CRVLetterTile>& m);

 private:
  void Created() override;
  void SetLetter(char newLetter);

  Text* ShownText() const { return HasBalloon() ? balloonText.get() : myText.get(); }

  // A plain face and that of a balloon, each with its letter.
  Ref<SceneObject> containerNormal, containerBalloon, balloonImageSelected;
  Ref<Image> backgroundImage, overlayImage;
  Ref<Text> myText, balloonText;
  Ref<SceneObject> crate, spiderWeb;
  Ref<Particles> particle;
  char letter = '-';
  bool selected = false, hasWeb = false;
  Tween shading;
};
}  // namespace Critterly
