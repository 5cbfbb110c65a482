#include "engine/storage/Resources.h"

#include <map>
#include <mutex>
#include <set>

#include "engine/log/Log.h"
#include "engine/storage/Disk.h"
#include "engine/values/Lay.h"

namespace fs = std::filesystem;

namespace {
struct Folder {
  std::map<std::string, std::string, std::less<>> files;  // where they lie, by name with and without extension
  std::set<std::string> names;                            // without extension
  std::set<std::string> folders;
};

std::string ownFolder;
std::mutex mutex;
std::vector<fs::path> roots, added;
std::map<std::string, Folder, std::less<>> folders;  // each is listed at its first use: a start needs few of them

Folder List(const std::string& path) {
  Folder folder;
  auto all = roots;
  if (all.empty()) all = {Disk::ProjectFolder() / "resources", Disk::ProgramFolder() / "resources"};
  all.insert(all.end(), added.begin(), added.end());
  for (const fs::path& root : all) {
    std::error_code error, unreadable;
    for (fs::directory_iterator at(root / path, error), end; !error && at != end; at.increment(error)) {
      std::string name = at->path().filename();
      if (name[0] == '.') continue;
      if (at->is_regular_file(unreadable)) folder.files.emplace(name, at->path());
      if (at->is_directory(unreadable)) folder.folders.insert(name);
    }
  }
  std::map<std::string, std::string, std::less<>> bare;
  for (auto& [name, file] : folder.files) {
    std::string stem = fs::path(name).stem();
    folder.names.insert(stem);
    if (name.ends_with(".json")) bare[stem] = file;
    bare.emplace(stem, file);
  }
  folder.files.merge(bare);
  return folder;
}

const Folder& Known(const std::string& path) {
  auto known = folders.find(path);
  if (known == folders.end()) known = folders.emplace(path, List(path)).first;
  return known->second;
}

// Paths are put together from parts that may be empty or end with a slash.
std::string Tidy(std::string_view path) {
  std::string tidy;
  for (char c : path) {
    if (c != '/' || (!tidy.empty() && tidy.back() != '/')) tidy += c;
  }
  if (tidy.ends_with('/')) tidy.pop_back();
  return tidy;
}

// No name begins with a dot, so no path leads out of the roots.
bool IsInside(std::string_view path) { return !path.starts_with('.') && path.find("/.") == path.npos; }

std::vector<std::string> Names(std::string_view folder, std::set<std::string> Folder::*which) {
  std::string tidy = Tidy(folder);
  if (!IsInside(tidy)) return {};
  std::lock_guard lock(mutex);
  auto& names = Known(tidy).*which;
  return {names.begin(), names.end()};
}
}  // namespace

std::string Resources::File(std::string_view path) {
  std::string tidy = Tidy(path);
  if (!IsInside(tidy)) return {};
  size_t slash = tidy.rfind('/');
  std::lock_guard lock(mutex);
  auto& files = Known(slash == tidy.npos ? "" : tidy.substr(0, slash)).files;
  auto found = files.find(tidy.substr(slash + 1));
  return found == files.end() ? "" : found->second;
}

bool Resources::Has(std::string_view path) { return !File(path).empty(); }

std::optional<std::string> Resources::Bytes(std::string_view path) {
  std::string file = File(path);
  return file.empty() ? std::nullopt : Disk::Read(file);
}

std::optional<std::string> Resources::Text(std::string_view path) {
  std::optional<std::string> text = Bytes(path);
  if (text && text->starts_with("\xEF\xBB\xBF")) text->erase(0, 3);  // some editors begin a file with this mark
  return text;
}

Json Resources::Json(std::string_view path) {
  ::Json json;
  std::string error;
  std::optional<std::string> text = Text(path);
  if (text && !::Json::Parse(*text, json, &error, true)) Log::Error(File(path) + ": " + error);
  if (!json.Has("include")) return json;
  ::Json included = Json(json["include"].AsText());
  if (included.IsNull()) Log::Error(File(path) + " includes " + json["include"].AsText() + ", which does not exist");
  json.Remove("include");
  return Lay(json, included);
}

std::vector<std::string> Resources::List(std::string_view folder) { return Names(folder, &Folder::names); }
std::vector<std::string> Resources::Folders(std::string_view folder) { return Names(folder, &Folder::folders); }

void Resources::SetOwnFolder(std::string folder) { ownFolder = std::move(folder); }
const std::string& Resources::OwnFolder() { return ownFolder; }

std::string Resources::Nearest(std::string_view path) {
  std::string own = ownFolder + std::string(path);
  return Has(own) ? own : std::string(path);
}

void Resources::AddRoot(const fs::path& root) {
  std::lock_guard lock(mutex);
  if (std::find(added.begin(), added.end(), root) == added.end()) added.push_back(root);
  folders.clear();
}

void Resources::SetRoots(std::vector<fs::path> searched) {
  std::lock_guard lock(mutex);
  roots = std::move(searched);
  added.clear();
  folders.clear();
}
