#include "services/reminders/WGNotificationLifecycle.h"

#include <algorithm>

#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/MetaGameBehavior.h"
#include "engine/app/Application.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Format.h"
#include "events/GameEventsManager.h"
#include "events/WordGameEventsController.h"
#include "player/Player.h"
#include "player/StorageManager.h"
#include "services/reminders/WGGenericNotificationsManager.h"
#include "ui/Localization.h"
#include "ui/unlocks/UnlockTask.h"

namespace {
constexpr int GIFT_SMALL = 120;  // coins, for those who have less
constexpr double hour = 3600;

struct Teaser {
  TaskPlace feature;
  Phrase text;
};
const Teaser teasers[] = {
    {TaskPlace::Alphabet, Phrase{"reminder_collections", "Keep playing! Letter collections unlock soon!"}},
    {TaskPlace::Events, Phrase{"reminder_events", "Keep playing to unlock special Events and earn BIG PRIZES!"}},
    {TaskPlace::Goals, Phrase{"reminder_goals", "Goals unlock soon. Keep going!"}},
    {TaskPlace::Leagues,
     Phrase{"reminder_leagues", "Leagues unlock soon! Keep playing to join your friends and compete!"}},
    {TaskPlace::Categories,
     Phrase{"reminder_categories", "Categories mode is almost unlocked! Find themed words and earn MORE COINS!"}}};

struct News {
  const char *event, *name;
  Phrase text;
};
const News news[] = {
    {"WildWordWeekend", "wild_wknd_pnl",
     Phrase{"reminder_weekend", "Wild Word Weekend is available. Beat levels to earn a big prize!"}},
    {"LevelChallenge", "level_ch_pnl",
     Phrase{"reminder_level_challenge", "A special Level Challenge event is now active!"}},
    {"WordHunt", "word_hnt_pnl",
     Phrase{"reminder_word_hunt", "The monthly Word Hunt event is now available! Come play!"}},
    {"LightningWords", "light_wrd_pnl",
     Phrase{"reminder_lightning", "The Lightning Words event is now active! Beat the timer to earn prizes!"}},
    {"PuzzleCollection", "puzzle_cl_pnl",
     Phrase{"reminder_puzzle", "The Puzzle Challenge is live! Find all the pieces to earn a big prize!"}},
    {"Leaderboard", "leadrbrd_pnl",
     Phrase{"reminder_leaderboard", "Leaderboards are active! Come compete to earn coins!"}},
    {"SuperStreak", "sup_stk_pnl", Phrase{"reminder_super_streak", "The Super Streak event is now live!"}},
    {"HotStreak", "hot_stk_pnl", Phrase{"reminder_hot_streak", "The Hot Streaks event is now live!"}},
    {"ExtraChapterRewards", "extra_chp_pnl",
     Phrase{"reminder_chapter_rewards",
            "Extra Chapter Rewards are now available! Earn DOUBLE the coins for every Chapter completed!"}}};

void SendNotification(const DateTime& when, const std::string& message, const std::string& name,
                      Json extraData = Json::Object(), NotificationType type = NotificationType::LIFECYCLE_COND) {
  extraData.Set("notification_type", name);
  LocalNotificationsPlugin::PostNotification(
      type, when, message, {.extraData = extraData, .priority = NotificationPriority::HIGH, .useTimeModifier = false});
}

// What opens next for a player of that level, unless that is still far away.
void FeatureNotification(int level, const DateTime& when) {
  const Teaser* next = nullptr;
  int opens = 2 * level + 1;
  for (const Teaser& teaser : teasers)
    if (int at = UnlockTask::LevelOf(teaser.feature).value_or(0); at > level && at < opens) next = &teaser, opens = at;
  if (next) SendNotification(when, next->text.Localized(), FormatText("feat_unlk{0}_pnl", next - teasers + 1));
}

// Only of those that this player can take part in.
void EventsNotification(const DateTime& when) {
  if (!WordGameEventsController::EventsEnabled()) return;
  DateTime time = when.ToUtc();
  auto shown = WordGameEventsController::Instance()->GetOrderedEventHandlers();
  for (auto& event : GameEventsManager::Instance()->GetGameEvents()) {
    auto known = std::ranges::find(news, event->type, &News::event);
    bool isShown = std::ranges::any_of(shown, [&](auto* handler) { return handler->IsOf(*event); });
    if (known != std::end(news) && isShown && event->timeStart <= time && time <= event->timeEnd)
      SendNotification(when, known->text.Localized(), known->name);
  }
}
}  // namespace

