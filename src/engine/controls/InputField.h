#pragma once

#include "engine/controls/Selectable.h"

class Text;

// One line of text that the player types. A tap begins editing; Enter, the back key or a tap elsewhere ends it.
class InputField : public Selectable, public ClickHandler {
 public:
  CallbackList<std::string> changed;  // whoever has changed it
  CallbackList<std::string> ended;    // the player has finished
  CallbackList<> entered;             // Enter: whoever takes it up lets the player type on
  Ref<Text> label;                    // shows the text, in a style of its own
  Ref<SceneObject> placeholder;       // shown while there is none
  int limit = 0;                      // of characters; 0: none
  bool password = false;
  std::function<bool(char32_t)> accepts;  // refused characters never get in; none: all are welcome

  const std::string& Value() const { return value; }
  void SetValue(std::string text);
  bool IsEditing() const { return editing; }
  void Edit();
  void End();

  void OnPointerClick(const PointerEvent& event) override;
  void OnDeselected() override { End(); }
  bool OnKey(int key) override;
  void OnText(const std::string& text) override { Insert(text); }
  void OnComposing(const std::string& text) override;

  static void Describe(Members<InputField>& m);

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  friend class Caret;
  std::string Accepted(std::string_view text) const;
  void Insert(std::string_view text);
  void Delete(int from, int to);
  void MoveCaret(int to);
  void Change(std::string text);
  void Show();
  void ShowCaretPlace();

  std::string value;
  std::string composing;  // shown at the caret, and no part of the value yet
  bool editing = false;
  int caret = 0, mark = 0;  // what lies between them is selected
  Ref<SceneObject> caretObject;
};
