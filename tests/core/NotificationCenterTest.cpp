/*
 * Registers small listener components with the notification center and compares the order in which
 * they hear a post. Handlers append to one shared string, so its text shows who was called, when
 * and how often. A listener can carry a reaction that changes the registrations or posts again
 * while a post is still being delivered. Frame::End after a test removes the listeners' objects,
 * and with them their registrations.
 */
#include "core/NotificationCenter.h"

#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/objects/SceneObject.h"

namespace {
std::string heard;

class Listener : public Component {
 public:
  std::function<void()> reaction;

  void OnNews(const Notification& news) {
    // Post sends no "text", in which case this adds nothing after the name.
    heard += object->name + news.Get<std::string>("text");
    // The reaction runs after the name is noted, so whatever a nested post writes comes behind it.
    if (reaction) reaction();
  }
  void OnMore() { heard += "+" + object->name; }

  static void Describe(Members<Listener>& m) {
    m.handler("OnNews", &Listener::OnNews).handler("OnMore", &Listener::OnMore);
  }
};
REGISTER(Listener, Component);

class NotificationCenterTest : public testing::Test {
 protected:
  void SetUp() override { heard.clear(); }
  void TearDown() override { Frame::End(); }

  static Listener* Add(const char* name) {
    Listener* listener = SceneObject::Create(name)->Add<Listener>();
    NotificationCenter::AddObserver(listener, "OnNews");
    return listener;
  }
  static std::string Post() {
    heard.clear();
    NotificationCenter::PostNotification(nullptr, "OnNews");
    return heard;
  }
};

TEST_F(NotificationCenterTest, EachObserverHearsOnceInTheOrderOfRegistration) {
  Listener* a = Add("a");
  Listener* b = Add("b");
  // A second registration under the same name neither doubles the call nor changes the place in
  // the order.
  NotificationCenter::AddObserver(a, "OnNews");
  NotificationCenter::AddObserver(a, "NobodyHandlesThis");
  NotificationCenter::PostNotification(b, "OnNews", {{"text", std::string("!")}});
  NotificationCenter::PostNotification(b, "NobodyHandlesThis");
  EXPECT_EQ(heard, "a!b!");
  // The object goes without RemoveObserver, and the next post must pass it over.
  a->object->DestroyNow();
  EXPECT_EQ(Post(), "b");
}

TEST_F(NotificationCenterTest, NobodyMissesAPostBecauseAnotherLeft) {
  Listener* a = Add("a");
  Add("b");
  Add("c")->object->DestroyNow();
  // While the post is under way, a leaves and d joins. The listener b is not skipped when the list
  // shifts, and d still hears this post.
  a->reaction = [&] {
    NotificationCenter::RemoveObserver(a, "OnNews");
    Add("d");
  };
  EXPECT_EQ(Post(), "abd");
  EXPECT_EQ(Post(), "bd");
}

TEST_F(NotificationCenterTest, WhoLeavesAndComesBackHearsOnce) {
  Listener* a = Add("a");
  Listener* b = Add("b");
  // With a and b alone, removing both empties the list, so b misses the running post although it
  // is back. Once c keeps the list alive, the order becomes c, a, b during a's reaction: c and b
  // follow, and a is not called twice.
  a->reaction = b->reaction = [&] {
    for (Listener* each : {a, b}) NotificationCenter::RemoveObserver(each, "OnNews");
    for (Listener* each : {a, b}) NotificationCenter::AddObserver(each, "OnNews");
  };
  EXPECT_EQ(Post(), "a");  // the list it was posted to has dissolved
  Add("c");
  EXPECT_EQ(Post(), "acb");
}

TEST_F(NotificationCenterTest, APostFromAHandlerComesFirst) {
  Listener* a = Add("a");
  Listener* b = Add("b");
  NotificationCenter::AddObserver(b, "OnMore");
  // The inner post is delivered in full before the outer one goes on to b, hence "+b" ahead of
  // "b".
  a->reaction = [&] { NotificationCenter::PostNotification(a, "OnMore"); };
  EXPECT_EQ(Post(), "a+bb");
}

TEST_F(NotificationCenterTest, ADelayedPostWaitsInGameTimeAndSurvivesAChangeOfScene) {
  NotificationCenter::PostNotificationDelayed(nullptr, "OnNews", {{"text", std::string("late")}}, 0.5f);
  Scenes::Load("NoSuchScene");
  Frame::Run(0.05f);
  Add("a");
  // Nine frames of 0.05 make 0.45 seconds, still short of the 0.5 asked for. Three more reach 0.6.
  for (int i = 0; i < 8; i++) Frame::Run(0.05f);
  EXPECT_EQ(heard, "");
  for (int i = 0; i < 3; i++) Frame::Run(0.05f);
  EXPECT_EQ(heard, "alate");
}
}  // namespace
