/*
 * Takes progress from one device to another through sign-in, emailed code and import, and tells
 * refusals from lost connections. The manager reports through two static callbacks, which the
 * fixture collects in heard and errors. A real GameServer hands its mails to the fixture, so
 * SignIn can read the code from them. Other tests put a fake server in its place to control the
 * timing or the content of the answers.
 */
#include "core/app/App.h"
#include "net/ServerHandler.h"
#include "player/Player.h"
#include "server/GameServer.h"
#include "social/accounts/RestoreProgressManager.h"
#include "tests/net/GameFixture.h"

namespace {
class RestoreProgressTest : public GameFixture {
 protected:
  using Response = RestoreProgressManager::ServerResponse;

  RestoreProgressTest() {
    RestoreProgressManager::onImportResponded.Replace([this](Response response) { heard.push_back(response); });
    RestoreProgressManager::onServerError.Replace([this](bool transport) { errors += transport ? "offline " : "no "; });
  }
  // The callbacks are static and hold this fixture's address, so they must go before it does.
  ~RestoreProgressTest() override {
    RestoreProgressManager::onImportResponded.Clear();
    RestoreProgressManager::onServerError.Clear();
  }

  static RestoreProgressManager& Manager() { return *RestoreProgressManager::Instance(); }
  // What came of it.
  template <class Act>
  std::vector<Response> After(Act act) {
    heard.clear();
    act();
    FakeServer::Frames(5);
    return heard;
  }
  void SignIn(const char* email) {
    App::Player().email = email;
    EXPECT_EQ(After([&] { Manager().OnEmailLogin(email); }), std::vector{Response::WaitingVerification});
    // The code is the last five characters of the mail. What came of it stays in heard for the
    // caller.
    After([&] { Manager().ConfirmVerificationCode(mail.substr(mail.size() - 5)); });
  }

  std::vector<Response> heard;
  std::string errors, mail;
  // Declared last and so destroyed first, while the mail text it writes to still exists.
  GameServer server{{.folder = folder.path / "state", .mail = [this](const std::string& text) { mail = text; }}};
};

TEST_F(RestoreProgressTest, ProgressComesToAnEmptyDeviceByEmailAndCode) {
  Begin(server.Url(), "old");
  App::Player().level = 12;
  App::Player().AddCredits(345, "Test");
  Decimal coins = App::Player().Credits();
  SignIn("ann@example.com");
  // No earlier progress belongs to this address yet, so the login ends here without an offer.
  EXPECT_EQ(heard, std::vector{Response::LoginComplete});
  EXPECT_TRUE(Manager().IsLoggedIn());
  Scenes::Load("LaunchScene_Neon");  // sends what there is
  FakeServer::Frames(5);

  Begin(server.Url(), "new");
  EXPECT_EQ(App::Player().level, 1);
  SignIn("ann@example.com");
  EXPECT_EQ(heard, std::vector{Response::PreviousProgression});
  Begin(server.Url(), "new");  // the offer outlasts the program
  ASSERT_TRUE(RestoreProgressManager::HasPreviousProgression());
  EXPECT_TRUE(App::Player().Properties().verifiedEmail);
  EXPECT_EQ(Manager().PreviousProgression()->level, 12);
  EXPECT_EQ(After([] { Manager().ConfirmImport(true); }), std::vector{Response::ImportSuccess});
  EXPECT_EQ(App::Player().level, 12);
  EXPECT_EQ(App::Player().Credits(), coins);
  EXPECT_FALSE(RestoreProgressManager::HasPreviousProgression());

  // Logging out ends the login but leaves the imported progress on the device.
  EXPECT_EQ(After([] { Manager().LogoutRequest(); }), std::vector{Response::LogoutComplete});
  EXPECT_FALSE(Manager().IsLoggedIn());
  EXPECT_EQ(App::Player().level, 12);
}

TEST_F(RestoreProgressTest, AnOlderAnswerDoesNotBringBackTheProgressThatWasGivenUp) {
  FakeServer slow([](const httplib::Request& request, httplib::Response& response) {
    bool import = request.path.starts_with("/api/imports");
    // Only answers other than the import's are delayed. The flush is sent first, yet its reply
    // with level 15 can arrive after the import's level 12 and must not undo it.
    if (!import) std::this_thread::sleep_for(std::chrono::milliseconds(20));
    response.set_content(
        R"({"success": true, "status": "imported", "meta": {"versions": {}}, "user": {"id": "7", "level": )" +
            std::string(import ? "12" : "15") + "}}",
        "application/json");
  });
  Begin(slow.url);
  App::Player().level = 15;
  ServerHandler::Instance()->RequestDataFlush();  // as the window does when it opens
  Manager().ConfirmImport(true);
  // In the order in which the answers come, and a while longer.
  for (int frame = 0, rest = 50; rest > 0 && frame < 5000; frame++, rest -= !heard.empty()) {
    Frame::Run(1 / 60.f);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  EXPECT_EQ(heard, std::vector{Response::ImportSuccess});
  EXPECT_EQ(App::Player().level, 12);
}

TEST_F(RestoreProgressTest, RefusalsAndLostConnectionsAreToldApart) {
  Begin(server.Url());
  After([] { Manager().ConfirmVerificationCode("00000"); });
  EXPECT_EQ(errors, "no ");
  // Puts an offer on the device that the server knows nothing of. The refusal must also delete it,
  // or it would be made again and again.
  Store::SetText("rpm_previous_progression", "{}");  // the server offers nothing any more
  After([] { Manager().ConfirmImport(true); });
  EXPECT_EQ(errors, "no no ");
  EXPECT_FALSE(RestoreProgressManager::HasPreviousProgression());
  Begin("http://127.0.0.1:1");
  After([] { Manager().OnEmailLogin("ann@example.com"); });
  EXPECT_EQ(errors, "no no offline ");

  // The page on which a hotel's guests sign in is no refusal, nor does it say that the server doesn't know the player.
  int status = 200;
  FakeServer hotel([&](const httplib::Request&, httplib::Response& response) {
    response.status = status;
    response.set_content("<html>Welcome!</html>", "text/html");
  });
  Begin(hotel.url);
  After([] { Manager().ConfirmVerificationCode("00000"); });
  EXPECT_EQ(errors, "no no offline offline ");
  status = 403;
  After([] { ServerHandler::Instance()->RequestDataFlush(); });
  // A 403 whose body is a web page must not cost the player their id.
  EXPECT_EQ(App::Player().id, "1");
}

TEST_F(RestoreProgressTest, TheReminderComesOnceToWhoHasMuchToLose) {
  Begin("");
  App::Player().level = 84;
  // Level 84 is one short of the limit, and asking there must not use up the reminder.
  EXPECT_FALSE(Manager().ShouldShowReminder());
  App::Player().level = 85;
  EXPECT_TRUE(Manager().ShouldShowReminder());
}
}  // namespace
