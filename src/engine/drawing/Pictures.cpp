/*
 * Finds pictures by name, first as the title's own and then as a shared one, each in the current
 * theme before the default one, and last among the backgrounds. The list of a folder is read once
 * and kept, while pixels are read on demand and held by weak pointers, so that they live only as
 * long as something else uses them. The theme and these tables are shared by all functions here
 * without a lock, so calls must not overlap.
 */
#include "engine/drawing/Pictures.h"

#include <fstream>
#include <set>

#include "engine/log/Log.h"
#include "engine/storage/Resources.h"
#include "engine/values/Strings.h"

namespace fs = std::filesystem;

namespace {
const std::string DefaultTheme = "Skeuomorphic";

struct Entry {
  Picture look;                        // without the bitmap
  size_t at = 0, bytes = 0;            // where that lies in the folder's file
  std::weak_ptr<const Bitmap> bitmap;  // lives as long as something shows it
};

// The pictures of one folder in a theme: "Neon/store".
using Folder = std::map<std::string, Entry, std::less<>>;

std::string theme = DefaultTheme;
std::map<std::string, Folder, std::less<>> folders;
std::map<std::string, std::weak_ptr<const Bitmap>, std::less<>> backgrounds;

Borders ReadBorders(const Json& sides) {
  // The list holds the sides in the order left, top, right, bottom.
  return {sides[size_t(0)].AsFloat(), sides[1].AsFloat(), sides[2].AsFloat(), sides[3].AsFloat()};
}

std::shared_ptr<const Bitmap> Unpacked(std::string bytes, std::string_view name) {
  std::optional<Bitmap> bitmap = Bitmap::FromPacked(std::move(bytes));
  if (bitmap) return std::make_shared<const Bitmap>(std::move(*bitmap));
  Log::Error("The picture " + std::string(name) + " cannot be read");
  return nullptr;
}

Folder ReadFolder(const std::string& name) {
  Folder folder;
  std::string path = "pictures/" + name + ".json";
  if (!Resources::Has(path)) return folder;  // a background's name, or one that only the default theme has
  Json list = Resources::Json(path);
  for (auto& [picture, entry] : list["pictures"].Members()) {
    Entry& place = folder[picture];
    place.at = size_t(std::max(0, entry["at"].AsInt()));
    place.bytes = size_t(std::max(0, entry["bytes"].AsInt()));
    // Sizes are divided by the scale, so it must not be 0.
    place.look.scale = std::max(0.01f, list["scale"].AsFloat(1));
    place.look.slice = ReadBorders(entry["slice"]);
    place.look.margin = ReadBorders(entry["margin"]);
  }
  return folder;
}

Folder& FindFolder(const std::string& name) {
  auto known = folders.find(name);
  // An empty folder is kept too, so a missing list is looked for only once. References into the
  // map stay valid while others are added, until SetTheme clears it.
  return known != folders.end() ? known->second : folders.emplace(name, ReadFolder(name)).first->second;
}

Picture FindIn(const std::string& folderName, std::string_view name) {
  Folder& folder = FindFolder(folderName);
  auto known = folder.find(name);
  if (known == folder.end()) return {};
  Entry& entry = known->second;
  Picture found = entry.look;
  found.bitmap = entry.bitmap.lock();
  if (!found.bitmap) {
    std::ifstream file(Resources::File("pictures/" + folderName + ".pixels"), std::ios::binary);
    std::string bytes(entry.bytes, 0);
    // A read that fails or ends early drops the bytes, so that half a picture is not passed on.
    if (!file.seekg(std::streamoff(entry.at)).read(bytes.data(), std::streamsize(bytes.size()))) bytes.clear();
    entry.bitmap = found.bitmap = Unpacked(std::move(bytes), name);
  }
  if (!found.bitmap) return {};
  found.width = found.bitmap->width;
  found.height = found.bitmap->height;
  return found;
}

// The folders in which a picture may be.
std::array<std::string, 2> Places(std::string_view name) {
  // "rewards/pear" is looked for in "rewards". Without a slash rfind finds nothing, and the whole
  // name serves as the folder.
  std::string folder(name.substr(0, name.rfind('/')));
  return {theme + "/" + folder, DefaultTheme + "/" + folder};
}

// A title's own picture in place of a shared one: "pipkettle/rewards/pear" for "rewards/pear".
std::string Own(std::string_view name) {
  // Takes the name of the directory that contains the own folder: "games/Pipkettle/data" gives
  // "Pipkettle", put in lower case below.
  const fs::path folder = fs::path(Resources::OwnFolder()).parent_path().filename();
  if (folder.empty()) return std::string(name);
  std::string own = Strings::Lower(folder.string()) + "/" + std::string(name);
  for (const std::string& place : Places(own))
    if (FindFolder(place).contains(own)) return own;
  return std::string(name);
}

// The theme's own background of that name, or else the one that all themes share.
std::string BackgroundPath(std::string_view name) {
  std::string own = "backgrounds/" + theme + "/" + std::string(name) + ".pixels";
  return Resources::Has(own) ? own : "backgrounds/" + std::string(name) + ".pixels";
}

Picture FindBackground(std::string_view name) {
  std::string path = BackgroundPath(name);
  if (!Resources::Has(path)) return {};
  // The path names the theme where the background is its own, so these entries remain right when
  // the theme changes.
  std::weak_ptr<const Bitmap>& known = backgrounds[path];
  std::shared_ptr<const Bitmap> bitmap = known.lock();
  if (!bitmap) known = bitmap = Unpacked(Resources::Bytes(path).value_or(""), name);
  return Picture(bitmap);
}
}  // namespace

void Pictures::SetTheme(std::string_view name) {
  theme = name.empty() ? DefaultTheme : std::string(name);
  // The weak pointers go with the lists, so even a picture still on show is read anew when it is
  // next asked for.
  folders.clear();
}

bool Pictures::Has(std::string_view name) {
  for (const std::string& place : Places(name))
    if (FindFolder(place).contains(name)) return true;
  return Resources::Has(BackgroundPath(name));
}

Picture Pictures::Find(std::string_view name) {
  // From here on the own name replaces the shared one in the folders; backgrounds are still looked
  // up by the name that was passed in.
  const std::string nearest = Own(name);
  for (const std::string& place : Places(nearest))
    if (Picture found = FindIn(place, nearest)) return found;
  if (Picture background = FindBackground(name)) return background;
  // Remembers the names already reported, so that a picture asked for in every frame is logged
  // once.
  static std::set<std::string, std::less<>> missing;
  if (!missing.contains(name)) {
    missing.emplace(name);
    Log::Warning("There is no picture " + std::string(name));
  }
  return {};
}
