/*
 * Edits one line of text, with caret and mark as positions counted in characters, not bytes. Keys
 * and typed text end up in Insert, Delete or MoveCaret; the first two work out a new text and the
 * caret's place in it, and Change stores it, redraws through Show and runs changed. Composed text
 * is only displayed until it is inserted. A Caret object, made at the first edit, draws the line
 * and the selection.
 */
#include "engine/controls/InputField.h"

#include "engine/interface/Text.h"
#include "engine/objects/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/values/Strings.h"

// The blinking line where typed text appears, and the shade behind selected text. It fills the label.
class Caret : public Graphic {
 public:
  Ref<InputField> field;

  void Draw(Painter& painter, const Matrix& toScreen, Color tint) override {
    if (!field || !field->label) return;
    const TextLayout& layout = field->label->Layout();
    Vec2 corner = transform().Rectangle().Min();
    int composed = int(Strings::Length(field->composing));
    Rect at = layout.Caret(field->caret + composed), mark = layout.Caret(field->mark);
    // A line without a height of its own takes it from the font size: 30 gives 36.
    float height = at.height > 0 ? at.height : field->label->size * 1.2f;
    if (composed > 0) {
      float from = layout.Caret(field->caret).x;
      painter.DrawRect(toScreen, {corner.x + from, corner.y + at.y, at.x - from, 3}, *color * tint);
    } else if (field->caret != field->mark)
      painter.DrawRect(toScreen, {corner.x + std::min(at.x, mark.x), corner.y + at.y, std::abs(at.x - mark.x), height},
                       (*color * tint).WithAlpha(0.25f));
    if (shown) painter.DrawRect(toScreen, {corner.x + at.x - 2, corner.y + at.y, 4, height}, *color * tint);
  }

  void Wake() {
    shown = true;
    since = Time::running;
  }

 protected:
  // On for the first half of each second since Wake, so the caret stays visible while the player
  // types.
  void Update() override { shown = std::fmod(Time::running - since, 1) < 0.5; }

 private:
  Shown<bool> shown = true;
  double since = Time::running;
};
REGISTER(Caret, Graphic);

void InputField::Enabled() {
  Selectable::Enabled();
  Show();
}

void InputField::Disabled() {
  End();
  Selectable::Disabled();
}

std::string InputField::Accepted(std::string_view text) const {
  std::string accepted;
  // Next moves the position on to the following character. Line breaks become spaces before
  // accepts is asked and other control characters fall away, so a, line break, b, tab gives "a b".
  for (size_t at = 0; at < text.size();) {
    char32_t character = Strings::Next(text, at);
    if (character == '\n') character = ' ';  // pasted lines stay apart
    if (character >= ' ' && character != 127 && (!accepts || accepts(character))) Strings::Append(accepted, character);
  }
  return accepted;
}

void InputField::SetValue(std::string text) {
  text = Accepted(text);
  // Cut after filtering, so refused characters use up none of the limit.
  if (limit > 0) text = Strings::Cut(text, 0, size_t(limit));
  caret = mark = int(Strings::Length(text));
  Change(std::move(text));
}

// Callers set caret and mark first, because Show splits the new value at the caret. An unchanged
// text is redrawn but not announced.
void InputField::Change(std::string text) {
  if (text == value) return Show();
  value = std::move(text);
  Show();
  changed.Run(value);
}

void InputField::Edit() {
  if (editing || !IsActiveAndEnabled() || !IsInteractable()) return;
  editing = true;
  Keys::Select(object);
  Keys::SetTyping(true);
  caret = mark = int(Strings::Length(value));
  Show();
}

void InputField::End() {
  if (!editing) return;
  // This must come before editing is cleared, or Insert would return at once. The copy is needed
  // because Insert empties composing before it reads its argument.
  if (!composing.empty()) Insert(std::string(composing));
  editing = false;
  Keys::SetTyping(false);
  if (Keys::Selected() == object) Keys::Select(nullptr);
  Show();
  ended.Run(value);
}

void InputField::OnPointerClick(const PointerEvent& event) {
  Edit();
  if (!editing || !label) return;
  const Transform& place = label->transform();
  MoveCaret(label->Layout().CaretAt(place.ToLocal(event.world) - place.Rectangle().Min()));
  // A tap drops the selection even with Shift held, where MoveCaret would leave the mark behind.
  mark = caret;
}

// What the player selected gives way as soon as something else is composed.
void InputField::OnComposing(const std::string& text) {
  if (!editing) return;
  // With a selection Delete replaces its arguments by the selected range, so it doesn't matter
  // what is passed here.
  if (!text.empty() && caret != mark) Delete(caret, caret);
  composing = Accepted(text);
  Show();
}

void InputField::Insert(std::string_view text) {
  if (!editing) return;
  composing.clear();
  std::string added = Accepted(text);
  int from = std::min(caret, mark), to = std::max(caret, mark);
  // The length left once the selection is gone. With "abcdef", positions 1 to 3 selected, a limit
  // of 6 and "xyz" typed, 4 characters stay, "xy" fits, and the result is "axydef" with the caret
  // at 3.
  int length = int(Strings::Length(value)) - (to - from);
  if (limit > 0) added = Strings::Cut(added, 0, size_t(std::max(0, limit - length)));
  std::string whole = Strings::Cut(value, 0, size_t(from)) + added + Strings::Cut(value, size_t(to));
  caret = mark = from + int(Strings::Length(added));
  Change(std::move(whole));
}

