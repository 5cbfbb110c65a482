/*
 * Reports once on each device that a player has come back on certain days after joining, and what
 * they had reached by then. OnDeferredReady works out the day since the player was created and the
 * days in a row, then passes them to TrackReturn and TrackProgress. Marks in the store keep a
 * milestone from being reported twice, so running it again does no harm.
 */
#include "tracking/figures/WGSerialTracker.h"

#include <cmath>

#include "core/NotificationCenter.h"
#include "core/app/WordApp.h"
#include "core/time/DateTimeCheat.h"
#include "core/time/MRFDateTime.h"
#include "core/titles/MetaGameBehavior.h"
#include "engine/storage/Store.h"
#include "player/Player.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"

namespace {
constexpr const char *startKey = "ChallengeTrackerLoginStart", *nextKey = "ChallengeTrackerLoginNext";

// Halves go to the even neighbour.
int WholeDays(TimeSpan time) { return static_cast<int>(std::nearbyint(time.TotalDays())); }

// The store keeps when the row began and when the next visit is due. A visit before that time
// changes nothing, one up to a day late moves it on by a day, and a later one starts a new row.
// With a start at day 0 and a visit due at 1, coming at 1.4 makes 2 the next and returns 1, while
// coming at 2.5 starts again and returns 0.
int DaysInARow(const DateTime& now) {
  DateTime start = MRFDateTime::Parse(Store::GetText(startKey), DateTime());
  DateTime next = MRFDateTime::Parse(Store::GetText(nextKey), DateTime());
  double late = (now - next).TotalDays();
  // On the first run both times are unset, which is far more than a day late, so the row begins
  // now. The next line then makes tomorrow the next time.
  if (late > 1) start = next = now;
  if (late > 0) next = next.AddDays(1);
  Store::SetText(startKey, start.ToText());
  Store::SetText(nextKey, next.ToText());
  return WholeDays(now - start);
}

// The mark keeps a milestone from coming again.
bool IsNew(const char* mark) {
  // Asking uses up the mark, so callers must check their other conditions first.
  if (Store::Has(mark)) return false;
  Store::SetInt(mark, 1);
  return true;
}

void TrackReturn(int day, int daysInARow) {
  struct Milestone {
    int day;
    const char *mark, *consecutive, *event;
  };
  // A null name means that there is no such event: day 1 has only the one for days in a row, and
  // day 30 only the one that does not ask for them.
  static constexpr Milestone milestones[] = {
      {1, "ret_d1", Events::RETENTION_D1, nullptr},
      {2, "ret_d2", Events::RETENTION_D2_CONSECUTIVE, Events::RETENTION_D2},
      {3, "ret_d3", Events::RETENTION_D3_CONSECUTIVE, Events::RETENTION_D3},
      {6, "ret_d6", Events::RETENTION_D6_CONSECUTIVE, Events::RETENTION_D6},
      {7, "ret_d7", Events::RETENTION_D7_CONSECUTIVE, Events::RETENTION_D7},
      {30, "ret_d30", nullptr, Events::RETENTION_D30},
  };
  for (const Milestone& milestone : milestones) {
    // Only the exact day counts, so a first return on day 4 reports nothing. One mark covers both
    // events of a day: whoever comes on day 3 after a gap gets the plain event, and the
    // consecutive one can no longer follow.
    if (milestone.day != day || !IsNew(milestone.mark)) continue;
    if (milestone.consecutive && daysInARow == day) App::Tracker().Track(milestone.consecutive);
    if (milestone.event) App::Tracker().Track(milestone.event);
  }
}

// How much the player has bought, played and watched by then.
void TrackProgress(int day) {
  const Player& player = App::Player();
  const PlayerProperties& properties = App::Player().Properties();
  // One subscription of either kind is enough.
  bool hasTicket = properties.numSubscriptionsPurchased + properties.numSubscriptionsPurchasedSilver >= 1;
  bool isFar = App::Title().PlayerLevel() >= 100;
  bool clicks = player.numAdClicks >= 10, watches = properties.incentivisedVideosWatched >= 5;
  // Each row is judged as things stand at this visit. On day 3 a player at level 120 with 12 ad
  // clicks sets off both D3_LEVEL_100 and D3_AD_CLICKED_10, while 10 purchases count only on day
  // 7.
  struct {
    int day;
    bool reached;
    const char *mark, *event;
  } milestones[] = {{7, player.numPurchase >= 10, "pur_ret_1007", Events::PUR_RET_1007},
                    {3, hasTicket, "d3_pur_sub", Events::D3_SUB_PURCHASE},
                    {1, player.numPurchase >= 1, "pur_ret_0101", Events::PUR_RET_0101},
                    {1, hasTicket, "d1_pur_sub", Events::D1_SUB_PURCHASE},
                    {3, isFar, "d3_lvl_100", Events::D3_LEVEL_100},
                    {1, isFar, "d1_lvl_100", Events::D1_LEVEL_100},
                    {3, clicks, "d3_ad_10", Events::D3_AD_CLICKED_10},
                    {1, clicks, "d1_ad_10", Events::D1_AD_CLICKED_10},
                    {3, watches, "d3_vid_5", Events::D3_REW_VID_05},
                    {1, watches, "d1_vid_5", Events::D1_REW_VID_05}};
  // The mark is asked for last; otherwise a goal not yet reached would use it up and could not be
  // reported later that day.
  for (auto& milestone : milestones)
    if (milestone.day == day && milestone.reached && IsNew(milestone.mark)) App::Tracker().Track(milestone.event);
}
}  // namespace

void WGSerialTracker::InitMonoSingleton() {
  // Observing comes before the check, so the signal is heard whether it is still to come or has
  // already been given.
  NotificationCenter::AddObserver(this, "OnDeferredReady");
  if (WordApp::IsDeferredReady()) OnDeferredReady();  // the player has taken their time before the lobby
}

void WGSerialTracker::OnDeferredReady() {
  DateTime now = DateTimeCheat::UtcNow();
  // Rounded to the nearest day, not cut off: 1.4 days after joining is day 1, and 1.6 is day 2.
  int day = WholeDays(now - App::Player().createdAt);
  TrackReturn(day, DaysInARow(now));
  TrackProgress(day);
}

void WGSerialTracker::Describe(Members<WGSerialTracker>& m) {
  // The name must be the one given to AddObserver, since the handler is registered under it.
  m.handler("OnDeferredReady", &WGSerialTracker::OnDeferredReady);
}
REGISTER(WGSerialTracker, Component);
