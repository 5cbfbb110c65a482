#include "player/SyncedTime.h"

#include "core/app/App.h"
#include "core/records/JsonDictionary.h"
#include "core/time/DateTimeCheat.h"
#include "player/Player.h"

DateTime SyncedTime::Last() const {
  const DateTime last = JsonDictionary::ConvertToUTC(int64_t{minutes} * 60);
  return minutes > 0 && last <= DateTimeCheat::UtcNow() ? last : DateTime();
}

std::string SyncedTime::Mark(const DateTime& day) const {
  minutes = static_cast<int>(JsonDictionary::TotalSeconds(day) / 60);
  return name + " " + day.ToText("yyyy-MM-dd");
}

void SyncedTime::Pay(const DateTime& day, const std::function<void()>& pay) const {
  App::Player().PayOnce(Mark(day), pay);
}

void SyncedTime::NotePaid(const DateTime& day) const { App::Player().NotePaid(Mark(day), Json::Object()); }
