#pragma once

#include "core/DebugPage.h"
#include "core/singletons/MonoSingleton.h"
#include "engine/controls/Button.h"
#include "engine/controls/ScrollView.h"
#include "engine/interface/Text.h"

// The developers' panel over the lower part of the running game: a page of entries at a time. Closed, it keeps its
// place, and only its tab at the upper edge is left.
class DebugPanel : public MonoSingleton<DebugPanel> {
 public:
  static constexpr const char* tab = "DebugPanelButton";  // the tag of the button that opens it

  void Open(const std::string& page);
  void OpenFirst();  // the title's own page
  void Show();
  void Hide();
  void Toggle();

  // What a press, or the typed value, does. Works while the panel is closed, too. Gives what was told about it.
  std::string Use(const DebugEntry& entry, const std::string& value = {});
  static std::string FirstPage();
  static DebugPage::Content Read(const std::string& page);  // with what the panel itself adds

  static void Describe(Members<DebugPanel>& m);

 private:
  using Entries = std::vector<const DebugEntry*>;

  void InitMonoSingleton() override;
  void Update() override;
  void GoBack();
  void OpenPage(std::string page) { Open(page); }

  void Fill();
  void AddGroup(const Entries& group);
  void AddHeading(const std::string& text);
  void AddValue(const DebugEntry& entry, const Entries& steps);
  void AddSwitch(const DebugEntry& entry);
  void AddTyped(const DebugEntry& entry);
  void AddButtons(Entries& buttons);
  void AddButton(SceneObject* row, const DebugEntry& entry);
  SceneObject* AddRow(const Ref<SceneObject>& kind);
  void Follow(Text* text, std::function<std::string()> read);

  Ref<SceneObject> window, backButton, list;
  Ref<Text> heading;
  Ref<ScrollView> scroll;
  Ref<SceneObject> headingRow, valueRow, textRow, switchRow, typedRow, buttonsRow, button;  // one of each kind

  DebugPage::Content content;
  std::vector<std::function<void()>> refreshers;  // of the values in sight
};
