#include "services/reminders/WGRecaptureNotifications.h"

#include <algorithm>

#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/MetaGameBehavior.h"
#include "engine/storage/Store.h"
#include "engine/values/Random.h"
#include "play/QLRChapterManager.h"
#include "player/Player.h"

using enum WGRecaptureNotifications::RecaptureType;

const std::vector<WGRecaptureNotifications::Recapture> WGRecaptureNotifications::recaptureNotifications = {
    {Phrase{"recapture_bonus_upper", "DAILY BONUS HERE!"}, Phrase{"recapture_bonus", "Get your free bonus now!"},
     "recapture_daily_bonus", "default"},
    {Phrase{"recapture_challenge_upper", "DAILY CHALLENGE"},
     Phrase{"recapture_challenge", "The Daily Challenge is waiting for you!"}, "recapture_daily_challenge",
     "challenge"},
    {Phrase{"recapture_iq_upper", "TRAIN YOUR BRAIN"}, Phrase{"recapture_iq", "Return and raise your IQ!"},
     "recapture_iq", "game"},
    {Phrase{"recapture_puzzles_upper", "NEW PUZZLES"}, Phrase{"recapture_puzzles", "New puzzles are available!"},
     "recapture_new_puzzles", "game"},
    {Phrase{"recapture_harder_upper", "IT GETS HARDER"}, Phrase{"recapture_harder", "More challenging levels await!"},
     "recapture_it_gets_harder", "game"}};

WGRecaptureNotifications::WGRecaptureNotifications() {
  Json sent;
  Json::Parse(Store::GetText("wg_recapture_installed_sent_notif", "[]"), sent);
  for (const Json& type : sent.Items()) sentNotif.push_back(static_cast<RecaptureType>(type.AsInt(-1)));
}

bool WGRecaptureNotifications::IsFirstDay() { return App::Player().createdAt.AddDays(1) > DateTimeCheat::UtcNow(); }

bool WGRecaptureNotifications::CanShowNotif(RecaptureType type) {
  switch (type) {
    case DAILY_BONUS:
      return App::Title().DailyBonusWaits();
    case DAILY_CHALLENGE:
      return App::Title().DailyChallengeWaits();
    case GET_HARDER:
      return QLRChapterManager::LevelCompletedInLessThanAverage();
    default:
      return type == IQ || type == NEW_PUZZLES;
  }
}

// When all have been sent the oldest comes again.
WGRecaptureNotifications::RecaptureType WGRecaptureNotifications::GetRandonNotif() {
  std::vector<RecaptureType> fresh;
  for (RecaptureType type : {DAILY_BONUS, DAILY_CHALLENGE, IQ, NEW_PUZZLES, GET_HARDER})
    if (CanShowNotif(type) && !std::ranges::count(sentNotif, type)) fresh.push_back(type);
  if (!fresh.empty()) return fresh[size_t(Random::Shared().Range(0, static_cast<int>(fresh.size())))];
  auto oldest = std::ranges::find_if(sentNotif, &WGRecaptureNotifications::CanShowNotif);
  RecaptureType type = *oldest;
  sentNotif.erase(oldest);
  return type;
}
