#include "social/accounts/RestoreProgressManager.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/records/JsonDictionary.h"
#include "engine/storage/Store.h"
#include "net/JsonApiRequester.h"
#include "net/ServerHandler.h"
#include "player/Player.h"
#include "player/PrefsSerializationManager.h"
#include "social/accounts/SignInWithApplePlugin.h"

namespace {
constexpr const char *progressionKey = "rpm_previous_progression", *reminderKey = "rpm_sign_in_reminder_shown";
constexpr int reminderLevel = 85;
const RequestOptions patient{.timeout = 20};

std::string Path(const char* what) { return "/api/imports/" + UrlEscape(App::Player().id) + "/" + what; }
}  // namespace

void RestoreProgressManager::InitMonoSingleton() {
  NotificationCenter::AddObserver(this, "OnServerResponded");
  Json kept;
  if (Json::Parse(Store::GetText(progressionKey), kept) && kept.IsObject()) {
    previousProgression = {.level = kept["level"].AsInt(1),
                           .coins = kept["coins"].AsDecimal(0),
                           .goldenCurrency = kept["goldenCurrency"].AsDecimal(0)};
    DateTime::Parse(kept["lastPlayed"].AsText(), previousProgression->lastPlayed);
  }
  UpdateLoginStatus();
}

bool RestoreProgressManager::HasPreviousProgression() { return Store::Has(progressionKey); }

void RestoreProgressManager::OnEmailLogin(const std::string& email) {
  App::ApiRequester().DoPost(Path("login"), Json::Object({{"email", email}}), {this, &RestoreProgressManager::OnReply},
                             patient);
}

void RestoreProgressManager::OnAppleLogin() {
  const SignInWithApplePlugin& apple = *SignInWithApplePlugin::Instance();
  auto onReply = [this, account = apple.Account()](const Json& reply) {
    if (reply["success"].AsBool()) {
      App::Player().Properties().appleUserId = account;
      App::Player().Properties().Save();
    }
    OnReply(reply);
  };
  Json request = Json::Object({{"apple_user_id", apple.Account()}, {"identity_token", apple.Proof()}});
  App::ApiRequester().DoPost(Path("login"), request, {this, onReply}, patient);
}

void RestoreProgressManager::ConfirmVerificationCode(const std::string& code) {
  App::ApiRequester().DoPut(Path("verification"), Json::Object({{"code", code}, {"email", App::Player().email}}),
                            {this, &RestoreProgressManager::OnReply}, patient);
}

Routine RestoreProgressManager::ConfirmImport(bool import) {
  co_await Until{[] { return ServerHandler::Instance()->BeginExchange(); }};
  // A minigame may have taken this manager away before the answer comes.
  ServerHandler* server = ServerHandler::Instance();
  JsonApiRequester::OnComplete tell(this, [this](const Json& reply) {
    // What the server refuses it no longer offers: the player has to sign in anew instead of choosing for ever.
    if (reply.IsObject() && !reply.Has("error_status") && !reply["success"].AsBool()) {
      SignOut();
      UpdateLoginStatus();
    }
    OnReply(reply);
  });
  JsonApiRequester::OnComplete onComplete(server, [=](const Json& reply) {
    server->EndExchange();
    // A choice of which the server hasn't heard is still to be made: it would keep nothing of this device's progress.
    if (!import && reply.IsObject() && !reply.Has("error_status")) Store::Delete(progressionKey);
    tell(reply);
  });
  App::ApiRequester().DoPut(Path("login"), Json::Object({{"import", import ? 1 : 0}}), onComplete, patient);
}

void RestoreProgressManager::LogoutRequest() {
  App::ApiRequester().DoDelete(Path("login"), {this, &RestoreProgressManager::OnReply});
}

// Once the server has done so: until then this device's progress is still the account's.
void RestoreProgressManager::SignOut() {
  Player& player = App::Player();
  player.email.clear();
  player.Properties().verifiedEmail = false;
  if (loginMethod == LoginMethod::Apple) SignInWithApplePlugin::Instance()->Logout();
  Store::Delete(progressionKey);
  player.SaveState();
}

