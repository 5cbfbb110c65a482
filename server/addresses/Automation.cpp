#include <algorithm>
#include <fstream>

#include "engine/storage/Disk.h"
#include "engine/values/Strings.h"
#include "server/GameServer.h"

// What the game tells when it has played itself: its steps and errors, a line each in automation.log, and the latest
// pictures beside it.
namespace {
namespace fs = std::filesystem;
constexpr size_t mostPictures = 50;
constexpr uintmax_t longestLog = 16 * 1024 * 1024;

// By which the studio's own devices are known.
void CheckMarker(const Call& call) {
  if (call.body["valid"].AsText() != call.server.settings["automationMarker"].AsText("qla"))
    throw Refusal(403, "these reports are nobody's");
}

Answer TakeEvents(Call& call) {
  CheckMarker(call);
  if (!call.body["events"].IsArray()) throw Refusal(400, "events are a list");
  std::error_code missing;
  fs::path log = call.server.Folder() / "automation.log";
  bool full = fs::file_size(log, missing) > longestLog && !missing;
  std::ofstream lines(log, full ? std::ios::trunc : std::ios::app);
  for (const Json& event : call.body["events"].Items()) lines << event.Write() << "\n";
  return Json::Object({{"success", true}});
}

// Named by the server alone, so that nobody else's name becomes a path.
Answer TakePicture(Call& call) {
  CheckMarker(call);
  int64_t timestamp = 0;
  if (!Strings::Parse(call.body["actionTimestamp"].AsText(), timestamp) || !call.file.starts_with("\x89PNG"))
    throw Refusal(400, "this is no picture");
  fs::path folder = call.server.Folder() / "automation";
  fs::create_directories(folder);
  std::vector<fs::path> known;
  for (const fs::directory_entry& each : fs::directory_iterator(folder)) known.push_back(each.path());
  std::ranges::sort(known, {}, [](const fs::path& each) { return fs::last_write_time(each); });
  for (size_t i = 0; i + mostPictures <= known.size(); i++) fs::remove(known[i]);
  std::string name = std::to_string(timestamp);
  while (fs::exists(folder / (name + ".png"))) name += "_";
  Disk::Replace(folder / (name + ".png"), call.file, false, 0600);
  return Json::Object({{"success", true}});
}

const Address events("POST /api/automated_tests/events", TakeEvents, Address::For::Anyone);
const Address pictures("POST /api/automated_tests/screenshots", TakePicture, Address::For::Anyone);
// No push reaches a desktop.
const Address push(
    "POST /api/hacks/remote_notifications",
    [](Call& call) -> Answer {
      CheckMarker(call);
      return Json::Object({{"success", true}});
    },
    Address::For::Anyone);
}  // namespace
