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
  for (auto& [section, values] : response["data"]["knobs"].Members())
    Store::SetText(KnobsModel::served + section, values.Write());
}

std::string StorageManager::GetRawKnobsResponse() {
  if (!rawKnobs.empty()) return rawKnobs;
  Json section = knobs.GetWordGameplayKnobs().GetData();
  auto members = section.Members();
  std::sort(members.begin(), members.end(), [](auto& a, auto& b) { return a.first < b.first; });
  return rawKnobs = PrettyPrint::PrintJson(Json::Object(members));
}
