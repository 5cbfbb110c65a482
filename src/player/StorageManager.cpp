#include "player/StorageManager.h"

#include "core/app/App.h"
#include "engine/log/Log.h"
#include "engine/storage/Resources.h"
#include "engine/storage/Store.h"
#include "player/Player.h"
#include "player/PrettyPrint.h"

StorageManager::StorageManager(const std::string& resourcesPath)
    : knobs(Resources::Json("data/" + resourcesPath + "/knobs")) {}

void StorageManager::OnDataUpdate(const Json& response) {
  if (!response["meta"].Has("versions")) return;
  for (auto& [section, values] : response["data"]["knobs"].Members()) {
    // Sections lie in the store beside everything else that is kept there.
    Json former;
    bool isTaken = Store::Has(section) && !Json::Parse(Store::GetText(section), former);
    if (isTaken || App::Player().Keeps(section))
      Log::Warning("refused the knobs \"" + section + "\", which would overwrite what the player has");
    else
      Store::SetText(section, values.Write());
  }
}

std::string StorageManager::GetRawKnobsResponse() {
  if (!rawKnobs.empty()) return rawKnobs;
  auto members = knobs.GetWordGameplayKnobs().GetData().Members();
  std::sort(members.begin(), members.end(), [](auto& a, auto& b) { return a.first < b.first; });
  return rawKnobs = PrettyPrint::PrintJson(Json::Object(members));
}
