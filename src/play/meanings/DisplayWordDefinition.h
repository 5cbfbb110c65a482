#pragma once

#include "engine/input/Pointer.h"
#include "engine/interface/Text.h"
#include "engine/values/Json.h"

// Says what a word means. This is a window that stays until it is tapped; the title's template may make it a flyout.
class DisplayWordDefinition : public Component, public PressHandler {
 public:
  virtual void OpenButLoad(const std::string& word);  // its definition is on the way
  virtual void Init(const Json& definition);
  void OnFailure();
  virtual void ShowFTUXMessage() {}  // that words can be tapped

  void OnPointerDown(const PointerEvent&) override { Dismiss(); }

  static void Describe(Members<DisplayWordDefinition>& m);

 protected:
  void Update() override;
  void Disabled() override;
  void Dismiss() { SetEnabled(false); }
  virtual void DisableMe();

 private:
  void Write(const std::string& kind, const std::string& definition);

  Ref<Text> wordText, wordTypeText, definitionText;
  bool loading = false;
  float loadingSeconds = 0;
};
