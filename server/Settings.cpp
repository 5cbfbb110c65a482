#include "server/Settings.h"

#include "engine/log/Log.h"
#include "engine/storage/Disk.h"
#include "engine/storage/Resources.h"

namespace {
// Objects are laid over one another member by member, everything else is replaced.
Json Lay(const Json& above, const Json& below) {
  if (!above.IsObject() || !below.IsObject()) return above;
  Json both = Json::Object(below.Members());
  for (auto& [key, value] : above.Members()) both.Set(key, Lay(value, below[key]));
  return both;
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

Json Settings::Knobs(const std::string& title) {
  Json own = Resources::Json("data/games/" + title + "/knobs");
  return Lay((*this)["knobs"], own.IsObject() ? own : Json::Object());
}
