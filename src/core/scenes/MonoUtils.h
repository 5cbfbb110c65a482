#pragma once

#include "core/themes/UIThemes.h"
#include "engine/interface/Text.h"
#include "engine/objects/Component.h"

// What the level scene lends to its effects and rows. The objects to copy stand switched off in the scene.
class MonoUtils : public Component {
 public:
  static MonoUtils* Instance();  // of the scene loaded last

  Ref<Text> letter;
  Ref<SceneObject> lineWord;  // an answer row, to copy
  Ref<SceneObject> textFlyTransform, rubyFly, levelButton;
  Ref<SceneObject> tileTrailEffect;  // to copy

  static SceneObject* LetterTile() { return UITheme::LetterTile(); }
  static SceneObject* Cell() { return UITheme::CellTile(); }

  static void Describe(Members<MonoUtils>& m);

 private:
  void Created() override;
};
