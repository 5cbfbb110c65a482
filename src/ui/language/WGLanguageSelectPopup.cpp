/*
 * Created makes one toggle for each language and switches on the current one. Tapping a toggle
 * only notes its language in useLanguage; nothing changes until the player confirms. Confirming
 * then sets the language and, if it is a new one, stores the mark that keeps SetLanguageFromOS
 * from following the device. Each entry's object is named after its language code, and the later
 * steps read the code from there.
 */
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/resources/PrefabLoader.h"
#include "core/titles/GameBehavior.h"
#include "engine/controls/Button.h"
#include "engine/storage/Store.h"
#include "engine/values/Strings.h"
#include "ui/Localization.h"
#include "ui/language/LanguageSelectToggle.h"
#include "ui/language/SetLanguageFromOS.h"
#include "ui/windows/WGWindowManager.h"

// The player chooses the game's language here. It then stays, whatever the device speaks.
class WGLanguageSelectPopup : public WGWindow {
 public:
  void OnClick_Confirm();
  void OnLocalize();
  static void Describe(Members<WGLanguageSelectPopup>& m);

 private:
  void Created() override;
  void Add(const SceneObject& prefab, const std::string& language, bool isSolo);
  void OnValueChanged(bool isOn);
  static std::string DisplayName(const std::string& language);

  Ref<ToggleGroup> togglesParent;
  std::vector<std::string> flags;  // one for each language
  Ref<SceneObject> confirmGroup;
  Ref<Button> confirmButton, closeButton;

  std::vector<Ref<LanguageSelectToggle>> languageSelections;
  // The language that confirming will set. It is empty until an entry is switched on, and
  // confirming then only closes the window.
  std::string useLanguage;
};

void WGLanguageSelectPopup::Created() {
  WGWindow::Created();
  if (closeButton) closeButton->clicked.Add(this, &WGLanguageSelectPopup::CloseWindow);
  SceneObject* prefab = PrefabLoader::LoadPrefab("LanguageSelect", "LanguageSelectToggle");
  // Without the prefab or the group the window can still be closed, as the close button is
  // connected before this.
  if (!prefab || !togglesParent) return;
  // The name has to match the handler in Describe.
  NotificationCenter::AddObserver(this, "OnLocalize");
  if (confirmButton) confirmButton->clicked.Add(this, &WGLanguageSelectPopup::OnClick_Confirm);

  std::vector<std::string> languages = Localization::GetLanguageNames();
  // A single language leaves nothing to confirm, so its entry is shown as solo and the confirm
  // group is hidden.
  bool isSolo = languages.size() == 1;
  for (const std::string& language : languages) Add(*prefab, language, isSolo);
  if (confirmGroup) confirmGroup->SetActive(!isSolo);
}

void WGLanguageSelectPopup::Add(const SceneObject& prefab, const std::string& language, bool isSolo) {
  SceneObject* entry = prefab.Instantiate(togglesParent->object);
  // OnValueChanged and OnLocalize read the language back from this name, so it must not be changed
  // for display.
  entry->name = language;
  auto* selection = entry->Get<LanguageSelectToggle>();
  if (!selection) return;
  // Flags go by the entry's position. With two flags, the third entry gets an empty one and keeps
  // the sign of its prefab.
  size_t index = languageSelections.size();
  selection->Setup(DisplayName(language), isSolo, index < flags.size() ? flags[index] : "");
  languageSelections.push_back(selection);

  bool isOn = isSolo || language == App::Title().GetCurrentLanguage();
  if (isOn) useLanguage = language;
  if (Toggle* toggle = selection->toggle.get()) {
    toggle->group = togglesParent;
    // The state is set before the callback is added, so filling the list does not call
    // OnValueChanged.
    toggle->SetOn(isOn);
    toggle->changed.Add(this, &WGLanguageSelectPopup::OnValueChanged);
  }
}

// A language without a name of its own shows its code.
std::string WGLanguageSelectPopup::DisplayName(const std::string& language) {
  static const std::map<std::string, Phrase> names = {{"en", Phrase{"en_upper", "ENGLISH"}},
                                                      {"es", Phrase{"es_upper", "SPANISH"}}};
  auto known = names.find(language);
  // For "fr" the key is "fr_upper", and "FR" goes along as the text to fall back on.
  return known != names.end() ? known->second.Localized()
                              : Localization::Localize(language + "_upper", Strings::Upper(language));
}

void WGLanguageSelectPopup::OnValueChanged(bool isOn) {
  // The callback does not say which toggle has changed, so all are searched for the one that is
  // on. Calls from a toggle going off are ignored.
  for (auto& selection : languageSelections)
    if (isOn && selection && selection->toggle && selection->toggle->IsOn()) useLanguage = selection->object->name;
}

void WGLanguageSelectPopup::OnClick_Confirm() {
  if (Localization* localization = Localization::Instance(); localization && !useLanguage.empty()) {
    // This comparison has to come before SetCurrentLanguage, after which both sides would be the
    // same. Confirming the language already in use leaves the mark as it was.
    if (useLanguage != Localization::CurrentLanguage()) Store::SetInt(SetLanguageFromOS::overrideKey, 1);
    localization->SetCurrentLanguage(useLanguage);
  }
  CloseWindow();
}

void WGLanguageSelectPopup::OnLocalize() {
  // Only the names are written anew; no flag is passed, so the signs stay.
  for (auto& selection : languageSelections)
    if (selection) selection->Setup(DisplayName(selection->object->name), languageSelections.size() == 1);
}

void WGLanguageSelectPopup::Describe(Members<WGLanguageSelectPopup>& m) {
  m.field("togglesParent", &WGLanguageSelectPopup::togglesParent)
      .field("flags", &WGLanguageSelectPopup::flags)
      .field("confirmGroup", &WGLanguageSelectPopup::confirmGroup)
      .field("confirmButton", &WGLanguageSelectPopup::confirmButton)
      .field("closeButton", &WGLanguageSelectPopup::closeButton)
      .handler("OnLocalize", &WGLanguageSelectPopup::OnLocalize);
}
REGISTER(WGLanguageSelectPopup, WGWindow);
