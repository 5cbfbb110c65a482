#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/controls/Button.h"
#include "engine/values/Random.h"
#include "titles/foilrush/mosaic/CellDraggedOver.h"
#include "titles/foilrush/mosaic/ScratchSurface.h"

// Another kind of card: one picture in many pieces, with a few cents beneath each. It has a scene of its own, which
// only a script opens so far: "mosaic 50".
class SpriteSlicer : public MonoSingleton<SpriteSlicer> {
 public:
  void Init(int cents);
  void ScratchAll();
  void Return();

  // The prize in so many parts, in any order. Some may be 0.
  static std::vector<int> Spread(int cents, size_t parts, Random& chance);

  static void Describe(Members<SpriteSlicer>& m);

 private:
  void LayCover(const Picture& picture);
  void LayCells(const std::vector<int>& values);
  void ProcessDraggedCell(CellDraggedOver& cell);
  Routine ScratchOneByOne();

  std::string overlayImage;
  int desiredRowCount = 10;     // pieces across the picture
  int slicedImageSpacing = 10;  // between them
  Ref<SceneObject> overlayParent, cellTemplate;
  Ref<ScratchSurface> cover;
  Ref<Button> returnButton;
  Ref<Text> rewardText;

  int side = 0, rows = 0;  // of a piece, and how many there are downwards
  Decimal reward;
  std::vector<Ref<CellDraggedOver>> myCells;  // not yet taken
  bool scratchingAll = false;
};