bool WGNotificationLifecycle::IsEnabled() {
  return App::Title().SupportsNotificationLifecycle() &&
         App::Player().createdAt.ToLocal().AddDays(2) > DateTimeCheat::Now();
}

void WGNotificationLifecycle::Created() {
  knobEnabled = App::Storage().GetKnobs().GetGameplayKnobs().GetBool("push_notification_lifecycle");
  localInstalledDate = App::Player().createdAt.ToLocal();
  Application::paused.Add(this, &WGNotificationLifecycle::OnPause);
  OnPause(false);  // the game may have been closed meanwhile
}

void WGNotificationLifecycle::OnPause(bool pause) {
  double totalDays = (DateTimeCheat::Now() - localInstalledDate).TotalDays();
  if (!knobEnabled || totalDays > 2) return;
  ScheduleDripNotification(pause, totalDays);
  ScheduleConditionalNotification(pause);
}

void WGNotificationLifecycle::ScheduleDripNotification(bool pause, double totalDays) {
  using enum NotificationType;
  if (totalDays > 1) return;
  LocalNotificationsPlugin::KillNotification(LIFECYCLE_DRIP);
  if (!pause) return;
  if (App::Player().lifetimePlays < 1)
    SendNotification(
        DeviceClock::LocalNow().AddSeconds(hour / 2),
        Localization::Localize("reminder_memory", "Welcome! QUICK FACT: Playing every day can improve your memory!"),
        "drip1_pnl", Json::Object(), LIFECYCLE_DRIP);
  // Who has come in the afternoon may still be here when that is over.
  if (DateTimeCheat::Now() < NoonOfNextDay())
    SendNotification(
        NoonOfNextDay(),
        Localization::Localize("reminder_harder", "Keep it up! Puzzles become more challenging at higher levels!"),
        "drip2_pnl", Json::Object(), LIFECYCLE_DRIP);
}

void WGNotificationLifecycle::ScheduleConditionalNotification(bool pause) {
  LocalNotificationsPlugin::KillNotification(NotificationType::LIFECYCLE_COND);
  if (!pause) return;
  DateTime now = DateTimeCheat::Now();
  if (App::Player().lifetimePlays < 1) ConditionalNotifications(1, now);
  if (now < NoonOfNextDay()) ConditionalNotifications(2, NoonOfNextDay());
}

void WGNotificationLifecycle::ConditionalNotifications(int day, const DateTime& when) {
  auto in = [&](double hours) { return when.AddSeconds(hours * hour); };
  bool isPoor = App::Player().Credits() < GIFT_SMALL;
  if (isPoor)
    SendNotification(
        in(2),
        FormatText(Localization::Localize("reminder_gift", "You’ve been gifted {0} Coins! Come back and PLAY!"),
                   GIFT_SMALL),
        "coins_sml_pnl", Json::Object({{"credits", GIFT_SMALL}}));
  FeatureNotification(App::Player().level, in(isPoor ? 4 : 2));
  EventsNotification(in(4));
  if (App::Title().HasDailyChallenge())
    SendNotification(in(6),
                     Localization::Localize("reminder_daily_challenge",
                                            "Looking for a bigger challenge? Take on the Daily Challenge twice a day "
                                            "to earn EXCLUSIVE PRIZES!"),
                     "daily_ch_pnl");
  if (day != 2) return;
  WGGenericNotificationsManager* answers = WGGenericNotificationsManager::Instance();
  if (answers && !answers->lastNextWord.empty())
    SendNotification(in(1),
                     Localization::Localize("reminder_hint_upper", "HERE'S A HINT") + " " +
                         WGGenericNotificationsManager::AnswerText(answers->lastNextWord),
                     "levelcomplete_answer", Json::Object({{"scene", 1}}));
  SendNotification(
      in(6), Localization::Localize("reminder_clubs", "Which one of your friends is playing? Join a Club to find out!"),
      "soc_pnl");
}

REGISTER(WGNotificationLifecycle, Component);
