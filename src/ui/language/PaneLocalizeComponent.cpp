/*
 * Localize looks up the key, fills in the parameters and writes the result into the Text on the
 * same object. It runs in Start, whenever the object is enabled after that, and on the OnLocalize
 * notification if the language has changed.
 */
#include "ui/language/PaneLocalizeComponent.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/Format.h"
#include "ui/Localization.h"

void PaneLocalizeComponent::Created() { NotificationCenter::AddObserver(this, "OnLocalize"); }

void PaneLocalizeComponent::Enabled() {
  if (started) Localize();
}

void PaneLocalizeComponent::Start() {
  started = true;
  Localize();
}

void PaneLocalizeComponent::OnLocalize() {
  if (language != App::Title().GetCurrentLanguage()) Localize();
}

void PaneLocalizeComponent::Localize() {
  Localization* texts = Localization::Instance();
  Text* label = object->Get<Text>();
  if (!texts || !label) return;
  language = Localization::CurrentLanguage();
  // The label's own text becomes the key only while no language has been shown yet. Later the
  // label may hold a translation, which would be no key.
  if (language.empty() && key.empty()) key = *label->text;

  std::string found = key.empty() ? "" : texts->Get(key);
  // Getting the key itself back means that there is no translation. An empty key ends here too,
  // and the label keeps its text.
  bool missing = found == key;
  std::string text = Fill(missing ? *label->text : found);
  // Missing text is read back from the label, where it already has the heading format after the
  // first time, so it is not wrapped again.
  bool wrap = isTitle && !(missing && std::exchange(hasFormattedUnlocalizedText, true));
  label->text = wrap ? FormatText(App::Title().HeadingFormat(), text) : text;
}

std::string PaneLocalizeComponent::Fill(const std::string& text) const {
  if (keyParams.empty()) return text;
  std::vector<FormatArgument> parameters;
  for (const std::string& parameter : keyParams)
    parameters.push_back(localizeKeyParams ? Localization::Localize(parameter, parameter) : parameter);
  return FormatText(text, parameters);
}

void PaneLocalizeComponent::Describe(Members<PaneLocalizeComponent>& m) {
  m.field("key", &PaneLocalizeComponent::key)
      .field("keyParams", &PaneLocalizeComponent::keyParams)
      .field("localizeKeyParams", &PaneLocalizeComponent::localizeKeyParams)
      .field("isTitle", &PaneLocalizeComponent::isTitle)
      .handler("OnLocalize", &PaneLocalizeComponent::OnLocalize);
}
REGISTER(PaneLocalizeComponent, Component);
