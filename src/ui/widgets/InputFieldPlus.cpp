/*
 * Start gives the input field a test that it can put to a character, and Accepts answers it. The
 * permissions add up: one that fits is enough, and with all of them off only what stands in
 * additional passes.
 */
#include "engine/controls/InputField.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/Strings.h"

// Says which characters the input field beside it takes.
class InputFieldPlus : public Component {
 public:
  static void Describe(Members<InputFieldPlus>& m) {
    m.field("inputField", &InputFieldPlus::inputField)
        .field("letterOrDigit", &InputFieldPlus::letterOrDigit)
        .field("whiteSpace", &InputFieldPlus::whiteSpace)
        .field("punctuation", &InputFieldPlus::punctuation)
        .field("additional", &InputFieldPlus::additional);
  }

 private:
  void Start() override {
    if (!inputField) inputField = object->Get<InputField>();
    // Once this component is gone, the test lets everything through.
    if (inputField) inputField->accepts = [self = Ref(this)](char32_t c) { return !self || self->Accepts(c); };
  }

  bool Accepts(char32_t character) const {
    constexpr std::string_view marks = "!\"#%&'()*,-./:;?@[\\]_{}¡¿«»·‘’“”–—…";
    std::string text;
    Strings::Append(text, character);
    // A letter is what differs between upper and lower case, so signs of scripts without case need
    // to stand in additional.
    bool isLetter = Strings::Upper(text) != Strings::Lower(text);
    // Only the digits 0 to 9 count.
    bool isDigit = character >= '0' && character <= '9';
    return (letterOrDigit && (isLetter || isDigit)) || (whiteSpace && Strings::Trim(text).empty()) ||
           (punctuation && marks.find(text) != marks.npos) || additional.find(text) != additional.npos;
  }

  Ref<InputField> inputField;
  bool letterOrDigit = false, whiteSpace = false, punctuation = false;
  std::string additional;
};
REGISTER(InputFieldPlus, Component);
