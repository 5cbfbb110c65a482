/*
 * Setup fills one entry of a language list and shows either its solo or its selectable group. It
 * can be called again to rename the entry.
 */
#include "ui/language/LanguageSelectToggle.h"

#include "engine/objects/SceneObject.h"

void LanguageSelectToggle::Setup(const std::string& text, bool isSolo, const std::string& flag) {
  if (soloGroup) soloGroup->SetActive(isSolo);
  if (selectableGroup) selectableGroup->SetActive(!isSolo);
  for (auto& label : languageTexts)
    if (label) label->text = text;
  // An empty flag changes nothing, so renaming an entry without passing its flag keeps the sign.
  for (auto& sign : flags)
    if (sign && !flag.empty()) sign->text = flag;
}

void LanguageSelectToggle::Describe(Members<LanguageSelectToggle>& m) {
  m.field("toggle", &LanguageSelectToggle::toggle)
      .field("soloGroup", &LanguageSelectToggle::soloGroup)
      .field("selectableGroup", &LanguageSelectToggle::selectableGroup)
      .field("languageTexts", &LanguageSelectToggle::languageTexts)
      .field("flags", &LanguageSelectToggle::flags);
}
REGISTER(LanguageSelectToggle, Component);
