#include "core/app/App.h"
#include "device/Adverts.h"
#include "device/Phone.h"
#include "device/Reminders.h"
#include "engine/app/Application.h"
#include "engine/interface/Canvas.h"
#include "engine/objects/Templates.h"
#include "player/Player.h"
#include "services/adverts/AdsUIController.h"
#include "services/adverts/WGRewardedVideoUI.h"
#include "tests/net/GameFixture.h"
#include "tracking/TrackingComponent.h"

namespace {
using Intent = TrackingComponent::AppPauseIntent;

class AdvertServiceTest : public GameFixture {
 protected:
  void SetUp() override {
    Options::current.data = folder.path;
    Begin("http://127.0.0.1:1");  // a network, but nobody who answers
    App::Player().level = 30;
    Pass(0.1f);
  }
  void TearDown() override {
    Adverts::answer = Adverts::Answer::Good;
    GameFixture::TearDown();
    Options::current.data.clear();
  }
  // In the lobby there are only videos.
  bool Watch(bool adCapExempt = false) {
    return AdsUIController::ShowIncentivizedVideo(HeyZapAdTag::rewarded_popup_db, adCapExempt,
                                                  Callback<>([this] { watched++; }));
  }
  void End(const char* choice) {
    Pass(0.1f);
    Phone::Choose(choice);
    Pass(0.1f);
  }
  int watched = 0;
};

TEST_F(AdvertServiceTest, OnlyWhoeverAskedForAVideoHearsOfItsReward) {
  ASSERT_TRUE(Watch());
  EXPECT_EQ(TrackingComponent::CurrentIntent(), Intent::Ads);
  End("close");
  EXPECT_EQ(watched, 0);
  int others = 0;
  ASSERT_TRUE(AdsUIController::ShowIncentivizedVideo(HeyZapAdTag::unknown, false, Callback<>([&] { others++; })));
  End("finish");
  EXPECT_EQ(watched, 0);
  EXPECT_EQ(others, 1);
  ASSERT_TRUE(Watch());
  End("finish");
  EXPECT_EQ(watched, 1);
  EXPECT_EQ(App::Player().Properties().incentivisedVideosWatched, 2);
}

TEST_F(AdvertServiceTest, AnAdvertThatCannotBeShownLeavesEverythingAsItWas) {
  Adverts::answer = Adverts::Answer::CannotDisplay;
  EXPECT_FALSE(Watch());
  EXPECT_EQ(TrackingComponent::LastIntent(), Intent::None);
  EXPECT_TRUE(Reminders::Waiting().empty());
  Adverts::answer = Adverts::Answer::Good;
  Pass(0.1f);
  EXPECT_TRUE(Watch());
  End("close");
}

TEST_F(AdvertServiceTest, WhatCannotBeLoadedIsAskedForAgainMoreAndMoreSeldom) {
  Adverts::answer = Adverts::Answer::NothingLoaded;
  ASSERT_TRUE(Watch());
  End("close");
  EXPECT_FALSE(AdsUIController::CanShowIncentivizedVideo());
  Pass(7);  // after 2 and 4 seconds
  Adverts::answer = Adverts::Answer::Good;
  Pass(5);
  EXPECT_FALSE(AdsUIController::CanShowIncentivizedVideo());
  Pass(3);
  EXPECT_TRUE(AdsUIController::CanShowIncentivizedVideo());
}

TEST_F(AdvertServiceTest, FreeCoinsCanBeAPartOfAnotherWindow) {
  SceneObject* canvas = SceneObject::Create("Window");
  canvas->Add<Canvas>();
  auto* panel = Templates::Load("ui/adverts/RewardedVideo")->Instantiate(canvas)->Get<WGRewardedVideoUI>();
  int completed = 0;
  panel->completeCallback = [&] { completed++; };
  Decimal before = App::Player().Credits();
  auto press = [&](const char* button) { panel->object->Find(button)->Get<Button>()->clicked.Run(); };
  Pass(0.1f);
  panel->object->Find("Offer/WatchButton")->Get<PaneNetworkedButton>()->onConnectionClick(true);
  End("finish");
  EXPECT_EQ(App::Player().Credits(), before);
  press("Thanks/CollectButton");
  EXPECT_EQ(App::Player().Credits(), before + 25);
  Pass(4);
  EXPECT_EQ(completed, 1);
}
}  // namespace
