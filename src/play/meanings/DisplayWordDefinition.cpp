/*
 * Fills the window that explains a word: moving dots while the definition is on the way, then the
 * result or an error. OpenButLoad starts the dots, and Init and OnFailure end them through Write.
 * The window closes by being disabled: Disabled gives up a request that is still awaited and then
 * calls DisableMe, which a subclass may replace.
 */
#include "play/meanings/DisplayWordDefinition.h"

#include "engine/time/Time.h"
#include "engine/values/Strings.h"
#include "play/meanings/WGDefinitionManager.h"
#include "ui/Localization.h"
#include "ui/windows/MRFWindow.h"

void DisplayWordDefinition::OpenButLoad(const std::string& word) {
  wordText->text = word;
  Write("", "");
  // Must follow Write, which clears the flag; otherwise no dots would appear.
  loading = true;
  loadingSeconds = 0;
}

void DisplayWordDefinition::Init(const Json& definition) {
  wordText->text = definition["lookup"].AsText();
  Write(Strings::Lower(definition["lexical_category"].AsText()), definition["definition"].AsText());
}

void DisplayWordDefinition::OnFailure() {
  Write(Localization::Localize("error_upper", "ERROR"),
        Localization::Localize("definition_failed", "Oops! We're having trouble finding this definition."));
}

void DisplayWordDefinition::Write(const std::string& kind, const std::string& definition) {
  loading = false;
  wordTypeText->text = kind;
  definitionText->text = definition;
}

// One dot more after each 0.3 seconds; the fourth time they are gone.
void DisplayWordDefinition::Update() {
  if (!loading) return;
  // At 0.7 seconds this gives 2 + 1 = 3 dots; at 1.0 seconds 3 + 1 = 4, which wraps to none.
  int dots = (static_cast<int>(loadingSeconds / 0.3f) + 1) % 4;
  loadingSeconds += Time::delta;
  std::string text;
  for (int i = 0; i < dots; i++) text += " . ";
  definitionText->text = text;
}

void DisplayWordDefinition::Disabled() {
  // Once a definition or an error has arrived, loading is false and there is no request to give
  // up.
  if (std::exchange(loading, false) && WGDefinitionManager::InstanceExists())
    WGDefinitionManager::Instance()->StopWaitingForRequest();
  // Disabled can also come because the object was switched off while this component stays enabled;
  // the window is then not closed.
  if (!IsEnabled()) DisableMe();
}

void DisplayWordDefinition::DisableMe() { MRFWindow::Close(*object); }

void DisplayWordDefinition::Describe(Members<DisplayWordDefinition>& m) {
  m.field("wordText", &DisplayWordDefinition::wordText)
      .field("wordTypeText", &DisplayWordDefinition::wordTypeText)
      .field("definitionText", &DisplayWordDefinition::definitionText)
      .handler("Dismiss", &DisplayWordDefinition::Dismiss);
}
REGISTER(DisplayWordDefinition, Component);