void RestoreProgressManager::UpdateLoginStatus() {
  Player& player = App::Player();
  bool wasLoggedIn = IsLoggedIn(), verified = player.Properties().verifiedEmail;
  Log::Info(std::string("verifiedEmail: ") + (verified ? "True" : "False") +
            " Email: " + (player.email.empty() ? "" : "***") + " wasLoggedIn: " + (wasLoggedIn ? "True" : "False"));
  loginMethod = verified && !player.email.empty()     ? LoginMethod::Email
                : SignInWithApplePlugin::IsLoggedIn() ? LoginMethod::Apple
                                                      : LoginMethod::None;
  if (!wasLoggedIn || IsLoggedIn()) return;
  Log::Info("Sign out from leagues");
  NotificationCenter::PostNotification(this, "OnServerImportResponded");
}

void RestoreProgressManager::OnReply(const Json& reply) {
  if (!reply["success"].AsBool()) {
    Log::Warning("RestoreProgressManager: Login Error :" + reply.Write());
    // What isn't an answer comes from whoever owns the network.
    return onServerError.Run(!reply.IsObject() || reply.Has("error_status"));
  }
  if (reply["verified"].AsBool()) {
    App::Player().Properties().verifiedEmail = true;
    App::Player().Properties().Save();
    UpdateLoginStatus();
  }
  std::string status = reply["status"].AsText();
  if (status == "imported" && reply["user"].IsObject()) {
    ImportUser(reply);
    onImportResponded.Run(ServerResponse::ImportSuccess);
  } else if (status == "progression") {
    KeepProgression(reply["progression"]);
    onImportResponded.Run(ServerResponse::PreviousProgression);
  } else if (status == "email_confirmation") {
    onImportResponded.Run(ServerResponse::WaitingVerification);
  } else if (status == "logout" || status == "new_user") {
    if (status == "logout") SignOut();
    UpdateLoginStatus();
    onImportResponded.Run(status == "logout" ? ServerResponse::LogoutComplete : ServerResponse::LoginComplete);
  }
}

void RestoreProgressManager::KeepProgression(const Json& told) {
  JsonDictionary progression(told);
  previousProgression = {.lastPlayed = JsonDictionary::ConvertToUTC(progression.GetDecimal("last_played")),
                         .level = progression.GetInt("level", 1),
                         .coins = progression.GetDecimal("coins"),
                         .goldenCurrency = progression.GetDecimal("golden_currency")};
  Store::SetText(progressionKey, Json::Object({{"lastPlayed", previousProgression->lastPlayed.ToText(DateTime::iso)},
                                               {"level", previousProgression->level},
                                               {"coins", previousProgression->coins},
                                               {"goldenCurrency", previousProgression->goldenCurrency}})
                                     .Write());
  PrefsSerializationManager::SavePrefs();
}

void RestoreProgressManager::ImportUser(const Json& reply) {
  Store::Delete(progressionKey);
  Player& player = App::Player();
  player.Properties().imported = true;
  player.Properties().oldSupportId = player.support;
  ServerHandler::Instance()->UpdatedFromServer(reply, true);
  NotificationCenter::PostNotification(this, "OnServerImportResponded", {{"response", reply}});
}

bool RestoreProgressManager::ShouldShowReminder() const {
  return !IsLoggedIn() && App::Player().level >= reminderLevel && Store::GetInt(reminderKey) <= 0;
}

void RestoreProgressManager::MarkReminderShown() {
  Store::SetInt(reminderKey, 1);
  PrefsSerializationManager::SavePrefs();
}

void RestoreProgressManager::Describe(Members<RestoreProgressManager>& m) {
  m.handler("OnServerResponded", &RestoreProgressManager::OnServerResponded);
}

REGISTER(RestoreProgressManager, Component);
