/*
 * Checks invitations in both directions: sending them, handing in a code received and paying for
 * friends who joined. Answers are set by path, and OnServerSync sets off the questions to the
 * server, whose number is counted in asked. Where a test calls Begin a second time, it checks what
 * is remembered across runs.
 */
#include "core/NotificationCenter.h"
#include "device/Phone.h"
#include "social/invitations/WGInviteManager.h"
#include "tests/net/GameFixture.h"

namespace {
// The game server answers as a test wants.
class InvitesTest : public GameFixture {
 protected:
  // The message only starts the requests; the three frames give their answers time to come in.
  static void Synchronise() {
    NotificationCenter::PostNotification(nullptr, "OnServerSync");
    FakeServer::Frames(3);
  }

  std::map<std::string, std::string> answers;  // by path; a missing one is a broken connection
  std::map<std::string, int> asked;
  FakeServer server{[this](const httplib::Request& request, httplib::Response& response) {
    asked[request.path]++;
    auto answer = answers.find(request.path);
    // The cast gives both branches the type void, which set_content returns.
    answer == answers.end() ? void(response.status = 503) : response.set_content(answer->second, "application/json");
  }};
};

TEST_F(InvitesTest, AnInvitationThatWouldLeadNowhereIsNotSent) {
  // None of these yields a usable m_id: it is absent, a text, too large for 32 bits, or the
  // profile is no object at all. The caller must still hear that nothing was opened, or it would
  // wait for ever.
  for (const char* profile : {R"({"profile": {}, "invites": []})", R"({"profile": {"m_id": "seven"}})",
                              R"({"profile": {"m_id": 99999999999}})", R"({"profile": 7})", "[]"}) {
    answers["/api/word/profiles"] = profile;
    Begin(server.url);
    Synchronise();
    std::string told;
    WGInviteManager::Instance()->SendEmail({[&](bool opened) { told += opened ? "sent" : "none"; }});
    FakeServer::Frames(5);
    EXPECT_EQ(told, "none") << profile;
    EXPECT_FALSE(Phone::Shown());
    EXPECT_EQ(WGInviteManager::InvitesSend(), 0);
  }
}

TEST_F(InvitesTest, AWindowThatWasOpenedAnewSendsToo) {
  answers["/api/word/profiles"] = R"({"profile": {"m_id": 5}, "invites": []})";
  Begin(server.url);
  Synchronise();
  std::string told;
  // The second request comes before the first is answered and takes its place: only the newer
  // callback is called, and one invitation is counted.
  WGInviteManager::Instance()->SendEmail({[&](bool) { told += "closed"; }});
  WGInviteManager::Instance()->SendText({[&](bool opened) { told += opened ? "sent" : "none"; }});
  FakeServer::Frames(5);
  EXPECT_EQ(told, "sent");
  EXPECT_EQ(WGInviteManager::InvitesSend(), 1);
}

TEST_F(InvitesTest, OneQuestionASynchronisationIsEnough) {
  answers["/api/word/profiles"] = R"({"profile": {}})";
  Begin(server.url);
  WGInviteManager::SafeSaveAndSend("12");
  Synchronise();
  // Counted after a first round, so that questions from the start don't matter. The code "12" is
  // still waiting then, yet it must not cause a second question.
  int before = asked["/api/word/profiles"];
  Synchronise();
  EXPECT_EQ(asked["/api/word/profiles"], before + 1);
}

TEST_F(InvitesTest, OnlyARealAnswerSettlesThatNobodyHasInvitedThePlayer) {
  Begin(server.url);
  Synchronise();
  // The path has no answer yet and gives 503, which says nothing about invitations, so the
  // question stays open.
  EXPECT_FALSE(Store::Has("wfi_checkedInstall"));
  answers["/api/ambassador_queues"] = R"({"success": false})";
  Begin(server.url);
  Synchronise();
  EXPECT_TRUE(Store::Has("wfi_checkedInstall"));
  int before = asked["/api/ambassador_queues"];
  Begin(server.url);
  Synchronise();
  // A refusal in proper JSON has settled it, and the stored mark holds in the next run too.
  EXPECT_EQ(asked["/api/ambassador_queues"], before);
}

TEST_F(InvitesTest, ARefusedCodeIsToldOnceARun) {
  answers["/api/word/profiles"] = R"({"profile": {"m_id": 5}, "invites": []})";
  answers["/api/recruits"] = R"({"success": false})";
  Begin(server.url);
  WGInviteManager::SafeSaveAndSend("12");
  for (int i = 0; i < 3; i++) Synchronise();
  // Three synchronisations, one attempt. The code stays stored although it was refused.
  EXPECT_EQ(asked["/api/recruits"], 1);
  EXPECT_EQ(Store::GetText("wfi_amb_code"), "12");
  EXPECT_FALSE(WGInviteManager::IsInvited());
}

TEST_F(InvitesTest, FriendsOfAProgressFromAnotherDeviceAreNotPaidAgain) {
  answers["/api/word/profiles"] = R"({"profile": {"m_id": 5}, "invites": []})";
  Begin(server.url);
  WGInviteManager::Instance()->Greet();
  Synchronise();
  answers["/api/word/profiles"] = R"({"profile": {"m_id": 6}, "invites": [{"m_id": 8, "level": 12}]})";
  // Comes before the synchronisation that brings the other profile's friends, so that friend 8 is
  // noted as paid without a reward.
  NotificationCenter::PostNotification(nullptr, "OnServerImportResponded");
  Synchronise();
  EXPECT_EQ(Store::GetText("Coined_FriendIDs"), "8");
  EXPECT_EQ(WGInviteManager::reward.Amount(), 0);
  answers["/api/word/profiles"] =
      R"({"profile": {"m_id": 6}, "invites": [{"m_id": 8, "level": 12}, {"m_id": 9, "level": 12}]})";
  Begin(server.url);
  WGInviteManager::Instance()->Greet();
  Synchronise();
  // Friend 8 is already on the list, so the 240 are for friend 9 alone.
  EXPECT_EQ(WGInviteManager::reward.Amount(), 240);
}
}  // namespace
