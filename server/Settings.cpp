#include "server/Settings.h"

#include "engine/log/Log.h"
#include "engine/storage/Disk.h"
#include "engine/storage/Resources.h"
#include "engine/values/DateTime.h"
#include "engine/values/Lay.h"

namespace {
// When the seasonal packs can be bought: the present window of each, or its next one.
Json Windows(const Json& seasons, const DateTime& now) {
  Json windows = Json::Array();
  for (const Json& season : seasons.Items()) {
    DateTime start;
    for (int year = now.Year() - 1; start.AddDays(season["days"].AsInt()) < now; year++)
      if (!DateTime::Parse(season["from"].AsText() + "/" + std::to_string(year), start)) break;
    windows.Add(Json::Object({{"id", season["pack"]}, {"start_date", start.ToText()}, {"duration", season["days"]}}));
  }
  return windows;
}

// Who is asked for a rating and shown another game day after day soon looks away. Both wait for a month's first days.
Json Calmed(const Json& own, const DateTime& now) {
  if (now.Day() <= 3 || !own.Has("ad_display")) return own;
  return Lay(
      Json::Object(
          {{"ad_display", Json::Object({{"android_app_rating_level", -1}, {"android_playerLevel_gotw", 1'000'000}})}}),
      own);
}
}  // namespace

Settings::Settings(std::filesystem::path file) : file(std::move(file)) {}

Json Settings::operator[](std::string_view key) {
  std::error_code error;
  auto written = std::filesystem::last_write_time(file, error);
  if (!error && written != std::exchange(read, written)) {
    std::string complaint;
    if (!Json::Parse(Disk::Read(file).value_or(""), content, &complaint, true))
      Log::Warning(file.string() + ": " + complaint);
  }
  return content[key];
}

Json Settings::Over(std::string_view key, const Json& own) {
  const Json said = (*this)[key];
  return said.IsNull() ? own : Lay(said, own);
}

Json Settings::Knobs(const std::string& title, double time) {
  DateTime now = DateTime(1970, 1, 1).AddSeconds(time);
  Json own = Resources::Json("data/games/" + title + "/knobs");
  Json seasonal = Json::Object({{"cat", Json::Object({{"ltc", Windows((*this)["seasons"], now)}})}});
  seasonal = Json::Object({{"word_gameplay", seasonal}});
  return Over("knobs", Lay(own.IsObject() ? Calmed(own, now) : Json::Object(), seasonal));
}

Json Settings::DailyChallenge(const std::string& title) {
  return Over("daily_challenge", Resources::Json("data/games/" + title + "/daily_challenge"));
}

Json Settings::Minigames() {
  Json all = Json::Object();
  for (const std::string& folder : Resources::Folders("minigames")) {
    Json knobs = Resources::Json("minigames/" + folder + "/Knobs");
    if (!knobs.IsNull()) all.Set(Resources::Json("minigames/" + folder + "/Minigame")["dlcPack"].AsText(), knobs);
  }
  return Over("minigames", all);
}
