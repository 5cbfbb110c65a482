#include "services/reminders/WGGenericNotificationsManager.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/MetaGameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/storage/Stored.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Format.h"
#include "levels/LevelScene.h"
#include "play/MainController.h"
#include "play/PlayingLevel.h"
#include "play/board/WordRegion.h"
#include "player/StorageManager.h"
#include "services/reminders/WGNotificationLifecycle.h"
#include "ui/Localization.h"

using enum NotificationType;

namespace {
constexpr Stored<bool, EncryptedStore> welcomeHintSent{"1_hour_engagement_notif"};
constexpr const char* answerTimeKey = "last_level_answer_time";

struct Kind {
  NotificationType type;
  const char *name, *knob;
  bool usual;  // until the game server has told
};
constexpr Kind kinds[] = {{FREE_HINT_48, "FREE_HINT_48", "free_hint_48_enable", false},
                          {FREE_HINT_1, "FREE_HINT_1", "free_hint_1_enable", false},
                          {BONUS_CREDITS, "BONUS_CREDITS", "daily_bonus_enable", true},
                          {POST_AD, "POST_AD", "post_ad_enable", true},
                          {LEVEL_ANSWER, "LEVEL_ANSWER", "level_answer_enabled", true},
                          {DC_REMINDER_M, "DC_REMINDER_M", "dc_morning_reminder_enable", true},
                          {DC_REMINDER_E, "DC_REMINDER_E", "dc_evening_reminder_enable", true}};

DateTime In(double minutes, bool force) { return DateTimeCheat::Now().AddSeconds(force ? 8 : minutes * 60); }

// The next time that the clock shows so many minutes after midnight.
DateTime NextAt(int minutes) {
  DateTime time = DateTimeCheat::Today().AddSeconds(minutes * 60);
  return DateTimeCheat::Now() < time ? time : time.AddDays(1);
}

NotificationOptions Daily(bool force, std::string title, const char* name) {
  return {.title = std::move(title),
          .extraData = Json::Object({{"daily_challenge", 1}, {"notification_type", name}}),
          .interval = force ? NotificationInterval::NO_INTERVAL : NotificationInterval::DAILY};
}
}  // namespace

void WGGenericNotificationsManager::InitMonoSingleton() {
  for (const Kind& kind : kinds) enabled[kind.type] = kind.usual;
  LevelScene::completed.Add({this, [] {
                               if (!LevelScene::isDaily) Cancel(NotificationType::LEVEL_ANSWER);
                             }});
  SceneDictator::Instance()->onSceneLoaded.Add(this, &WGGenericNotificationsManager::OnSceneLoaded);
  urlDailyBonusImg = App::Title().NotifImgUrlDailyBonus();
  urlPostAdImg = App::Title().NotifImgUrlPostAd();
  NotificationCenter::AddObserver(this, "OnServerSync");
}

void WGGenericNotificationsManager::OnSceneLoaded(SceneType type) {
  MainController* level = type == SceneType::Game && !LevelScene::isDaily ? MainController::Instance() : nullptr;
  if (!level) return;
  auto tellNextWord = [] { SendLevelAnwserNotification(WordRegion::Instance()->GetFirstIncompleteWord(), false); };
  level->onBegun.Add({this, tellNextWord});
  level->onBegun.Add({this, [] { SendEngagementNotifications(false); }});
  WordRegion::Instance()->onWordFound.Add({this, tellNextWord});
  WordRegion::Instance()->onWordHinted.Add({this, [=](const std::string&, bool) { tellNextWord(); }});
}

void WGGenericNotificationsManager::OnServerSync() {
  ReadFromKnobs();
  if (WGNotificationLifecycle::IsEnabled() && !object->Get<WGNotificationLifecycle>())
    object->Add<WGNotificationLifecycle>();
}

// Once a run. A switch that the server leaves out is off.
void WGGenericNotificationsManager::ReadFromKnobs() {
  Json told = App::Storage().GetKnobs().GetGenericNotifications()["quillora_notifications"];
  if (!told.IsObject()) return;
  JsonDictionary knobs(told);
  for (const Kind& kind : kinds) {
    enabled[kind.type] = knobs.GetBool(kind.knob);
    if (enabled[kind.type]) continue;
    Log::Info(std::string("WG Notifications-- cancel disabled: ") + kind.name);
    Cancel(kind.type);
  }
  hint1Hours = knobs.GetInt("engagement_1", hint1Hours);
  hint2Hours = knobs.GetInt("engagement_2", hint2Hours);
  levelAnswerHours = knobs.GetInt("level_answer_hours", levelAnswerHours);
  urlEngagementImg = knobs.GetString("engagement_image", urlEngagementImg);
  urlEngagementBase = knobs.GetString("level_image_url", urlEngagementBase);
  urlDailyBonusImg = knobs.GetString("daily_bonus_image", urlDailyBonusImg);
  urlPostAdImg = knobs.GetString("post_ad_image", urlPostAdImg);
  NotificationCenter::RemoveObserver(this, "OnServerSync");
}

bool WGGenericNotificationsManager::IsDue(NotificationType type, bool force) {
  return Instance() && (force || Instance()->enabled[type]);
}

