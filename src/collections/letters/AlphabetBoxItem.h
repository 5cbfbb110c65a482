#pragma once

#include "collections/letters/AlphabetData.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

// A letter of an opened box. It lies face down until its turn comes.
class AlphabetBoxItem : public Component {
 public:
  void Setup(const std::string& letter, float aside);  // from -1, the left end of a row, to 1
  static Color ColorOf(LetterRarity rarity);

  Ref<SceneObject> tile, letterObject;

  static void Describe(Members<AlphabetBoxItem>& m);

 private:
  Ref<SceneObject> whole;
  Ref<Image> ground, light;
  Ref<Text> rarityLabel;
};
