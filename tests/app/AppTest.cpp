#include <gtest/gtest.h>

#include <iostream>

#include "core/NotificationCenter.h"
#include "core/app/AppConfigs.h"
#include "core/app/WordApp.h"
#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/app/Options.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Store.h"
#include "levels/QLDataParser.h"
#include "player/Player.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
std::string told;

class Probe : public AppComponent {
 public:
  using AppComponent::AppComponent;
  bool RunInMainThread() const override { return true; }
  void InitializeOnMainThread() override { told += " main"; }
  void OnInitialServerUpdate() override { told += " initial"; }
  void OnServerUpdate() override { told += " update"; }
  void OnApplicationPause(bool pauseStatus) override { told += pauseStatus ? " pause" : " resume"; }
};

class ThreadProbe : public Probe {
 public:
  using Probe::Probe;
  bool RunInMainThread() const override { return false; }
  void OnStartApp() override { told += " thread:" + gameName; }
};

class TestApp : public WordApp {
  std::vector<MakeComponent> GameComponents() override { return {Make<Probe>, Make<ThreadProbe>, Make<Probe>}; }
};
REGISTER(TestApp, WordApp);

class Observer : public Component {
 public:
  void OnServerSync() { told += " sync"; }
  void OnDeferredReady() { told += " ready"; }
  static void Describe(Members<Observer>& m) {
    m.handler("OnServerSync", &Observer::OnServerSync).handler("OnDeferredReady", &Observer::OnDeferredReady);
  }

 private:
  void Created() override {
    NotificationCenter::AddObserver(this, "OnServerSync");
    NotificationCenter::AddObserver(this, "OnDeferredReady");
  }
};
REGISTER(Observer, Component);

class AppTest : public testing::Test {
 protected:
  void SetUp() override {
    told.clear();
    App::SetGame(WordGames::Quillora);
  }
  void TearDown() override { Frame::End(); }

  static SceneObject* Create() {
    Json json;
    Json::Parse(R"({"TestApp": {}, "AppConfigs": {"appConfig": {"gameName": "Test"}}})", json);
    static SceneObject* application = Templates::FromJson(json, "TestApp");
    return application->Instantiate();
  }
  static std::string Frames(int count) {
    told.clear();
    for (int i = 0; i < count; i++) Frame::Run(1 / 60.f);
    return told;
  }
};

TEST_F(AppTest, TheLoaderMakesTheApplicationOfTheTitleThatTheResourcesName) {
  SceneObject::Create("Loader")->Add(*ClassInfo::Find("AppLoader"));
  EXPECT_EQ(App::Game(), WordGames::Quillora);
  EXPECT_EQ(WordApp::GamePathName(), "Quillora");
  EXPECT_TRUE(App::Configuration().gameConfig.themesEnabled);
  Frames(1);
  EXPECT_FALSE(Objects::Find("Loader"));
  EXPECT_TRUE(Objects::Find("WordApp_Quillora"));
}

TEST_F(AppTest, TheFirstComponentStartsAtOnceAndTheNextFramesLater) {
  Create();
  EXPECT_EQ(Frames(1), " thread:Test main");
  EXPECT_EQ(Frames(1), "");
  EXPECT_EQ(Frames(1), " main");
}

TEST_F(AppTest, ReadinessIsToldOnceAndThenTheInterfaceMayBeUsed) {
  Create();
  SceneObject::Create("o")->Add<Observer>();
  int opened = 0;
  WordApp::deferredGameUIReadyEvent.Replace([&] { opened++; });
  Frames(1);
  EXPECT_EQ(Frames(38), " main");
  EXPECT_FALSE(WordApp::IsDeferredReady());
  EXPECT_EQ(Frames(1), " ready");
  EXPECT_TRUE(WordApp::IsDeferredReady());
  EXPECT_FALSE(WordApp::DeferredEventHasFired());
  EXPECT_EQ(Frames(60), "");
  EXPECT_TRUE(WordApp::DeferredEventHasFired());
  EXPECT_EQ(opened, 1);
  WordApp::deferredGameUIReadyEvent.Clear();
}

TEST_F(AppTest, ASecondApplicationRemovesItself) {
  SceneObject* first = Create();
  SceneObject* second = Create();
  EXPECT_TRUE(second->IsDoomed());
  EXPECT_FALSE(first->IsDoomed());
  Frames(1);
  EXPECT_EQ(Objects::All<App>().size(), 1);
}

TEST_F(AppTest, ComponentsHearTheServersFirstAnswerOtherwiseThanTheLaterOnes) {
  Create();
  SceneObject::Create("o")->Add<Observer>();
  Frames(1);
  for (const char* expected : {" sync initial initial initial", " sync update update update"}) {
    told.clear();
    NotificationCenter::PostNotification(nullptr, "OnServerResponded");
    EXPECT_EQ(told, expected);
  }
}

TEST_F(AppTest, APauseCountsOnlyAfterTheStart) {
  Create();
  auto pauseAndResume = [] {
    Application::SetPaused(true);
    Application::SetPaused(false);
  };
  pauseAndResume();
  EXPECT_EQ(told, "");
  Frames(1);
  told.clear();
  pauseAndResume();
  EXPECT_EQ(told, " pause pause pause resume resume resume");
  EXPECT_FALSE(App::Player().isNew);
}

TEST_F(AppTest, PausingAndQuittingLeaveNothingForAFrameThatMayNotCome) {
  TestFolder folder;
  Create();
  Frames(1);
  int value = 0;
  for (auto leave : {+[] { Application::SetPaused(true); }, +[] { Application::quitting.Run(); }}) {
    Store::Open(folder.path);
    Store::SetInt("value", ++value);
    leave();
    Store::Close();
    Store::Open(folder.path);
    EXPECT_EQ(Store::GetInt("value"), value);
    Store::Close();
  }
  Application::SetPaused(false);
}

TEST_F(AppTest, ALobbyThatOpensJustAfterTheReadySignalStillLoadsTheLevels) {
  Create();
  Frames(45);
  ASSERT_TRUE(WordApp::IsDeferredReady() && !WordApp::DeferredEventHasFired());
  EXPECT_FALSE(QLDataParser::InstanceExists());
  SceneObject::Create("Lobby")->Add(*ClassInfo::Find("WGLaunchSceneManager"));
  Frames(1);
  EXPECT_TRUE(QLDataParser::InstanceExists());
}

TEST_F(AppTest, SceneLoadsAreTimedFromTheSecondOneOn) {
  Create();
  Frames(1);
  for (size_t timed : {0, 1}) {
    App::StartSceneLoadingTimer();
    Scenes::Load("Bootstrap");
    Frames(1);
    EXPECT_EQ(App::GetLoadingTimes().size(), timed);
  }
}

TEST_F(AppTest, ATitleWithoutATemplateEndsTheProgram) {
  auto start = [] {
    Log::PrintWith([](std::string_view line) { std::cerr << line; });
    Options::current.title = "Brackenmoor";
    SceneObject::Create("Loader")->Add(*ClassInfo::Find("AppLoader"));
    if (Application::IsQuitting()) _exit(Application::ExitCode());
  };
  EXPECT_EXIT(start(), testing::ExitedWithCode(1), "Could not load WordApp_Brackenmoor");
}
}  // namespace