void WGGenericNotificationsManager::SendEngagementNotifications(bool force) {
  WGGenericNotificationsManager* settings = Instance();
  if (IsDue(FREE_HINT_48, force)) {
    const std::string& folder = settings->urlEngagementBase;
    LocalNotificationsPlugin::PostNotification(
        FREE_HINT_48, In(settings->hint2Hours * 60, force),
        Localization::Localize("reminder_free_hint", "Almost there! Here’s a FREE Hint to keep you going!"),
        {.extraData = Json::Object({{"scene", 1}, {"hint", 1}, {"notification_type", "free_hint_reengage"}}),
         .imageUrl = folder.empty() ? "" : folder + std::to_string(App::Title().PlayerLevel()) + ".png"});
  }
  if (!IsDue(FREE_HINT_1, force) || (welcomeHintSent && !force)) return;
  LocalNotificationsPlugin::PostNotification(
      FREE_HINT_1, In(settings->hint1Hours * 60, force), Localization::Localize("reminder_good_luck", "Good luck!"),
      {.title = Localization::Localize("reminder_welcome_hint", "Free Welcome Hint to help you get started"),
       .extraData = Json::Object({{"scene", 1}, {"hint", 1}, {"notification_type", "free_hint_first"}}),
       .imageUrl = settings->urlEngagementImg});
  welcomeHintSent = true;
}

void WGGenericNotificationsManager::SendPostAdNotification(bool force) {
  if (!IsDue(POST_AD, force)) return;
  LocalNotificationsPlugin::PostNotification(
      POST_AD, In(5, force), Localization::Localize("reminder_finish_level", "Come back to finish the level!"),
      {.title = Localization::Localize("reminder_almost_there_upper", "YOU'RE ALMOST THERE"),
       .extraData = Json::Object({{"scene", 1}, {"notification_type", "postad"}}),
       .imageUrl = Instance()->urlPostAdImg,
       .priority = NotificationPriority::HIGH,
       .useTimeModifier = false});
}

void WGGenericNotificationsManager::SendDailyBonusNotification(bool force) {
  if (!IsDue(BONUS_CREDITS, force)) return;
  int hours = App::GetGameEcon().dailyBonusHours;
  LocalNotificationsPlugin::PostNotification(
      BONUS_CREDITS, force ? In(0, true) : DeviceClock::UtcNow().AddSeconds(hours * 3600),
      Localization::Localize("reminder_daily_bonus", "Your Free Coins are ready to be collected! Log in now!"),
      {.title = Localization::Localize("reminder_daily_bonus_upper", "DAILY BONUS IS READY"),
       .extraData = Json::Object({{"notification_type", "daily_reward"}}),
       .imageUrl = Instance()->urlDailyBonusImg});
}

// While one waits each new word takes its place. Once it has come there is none for a day.
void WGGenericNotificationsManager::SendLevelAnwserNotification(const std::string& nextWord, bool force) {
  if (!Instance() || PlayingLevel::InCategoryPack()) return;  // it leads into the player's own level
  Instance()->lastNextWord = nextWord;
  if (!IsDue(LEVEL_ANSWER, false) || nextWord.empty()) return;
  DateTime last, now = DateTimeCheat::Now();
  DateTime::Parse(Store::GetText(answerTimeKey), last);
  if (now > last && now < last.AddDays(1)) return Log::Info("There was a levelcomplete_answer reminder today.");
  DateTime when = In(Instance()->levelAnswerHours * 60, force);
  Store::SetText(answerTimeKey, when.ToText());
  LocalNotificationsPlugin::PostNotification(
      LEVEL_ANSWER, when, AnswerText(nextWord),
      {.title = Localization::Localize("reminder_hint_upper", "HERE'S A HINT"),
       .extraData = Json::Object({{"scene", 1}, {"notification_type", "levelcomplete_answer"}}),
       .priority = NotificationPriority::HIGH,
       .useTimeModifier = false});
}

std::string WGGenericNotificationsManager::AnswerText(const std::string& word) {
  return FormatText(Localization::Localize("reminder_answer", "Clear level {0}, the answer is {1}!"),
                    App::Title().PlayerLevel(), word);
}

void WGGenericNotificationsManager::SendDailyChallengeMorningReminder(int hour, bool force) {
  if (!IsDue(DC_REMINDER_M, force)) return;
  LocalNotificationsPlugin::PostNotification(
      DC_REMINDER_M, force ? In(0, true) : NextAt(hour * 60 - 10),
      Localization::Localize("reminder_morning", "Hurry, the Morning Challenge ends soon!"),
      Daily(force, Localization::Localize("reminder_morning_upper", "MORNING CHALLENGE ENDING"), "AMChallenge_ending"));
}

void WGGenericNotificationsManager::SendDailyChallengeEveningReminder(int hour, bool force) {
  if (!IsDue(DC_REMINDER_E, force)) return;
  CancelDailyChallengeEveningNotification();
  LocalNotificationsPlugin::PostNotification(
      DC_REMINDER_E, force ? In(0, true) : NextAt(hour * 60),
      Localization::Localize("reminder_evening", "The Evening Challenge is wrapping up soon!"),
      Daily(force, Localization::Localize("reminder_evening_upper", "EVENING CHALLENGE ENDING"), "PMChallenge_ending"));
}

void WGGenericNotificationsManager::Describe(Members<WGGenericNotificationsManager>& m) {
  m.handler("OnServerSync", &WGGenericNotificationsManager::OnServerSync);
}
REGISTER(WGGenericNotificationsManager, Component);
