/*
 * Starts the game through GameFixture and reads back, from the record kept by Analytics, what the
 * services were told. The tests cover the reasons given for a session's start and end, a service
 * that fails to start, settings that silence events, and the names the social network uses. Much
 * of this state is static, so SetUp and TearDown put it back, and Forget empties the record before
 * the part that counts.
 */
#include "tracking/TrackingComponent.h"

#include "core/app/App.h"
#include "device/AdjustPlugin.h"
#include "device/Analytics.h"
#include "device/Phone.h"
#include "engine/app/Application.h"
#include "engine/time/DeviceClock.h"
#include "tests/net/GameFixture.h"
#include "tracking/TrackerManager.h"
#include "tracking/services/FacebookTracker.h"

namespace {
class TrackingComponentTest : public GameFixture {
 protected:
  void SetUp() override {
    Options::current.data = folder.path;
    App::Tracker().SetReady(true);  // what other tests have left waiting is lost
    App::Tracker().SetReady(false);
    // This comes after the flush above, whose events would otherwise still stand in the record.
    Analytics::Forget();
  }
  void TearDown() override {
    GameFixture::TearDown();
    Options::current.data.clear();
    AppEvents::trouble.clear();
    AdjustPlugin::attribution = {};
  }
  // What analytics got last under that name.
  static Json Last(const std::string& event) {
    // Stays null if nothing matches, which the silencing test relies on; of several matches the
    // last one wins.
    Json last;
    for (auto& heard : Analytics::Heard())
      if (heard.service == "analytics" && heard.name == event) last = heard.properties;
    return last;
  }
};

TEST_F(TrackingComponentTest, TheStartOfAStayTellsWhatHasLedThePlayerHere) {
  Begin("");
  // A notification beats the link, and the link beats the referral. The value is the number after
  // the known word: networkbonus123 gives 123, and gameoftheweek2 wins over the networkbonus1
  // before it.
  struct {
    const char *link, *notification, *referral, *trigger, *value;
  } cases[] = {{"", "", "", "Organic", ""},
               {"Show_Hint", "", "networkbonus5", "Deeplink", "Show_Hint"},
               {"Show_Hint", "daily", "", "Push_Notification", "daily"},
               {"", "", "utm=networkbonus123", "MoreGames", "123"},
               {"", "", "networkbonus1gameoftheweek2", "GameOfTheWeek", "2"},
               {"", "", "friend", "Organic", ""}};
  for (auto& each : cases) {
    Phone::Remember("referral", each.referral);
    TrackingComponent::TrackLogin(each.link, each.notification);
    EXPECT_EQ(Last("Start Session")["login_trigger"], each.trigger);
    EXPECT_EQ(Last("Start Session")["login_trigger_value"], each.value);
  }
}

TEST_F(TrackingComponentTest, WhoSendsThePlayerOutIsKnownOnReturn) {
  using Intent = TrackingComponent::AppPauseIntent;
  Begin("");
  TrackingComponent::SetCurrentIntent(Intent::Ads);
  // The intent is spent by one pause: the first End Session tells Ads, the second None, and
  // LastIntent follows the pause just ended.
  for (auto [told, last] : {std::pair("Ads", Intent::Ads), std::pair("None", Intent::None)}) {
    Application::SetPaused(true);
    Application::SetPaused(false);
    EXPECT_EQ(Last("End Session")["Intent"], told);
    EXPECT_EQ(TrackingComponent::LastIntent(), last);
  }
}

TEST_F(TrackingComponentTest, AServiceThatCannotStartDoesNotEndTheGame) {
  AppEvents::trouble = "missing";
  Phone::Remember("attribution", Json::Object({{"campaign", "spring"}}));
  Begin("");
  Analytics::Forget();
  App::Tracker().Track("hint_used");
  EXPECT_FALSE(Application::IsQuitting());
  EXPECT_EQ(AdjustPlugin::attribution.campaign, "spring");
  ASSERT_EQ(Analytics::Heard().size(), 1);
  EXPECT_EQ(Analytics::Heard().back().service, "attribution");
}

TEST_F(TrackingComponentTest, AnalyticsCanBeSilencedEventByEvent) {
  Begin("");
  Analytics::Forget();
  // An event's key is its name in small letters with underscores: Level Complete is
  // level_complete. Level End has no key and still goes out.
  Store::SetText("amplitude", R"({"enabled": "true", "level_complete": "false"})");
  App::Tracker().Track("Level Complete");
  App::Tracker().Track("Level End");
  EXPECT_TRUE(Last("Level Complete").IsNull());
  EXPECT_FALSE(Last("Level End").IsNull());
  // The new text counts at once, without another start, and enabled set to false stops even an
  // event without a key.
  Store::SetText("amplitude", R"({"enabled": "false"})");
  Analytics::Forget();
  App::Tracker().Track("Level End");
  EXPECT_TRUE(Last("Level End").IsNull());
}

TEST_F(TrackingComponentTest, TheSocialNetworkHasNamesOfItsOwn) {
  Begin("");
  FacebookTracker network;
  for (const char* event : {"Current Level", "Purchase Intent", "Level Up"}) network.AddEvent(event);
  App::Tracker().AddTracker(&network);
  Analytics::Forget();
  App::Tracker().Track("Current Level", Json::Object({{"Level", 5}}));
  App::Tracker().Track("Purchase Intent", Json::Object({{"coins", "7"}}));
  App::Tracker().TrackCharge(Decimal(4.99), Json::Object({{"Purchase_Info", Json::Object({{"product_id", "pouch"}})}}));
  std::string heard;
  for (auto& event : Analytics::Heard())
    if (event.service == "social") heard += event.name + event.properties.Write() + "\n";
  // Level is repeated as fb_level, and the first event gains level and coins, but coins given with
  // an event stay as they are, here 7. The charge takes its package name from the nested
  // product_id.
  EXPECT_EQ(heard, R"(fb_mobile_level_achieved{"Level":5,"fb_level":5,"level":"1","coins":"500"})"
                   "\n"
                   R"(fb_mobile_initiated_checkout{"coins":"7","level":"1"})"
                   "\n"
                   R"(purchase{"packagename":"pouch","amount":4.99,"currency":"USD"})"
                   "\n");
}
}  // namespace
