#pragma once

#include "engine/controls/Toggle.h"
#include "engine/interface/Text.h"

// One language to choose. With a single one there is nothing to choose, and it only tells its name.
class LanguageSelectToggle : public Component {
 public:
  Ref<Toggle> toggle;

  // The flag is a sign of the font of little pictures; without one the old one stays.
  void Setup(const std::string& text, bool isSolo, const std::string& flag = {});

  static void Describe(Members<LanguageSelectToggle>& m);

 private:
  Ref<SceneObject> soloGroup, selectableGroup;
  std::vector<Ref<Text>> languageTexts, flags;
};
