#include "menus/lives/PlayerWithLives.h"

#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "engine/time/DeviceClock.h"
#include "net/ServerHandler.h"
#include "phone/LocalNotificationsPlugin.h"
#include "ui/Localization.h"

PlayerWithLives::PlayerWithLives(const LivesRules& rules)
    : given(rules), livesBalance(rules.most()), lastLifeTopupTime(DateTimeCheat::UtcNow()) {}

PlayerWithLives* PlayerWithLives::Instance() { return dynamic_cast<PlayerWithLives*>(&App::Player()); }

int PlayerWithLives::CreditLife(int amount, const std::string& source) {
  livesBalance = std::clamp(livesBalance + amount, 0, given.most());
  SoftSave();
  if (!source.empty()) TrackNonCoinReward(source, {}, "Lives", std::to_string(amount));
  if (ServerHandler::InstanceExists()) ServerHandler::Instance()->RequestDataFlush();
  return livesBalance;
}

// The first life lost starts the clock, which later ones leave alone.
int PlayerWithLives::DebitLife(int amount) {
  if (IsLivesMaxed()) lastLifeTopupTime = DateTimeCheat::UtcNow();
  CreditLife(-amount);
  SendLivesFullNotification();
  return livesBalance;
}

bool PlayerWithLives::RefreshPlayerLives() {
  if (IsLivesMaxed()) return false;
  DateTime now = DateTimeCheat::UtcNow();
  // Somebody has set the clock back. Without this no life would come until it is there again.
  if (lastLifeTopupTime > now) {
    lastLifeTopupTime = now;
    SoftSave();
  }
  double lives = std::floor((now - lastLifeTopupTime).TotalMinutes() / given.minutes());
  if (lives < 1) return false;
  lastLifeTopupTime = now;
  CreditLife(static_cast<int>(std::min<double>(lives, given.most())));
  return true;
}

TimeSpan PlayerWithLives::NextLifeIn() const {
  return std::max(lastLifeTopupTime.AddSeconds(given.minutes() * 60) - DateTimeCheat::UtcNow(), TimeSpan());
}

TimeSpan PlayerWithLives::LivesMaxTimeLeft() const {
  int missing = std::clamp(given.most() - livesBalance, 1, given.most());
  return std::max(lastLifeTopupTime.AddSeconds(given.minutes() * 60 * missing) - DeviceClock::UtcNow(), TimeSpan());
}

void PlayerWithLives::SendLivesFullNotification(std::optional<TimeSpan> timeFromNow) const {
  LocalNotificationsPlugin::KillNotification(NotificationType::LIVES_REMINDER);
  LocalNotificationsPlugin::PostNotification(
      NotificationType::LIVES_REMINDER, DeviceClock::UtcNow() + timeFromNow.value_or(LivesMaxTimeLeft()),
      Localization::Localize("reminder_lives_full", "Lives are full! Time to keep playing!"),
      {.extraData = Json::Object({{"notification_type", "livesfull"}})});
}

void PlayerWithLives::SetClock(std::string text) {
  Json time;
  if (Json::Parse(text, time)) DateTime::Parse(time.AsText(), lastLifeTopupTime);
}

void PlayerWithLives::LoadFromLocal() {
  livesBalance = 0;
  lastLifeTopupTime = {};
  Player::LoadFromLocal();
  livesBalance = std::clamp(livesBalance, 0, given.most());
  RefreshPlayerLives();
}

void PlayerWithLives::TrustServerData(const Json& serverData) {
  if (const Json& told = serverData["experience"]; !told.IsNull()) {
    if (int lives; Strings::Parse(told.ToText(), lives))
      livesBalance = std::clamp(lives, 0, given.most());
    else
      Log::Warning("refused the server's lives, which are no number");
  }
  Player::TrustServerData(serverData);
}
