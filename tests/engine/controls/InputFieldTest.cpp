/*
 * Types into a text field through simulated keys, text and composing, and checks its value, its
 * label and its reports. The fixture joins both callbacks in one string: a change adds the text
 * and a bar, the end of editing adds it in brackets. Told() hands that string over and empties it,
 * so a check covers only what came since the last one. The field takes typed text only while it is
 * edited, which a tap or Edit() begins.
 */
#include "engine/controls/InputField.h"

#include <SDL.h>

#include "engine/input/Input.h"
#include "engine/interface/Text.h"
#include "tests/engine/input/HandsFixture.h"

namespace {
class InputFieldTest : public HandsFixture {
 protected:
  void SetUp() override {
    HandsFixture::SetUp();
    field = Make(R"({"Canvas": {}, "children": [
      {"name": "field", "size": [600, 100], "Image": {},
       "InputField": {"label": "text", "placeholder": "hint", "limit": 8}, "children": [
         {"name": "view", "size": [500, 80], "children": [
           {"name": "text", "anchor": "fill", "Text": {"align": "left", "wrap": false}}]},
         {"name": "hint", "Text": {"text": "Your name"}}]}]})")
                ->GetBelow<InputField>();
    field->changed.Add([this](const std::string& text) { told += text + "|"; });
    field->ended.Add([this](const std::string& text) { told += "(" + text + ")"; });
  }
  static void Press(std::initializer_list<const char*> keys) {
    for (const char* key : keys) {
      Hands::Key(key);
      // Playing after each key lets it take effect before the next one is sent.
      Play();
    }
  }
  std::string Told() { return std::exchange(told, {}); }

  InputField* field = nullptr;
  std::string told;
};

TEST_F(InputFieldTest, ATapBeginsTypingAndEnterEndsIt) {
  Hands::Type("lost");
  Tap({540, 960});
  EXPECT_TRUE(field->IsEditing());
  Hands::Type("Añ");
  // Two pieces of text sent before one Play() still make two reports.
  Hands::Type("a");
  Play();
  EXPECT_FALSE(field->placeholder->IsActive());
  Press({"Backspace", "Left", "n"});  // the key itself types nothing: its text comes apart from it
  Hands::Type("<");
  Play();
  Press({"Return"});
  Hands::Type("late");
  Play();
  EXPECT_EQ(Told(), "Añ|Aña|Añ|A<ñ|(A<ñ)");
  EXPECT_EQ(*field->label->text, "A<ñ");
  // With rich text off, the "<" typed above is shown as it is and cannot begin markup.
  EXPECT_FALSE(field->label->rich);
}

TEST_F(InputFieldTest, KeysOfAnEditedTextReachNobodyElse) {
  Tap({540, 960});
  Hands::Key("Escape");
  Frames();
  EXPECT_FALSE(Keys::WasPressed(Keys::Back));
  // The release of the Escape that ended the editing must be kept back too; only the next Escape
  // arrives as Back.
  Frames();
  EXPECT_FALSE(Keys::WasReleased(Keys::Back));
  EXPECT_FALSE(field->IsEditing());
  Hands::Key("Escape");
  Frames(2);
  EXPECT_TRUE(Keys::WasReleased(Keys::Back));
}

TEST_F(InputFieldTest, RefusedCharactersAndThoseBeyondTheLimitStayOut) {
  field->SetValue("a\nb");
  EXPECT_EQ(Told(), "a b|");
  field->accepts = [](char32_t character) { return character != ' '; };
  // The line break turns into a space, as above, and the filter then refuses both spaces, which
  // leaves "abc".
  field->SetValue("a b\nc");
  Tap({540, 960});
  Press({"End"});
  // After "abc" five of the eight places are free: d to h go in, the refused spaces use up none,
  // and the rest is dropped, all in one report.
  Hands::Type("d e f g h i j k");
  Play();
  EXPECT_EQ(Told(), "abc|abcdefgh|");
  Tap({540, 300});  // elsewhere
  EXPECT_EQ(Told(), "(abcdefgh)");
}

TEST_F(InputFieldTest, WhatIsSelectedGivesWay) {
  field->SetValue("word");
  field->Edit();
  auto with = [](int modifier, const char* key) {
    // The modifier stays down while Press() plays the key and is let go only afterwards.
    Input::Add({InputEvent::Kind::KeyDown, {}, modifier});
    Press({key});
    Input::Add({InputEvent::Kind::KeyUp, {}, modifier});
    Play();
  };
  // Edit() puts the caret at the end, so this selects the "d", which the "k" then replaces.
  with(SDLK_LSHIFT, "Left");
  Hands::Type("k");
  Play();
  EXPECT_EQ(field->Value(), "work");
  with(SDLK_LCTRL, "A");
  // SDL's clipboard needs the video subsystem, and the dummy driver provides that without a
  // display.
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
  ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0);
  with(SDLK_LCTRL, "X");
  char* cut = SDL_GetClipboardText();
  EXPECT_STREQ(cut, "work");
  SDL_free(cut);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
  EXPECT_EQ(field->Value(), "");
  Press({"Backspace", "Delete"});
  EXPECT_EQ(field->Value(), "");
}

TEST_F(InputFieldTest, WhatIsComposedShowsButCountsOnlyWhenItIsDone) {
  auto compose = [](const char* text) {
    Input::Add({.kind = InputEvent::Kind::Composing, .text = text});
    Play();
  };
  field->SetValue("ab");
  field->Edit();
  Press({"Left"});
  Told();
  compose("n");
  // A composition replaces the one before it at the caret: "ni" takes the place of "n" and is not
  // added to it.
  compose("ni");
  EXPECT_EQ(*field->label->text, "anib");
  compose("");  // taken back
  EXPECT_EQ(*field->label->text, "ab");
  compose("ni");
  EXPECT_EQ(Told(), "");
  Hands::Type("你");
  Play();
  EXPECT_EQ(Told(), "a你b|");
  compose("x");
  // Ending the editing keeps an unfinished composition, reported first as a change and then as the
  // end.
  Tap({540, 300});  // elsewhere: as it stands there
  EXPECT_EQ(Told(), "a你xb|(a你xb)");
}

TEST_F(InputFieldTest, APasswordShowsDotsAndALongTextMovesAlong) {
  field->password = true;
  // A limit of 0 means none, or the hundred letters below would not fit.
  field->limit = 0;
  field->SetValue("ñandú");
  // Five characters but seven bytes in UTF-8: the dots count characters.
  EXPECT_EQ(*field->label->text, "•••••");
  field->password = false;
  field->SetValue(std::string(100, 'm'));
  field->Edit();
  SceneObject* view = field->label->object->Parent();
  // The caret stands at the end of the long text, so the content moves left by more than the
  // view's width of 500 to show it.
  EXPECT_LT(view->transform.ContentOffset().x, -500);
  Press({"Home"});
  EXPECT_EQ(view->transform.ContentOffset().x, 0);
}

TEST_F(InputFieldTest, SwitchedOffItStopsEditing) {
  field->Edit();
  field->object->SetActive(false);
  EXPECT_EQ(Told(), "()");
  EXPECT_EQ(Keys::Selected(), nullptr);
  field->Edit();
  EXPECT_FALSE(field->IsEditing());
}
}  // namespace
