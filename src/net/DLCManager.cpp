#include "net/DLCManager.h"

#include <set>

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "engine/storage/Resources.h"
#include "engine/storage/Store.h"
#include "net/Bundle.h"
#include "net/Downloads.h"
#include "net/JsonApiRequester.h"
#include "player/PrefsSerializationManager.h"

namespace fs = std::filesystem;

namespace {
constexpr const char* savedKey = "PP_SavedDLC";  // versions by name

std::map<std::string, int> loaded;  // in this run

fs::path Cache() { return Store::Folder() / "cache"; }
std::string Folder(const std::string& bundle, int version) {
  return "bundles/" + bundle + "-" + std::to_string(version);
}

std::map<std::string, int> Saved() {
  std::map<std::string, int> saved;
  Json json;
  Json::Parse(Store::GetText(savedKey, "{}"), json);
  Field<std::map<std::string, int>>::Read(json, saved, {});
  return saved;
}

bool IsPlain(const std::string& name) { return !name.empty() && name[0] != '.' && name.find('/') == name.npos; }
}  // namespace

bool DLCManager::IsAssetAvailable(const std::string& bundle) { return loaded.contains(bundle); }

std::string DLCManager::GetBundle(const std::string& bundle) {
  return IsAssetAvailable(bundle) ? Folder(bundle, loaded[bundle]) : "";
}

void DLCManager::Created() {
  loaded.clear();
  for (auto& [bundle, version] : Saved()) {
    Load(bundle, version);
    DownloadResource(usualFolder, bundle, App::Configuration().dlcConfig.version, {});
  }
  RemoveOutdated();
  RequestConfigured();
  Scenes::loaded.Add(this, &DLCManager::RequestConfigured);
}

// Only at the start: until the program ends, older versions may still be on the screen.
void DLCManager::RemoveOutdated() {
  std::error_code error;
  std::set<std::string> current;
  for (auto& [bundle, version] : loaded) current.insert(Folder(bundle, version));
  for (fs::directory_iterator at(Cache() / "bundles", error), end; !error && at != end; at.increment(error))
    if (!current.contains("bundles/" + at->path().filename().string())) fs::remove_all(at->path(), error);
}

// Again with every scene, as long as some are missing.
void DLCManager::RequestConfigured() {
  const DLCConfig& config = App::Configuration().dlcConfig;
  for (const std::string& bundle : config.packingTags)
    if (!IsAssetAvailable(bundle)) DownloadResource(usualFolder, bundle, config.version, {});
}

void DLCManager::DownloadResource(const std::string& folder, const std::string& bundle, int version,
                                  OnDownloaded onDownloaded) {
  if (!IsPlain(bundle)) return Log::Warning("refused the bundle name " + Json(bundle).Write());
  if (IsAssetAvailable(bundle) && loaded[bundle] >= version) return onDownloaded(bundle);
  for (Request& request : requests)
    if (request.bundle == bundle && request.version >= version) return request.onDownloaded.push_back(onDownloaded);
  requests.push_back({folder, bundle, version, {onDownloaded}});
  if (requests.size() == 1) Next();
}

bool DLCManager::IsDownloading(const std::string& bundle) const {
  return std::ranges::find(requests, bundle, &Request::bundle) != requests.end();
}

std::string DLCManager::ContentHost() {
  const std::string& host = App::Configuration().dlcConfig.contentURL;
  return host.empty() ? App::ApiRequester().ServerURL() + "/content" : host;
}

void DLCManager::Next() {
  if (requests.empty()) return;
  const Request& request = requests.front();
  std::string url =
      ContentHost() + "/" + request.folder + "/v" + std::to_string(request.version) + "/" + UrlEscape(request.bundle);
  RemoteResourcesLoadingController::DownloadItem(url, "", "", {this, &DLCManager::OnAnswer});
}

void DLCManager::OnAnswer(bool good, const std::string& archive) {
  Request request = std::move(requests.front());
  requests.pop_front();
  Next();
  // Unpacked beside its place, so that a half-written bundle never counts.
  fs::path place = Cache() / Folder(request.bundle, request.version), beside = place.string() + ".new";
  std::error_code error;
  fs::remove_all(beside, error);
  if (!good || !Bundle::Unpack(archive, beside)) return;
  fs::remove_all(place, error);
  fs::rename(beside, place, error);
  if (error || !Load(request.bundle, request.version)) return;

  auto saved = Saved();
  saved[request.bundle] = request.version;
  Store::SetText(savedKey, Field<std::map<std::string, int>>::Write(saved).Write());
  PrefsSerializationManager::SavePrefs();
  for (auto& tell : request.onDownloaded) tell(request.bundle);
}

bool DLCManager::Load(const std::string& bundle, int version) {
  std::error_code error;
  if (!IsPlain(bundle) || !fs::is_directory(Cache() / Folder(bundle, version), error)) return false;
  loaded[bundle] = version;
  Resources::AddRoot(Cache());
  return true;
}

REGISTER(DLCManager, Component);