void InputField::Delete(int from, int to) {
  if (caret != mark) from = std::min(caret, mark), to = std::max(caret, mark);
  // Backspace at the start asks for -1 to 0 and so removes nothing.
  from = std::max(0, from);
  caret = mark = from;
  Change(Strings::Cut(value, 0, size_t(from)) + Strings::Cut(value, size_t(to)));
}

void InputField::MoveCaret(int to) {
  caret = std::clamp(to, 0, int(Strings::Length(value)));
  // With Shift held the mark stays where it was, which is how a selection grows.
  if (!Keys::IsHeld(SDLK_LSHIFT) && !Keys::IsHeld(SDLK_RSHIFT)) mark = caret;
  Show();
}

// While a text is edited the keys are its own; only those that change others stay visible to all.
bool InputField::OnKey(int key) {
  if (!editing) return false;
  bool command = Keys::IsHeld(SDLK_LCTRL) || Keys::IsHeld(SDLK_RCTRL);
  switch (key) {
    case SDLK_LSHIFT:
    case SDLK_RSHIFT:
    case SDLK_LCTRL:
    case SDLK_RCTRL:
      return false;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
      // Without a listener Enter ends the editing; with one, composed text is taken in first, so
      // that the listener finds the complete value.
      if (entered.Empty()) return End(), true;
      if (!composing.empty()) Insert(std::string(composing));
      return entered.Run(), true;
    case Keys::Back:
      return End(), true;
    case SDLK_LEFT:
      return MoveCaret(caret - 1), true;
    case SDLK_RIGHT:
      return MoveCaret(caret + 1), true;
    case SDLK_HOME:
      return MoveCaret(0), true;
    case SDLK_END:
      return MoveCaret(int(Strings::Length(value))), true;
    case SDLK_BACKSPACE:
      return Delete(caret - 1, caret), true;
    case SDLK_DELETE:
      return Delete(caret, caret + 1), true;
    case SDLK_a:
      if (command) mark = 0, caret = int(Strings::Length(value)), Show();
      return true;
    case SDLK_c:
    case SDLK_x:
      // A password is neither copied nor cut.
      if (!command || caret == mark || password) return true;
      Keys::Copy(Strings::Cut(value, size_t(std::min(caret, mark)), size_t(std::abs(caret - mark))));
      if (key == SDLK_x) Delete(caret, caret);
      return true;
  }
  return true;
}

void InputField::Show() {
  if (placeholder) placeholder->SetActive(value.empty() && composing.empty());
  if (!label) return;
  label->rich = false;
  std::string shown = Strings::Cut(value, 0, size_t(caret)) + composing + Strings::Cut(value, size_t(caret));
  // One dot for each character, so caret positions hold in the masked text too.
  label->text = password ? Strings::Join(std::vector<std::string>(Strings::Length(shown), "•"), "") : shown;
  if (editing && !caretObject) {
    caretObject = SceneObject::Create("Caret", label->object);
    caretObject->transform.SetAnchors({0, 0}, {1, 1});
    caretObject->Add<Caret>()->field = this;
    caretObject->Get<Caret>()->color = *label->color;
  }
  if (!caretObject) return;
  ShowCaretPlace();
  caretObject->SetActive(editing);
  caretObject->Get<Caret>()->Wake();
  Stage::changes++;  // the caret may have moved
}

// A text that is longer than the object around the label moves along in it.
void InputField::ShowCaretPlace() {
  SceneObject* view = label->object->Parent();
  if (!view || view == object) return;
  const TextLayout& layout = label->Layout();
  int place = caret + int(Strings::Length(composing));
  float width = view->transform.Size().x, x = layout.Caret(place).x, end = layout.Caret(layout.CharacterCount()).x;
  // Closes a gap on the right after text was deleted; the clamp below then keeps the caret in
  // view. With a view 200 wide, a text 300 wide and the caret at its end, the offset goes from 0
  // to -100; moving the caret to x = 50 makes it -50.
  float offset = std::max(view->transform.ContentOffset().x, std::min(0.f, width - end));
  view->transform.SetContentOffset({editing ? std::clamp(offset, -x, std::max(-x, width - x)) : 0, 0});
}

void InputField::Describe(Members<InputField>& m) {
  m.field("changed", &InputField::changed)
      .field("ended", &InputField::ended)
      .field("entered", &InputField::entered)
      .field("label", &InputField::label)
      .field("placeholder", &InputField::placeholder)
      .field("limit", &InputField::limit)
      .field("password", &InputField::password)
      .field("value", &InputField::value)
      .handler("SetValue", &InputField::SetValue)
      .handler("Edit", &InputField::Edit)
      .handler("End", &InputField::End);
}
REGISTER(InputField, Selectable);
