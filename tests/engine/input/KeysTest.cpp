/*
 * Follows key, selection and application signals from the simulated hands or the input queue to
 * what the game can ask for. An event takes effect when a frame runs, so the tests queue
 * something, run frames and then look. Pressed and released hold for a single frame, while held
 * lasts in between.
 */
#include "engine/input/Keys.h"

#include "engine/app/Application.h"
#include "engine/input/Input.h"
#include "tests/engine/input/HandsFixture.h"

namespace {
class KeysTest : public HandsFixture {};

TEST_F(KeysTest, AKeyIsPressedHeldAndReleasedInItsFrames) {
  Input::Add({InputEvent::Kind::KeyDown, {}, SDLK_AC_BACK});
  Frames();
  EXPECT_TRUE(Keys::IsHeld(Keys::Back) && Keys::WasPressed(Keys::Back) && !Keys::WasReleased(Keys::Back));
  Frames();
  EXPECT_TRUE(Keys::IsHeld(Keys::Back) && !Keys::WasPressed(Keys::Back));
  Input::Add({InputEvent::Kind::KeyUp, {}, SDLK_AC_BACK});
  Frames();
  EXPECT_TRUE(!Keys::IsHeld(Keys::Back) && Keys::WasReleased(Keys::Back));
  Frames();
  EXPECT_FALSE(Keys::WasReleased(Keys::Back));
}

TEST_F(KeysTest, KeysHaveNames) {
  // The named key goes down in one frame and up in the next, hence the release is seen after two.
  EXPECT_TRUE(Hands::Key("Escape"));
  Frames(2);
  EXPECT_TRUE(Keys::WasReleased(Keys::Back));
  EXPECT_FALSE(Hands::Key("Nonsense"));
}

TEST_F(KeysTest, APressSelectsWhatTakesKeysAndOtherwiseNothing) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "children": [
    {"name": "button", "size": [200, 200], "Image": {}, "Button": {}, "children": [
      {"name": "icon", "size": [100, 100], "Image": {}}]},
    {"name": "other", "at": [0, 500], "size": [200, 200], "Image": {}}]})");
  // The icon lies in front but takes no keys, so the selection climbs to the button around it. The
  // second tap, 500 units higher, hits a plain image and clears the selection.
  Tap({540, 960});
  EXPECT_EQ(Keys::Selected(), canvas->Find("button"));
  Tap({540, 1460});
  EXPECT_EQ(Keys::Selected(), nullptr);
  Keys::Select(canvas);
  EXPECT_EQ(Keys::Selected(), canvas);
}

TEST_F(KeysTest, PauseAndFocusAreSeparateSignals) {
  // Set before the callbacks are added, so that losing focus later is a real change and this call
  // is not recorded.
  Application::SetFocused(true);
  std::string told;
  Callback<bool> paused([&](bool on) { told += on ? "paused " : "resumed "; });
  Callback<bool> focused([&](bool on) { told += on ? "focus " : "lost "; });
  Application::paused.Add(paused);
  Application::focused.Add(focused);
  Hands::Focus(false);
  Hands::Pause(true);
  // A repeated pause is no change and must not be told twice.
  Hands::Pause(true);
  Hands::Pause(false);
  Hands::Focus(true);
  Play();
  // The callbacks write to a local string, so they are taken off before it goes out of scope.
  Application::paused.Remove(paused);
  Application::focused.Remove(focused);
  EXPECT_EQ(told, "lost paused resumed focus ");
}
}  // namespace
