#include "engine/input/Hands.h"
#include "engine/input/Keys.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Resources.h"
#include "tests/net/GameFixture.h"
#include "ui/windows/WGFlyoutManager.h"
#include "ui/windows/WGMessagePopup.h"
#include "ui/windows/WGWindowManager.h"

namespace {
// Finds out as it opens that it has nothing to show.
class HastyWindow : public WGWindow {
 public:
  static inline std::string closesIn;

 private:
  void Created() override {
    WGWindow::Created();
    onShown = [this] { CloseIn("onShown"); };
    CloseIn("Created");
  }
  void Enabled() override {
    WGWindow::Enabled();
    CloseIn("Enabled");
  }
  void CloseIn(const std::string& step) {
    if (step == closesIn) CloseWindow();
  }
};
REGISTER(HastyWindow, WGWindow);

class WindowsTest : public GameFixture {
 protected:
  void SetUp() override {
    Begin("");
    FakeServer::Frames(60);
  }

  static WindowQueue& Windows() { return *WGWindowManager::Instance(); }
  static MRFWindow* Open(const char* name) {
    Component* window = Windows().ShowPaneMonolith(name, false);
    return window ? window->object->Get<MRFWindow>() : nullptr;
  }
  static std::string Shown() { return Windows().CurrentWindow() ? Windows().CurrentWindow()->name : "none"; }
  static bool IsGameFree() {  // without anything above it, or soon so
    auto* layer = Windows().object->GetBelow<WGWindowBackgroundHandler>()->object->GetBelow<CanvasGroup>(true);
    return !layer->object->IsActive() || !layer->blocksTaps;
  }
  static void PressBack() {
    Hands::Key(Keys::Back);
    FakeServer::Frames(3);
  }

  static constexpr const char *first = "WGLanguageSelectPopup", *second = "WGExtraWordsInfoPopup",
                              *third = "WGGoldenPearsInfoPopup";
};

TEST_F(WindowsTest, ClosingTwiceClosesOnlyOne) {
  MRFWindow* window = Open(first);
  Open(second);
  Open(third);
  window->CloseWindow();
  window->CloseWindow();
  EXPECT_EQ(Shown(), second);
  FakeServer::Frames(30);  // it has left by now
  EXPECT_EQ(Shown(), second);
  EXPECT_EQ(Windows().GetActiveAndQueuedWindowCount(), 2);
}

TEST_F(WindowsTest, WindowsComeBackWhileTheyLeave) {
  Ref<MRFWindow> left = Open(first);
  left->Action_OnClose = [] { Open(first); };
  left->CloseWindow();
  MRFWindow* reopened = Open(first);
  EXPECT_NE(reopened, left.get());
  FakeServer::Frames(30);
  EXPECT_FALSE(left);
  EXPECT_EQ(Shown(), first);
  Open(second);
  reopened->CloseWindow();
  EXPECT_EQ(Shown(), second);
}

TEST_F(WindowsTest, DestroyedAndMissingWindowsHoldNobodyUp) {
  MRFWindow* window = Open(first);
  Open(second)->object->Destroy();
  EXPECT_EQ(Open("WGWindow"), nullptr);  // has no template, though others derive from it
  Open(third);
  window->CloseWindow();
  EXPECT_EQ(Shown(), third);
  Windows().CloseCurrentWindow();
  EXPECT_EQ(Shown(), "none");
  EXPECT_FALSE(Windows().HasQueuedWindows());
}

TEST_F(WindowsTest, AWindowThatClosesItselfAtOnceLeavesTheGameFree) {
  TestFolder folder;
  folder.Write("game/Quillora/Prefabs/Windows/Skeuomorphic/HastyWindow.json", R"({"HastyWindow": {}})");
  for (const char* looks : {R"({"HastyWindow": {}})", R"({"WindowTransitionTween": {}, "HastyWindow": {}})"}) {
    folder.Write("game/Quillora/Prefabs/Windows/Skeuomorphic/HastyWindow.json", looks);
    Resources::AddRoot(folder.path);
    Templates::Forget();
    for (const char* step : {"Created", "Enabled", "onShown"}) {
      HastyWindow::closesIn = step;
      Ref<MRFWindow> window = Open("HastyWindow");
      EXPECT_EQ(Shown(), "none") << step << looks;
      FakeServer::Frames(60);
      EXPECT_FALSE(window) << step << looks;
      EXPECT_TRUE(IsGameFree()) << step << looks;

      Open(first);
      Open("HastyWindow");
      Open(second);
      Windows().CloseCurrentWindow();
      EXPECT_EQ(Shown(), second) << step << looks;
      EXPECT_FALSE(IsGameFree());
      Windows().CloseCurrentWindow();
    }
  }
}

TEST_F(WindowsTest, AShownWindowThatIsDestroyedMakesWayForTheNext) {
  MRFWindow* window = Open(first);
  Open(second);
  window->object->Destroy();
  FakeServer::Frames(2);
  EXPECT_EQ(Shown(), second);
  Windows().CurrentWindow()->Destroy();
  FakeServer::Frames(30);
  EXPECT_EQ(Shown(), "none");
  EXPECT_TRUE(IsGameFree());
}

TEST_F(WindowsTest, NoMessageTakesAnothersPlace) {
  std::string answers;
  auto ask = [&](const std::string& name, bool next = false) {
    WGMessagePopup::Show({.text = name, .answers = {{"OK", [&answers, name] { return answers += name, true; }}}}, next);
  };
  ask("a");
  ask("b");
  Open(first);
  ask("c");
  ask("d", true);
  for (const char* expected : {"a", "ad", "adb"}) {
    EXPECT_EQ(Shown(), "WGMessagePopup");
    PressBack();
    EXPECT_EQ(answers, expected);
  }
  EXPECT_EQ(Shown(), first);
  PressBack();
  PressBack();
  EXPECT_EQ(answers, "adbc");
}

TEST_F(WindowsTest, ASceneThatEndsTakesItsWindowsAlong) {
  int errors = Log::ErrorCount();
  dynamic_cast<WGWindow*>(Open(first))->OpenInPlace(second);  // from where the way would lead back
  Scenes::Load("Game_Skeuomorphic");
  FakeServer::Frames(5);
  EXPECT_NE(Shown(), first);
  EXPECT_EQ(Log::ErrorCount(), errors);
}

TEST_F(WindowsTest, BackAnswersOnlyWhatIsSeen) {
  std::string answers;
  auto message = [&](const std::string& name) {
    return Message{.text = name, .answers = {{"OK", [&answers, name] { return answers += name, true; }}}};
  };
  Open(first);
  WGMessagePopup::Show(message("question"));
  PressBack();
  EXPECT_EQ(answers, "");
  EXPECT_EQ(Shown(), "WGMessagePopup");

  Message reward = message("reward");
  reward.collectAmount = 5;
  auto* window = Windows().CurrentWindow()->Get<WGMessagePopup>();
  window->SetupMessage(reward);  // the window asks something else now
  PressBack();
  EXPECT_EQ(answers, "");
  EXPECT_EQ(Shown(), "WGMessagePopup");
  window->SetupMessage(message("last"));
  PressBack();
  EXPECT_EQ(answers, "last");
  EXPECT_EQ(Shown(), "none");
}
}  // namespace
