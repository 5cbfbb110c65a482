#include "engine/drawing/Pictures.h"

#include <set>

#include "engine/log/Log.h"
#include "engine/storage/Resources.h"
#include "engine/values/Strings.h"

namespace fs = std::filesystem;

namespace {
const std::string DefaultTheme = "Skeuomorphic";

// The pictures of one folder in a theme: "Neon/store".
struct Atlas {
  std::map<std::string, Picture, std::less<>> pictures;  // without the bitmap
  std::weak_ptr<const Bitmap> bitmap;                    // lives as long as something shows it
};

std::string theme = DefaultTheme;
std::map<std::string, Atlas, std::less<>> atlases;
std::map<std::string, std::weak_ptr<const Bitmap>, std::less<>> backgrounds;

Borders ReadBorders(const Json& sides) {
  return {sides[size_t(0)].AsFloat(), sides[1].AsFloat(), sides[2].AsFloat(), sides[3].AsFloat()};
}

std::shared_ptr<const Bitmap> ReadBitmap(const std::string& path) {
  std::optional<Bitmap> bitmap = Bitmap::FromPacked(Resources::Bytes(path).value_or(""));
  if (bitmap) return std::make_shared<const Bitmap>(std::move(*bitmap));
  Log::Error(path + " cannot be read");
  return nullptr;
}

Atlas ReadAtlas(const std::string& name) {
  Atlas atlas;
  std::string path = "pictures/" + name + ".json";
  if (!Resources::Has(path)) return atlas;  // a background's name, or one that only the default theme has
  Json list = Resources::Json(path);
  for (auto& [picture, entry] : list["pictures"].Members()) {
    Picture place(nullptr, std::max(0.01f, list["scale"].AsFloat(1)));
    place.x = entry["at"][size_t(0)].AsInt();
    place.y = entry["at"][1].AsInt();
    place.width = entry["size"][size_t(0)].AsInt();
    place.height = entry["size"][1].AsInt();
    place.slice = ReadBorders(entry["slice"]);
    place.margin = ReadBorders(entry["margin"]);
    atlas.pictures.emplace(picture, place);
  }
  return atlas;
}

Atlas& FindAtlas(const std::string& name) {
  auto known = atlases.find(name);
  return known != atlases.end() ? known->second : atlases.emplace(name, ReadAtlas(name)).first->second;
}

Picture FindIn(const std::string& atlasName, std::string_view name) {
  Atlas& atlas = FindAtlas(atlasName);
  auto entry = atlas.pictures.find(name);
  if (entry == atlas.pictures.end()) return {};
  Picture found = entry->second;
  found.bitmap = atlas.bitmap.lock();
  if (!found.bitmap) atlas.bitmap = found.bitmap = ReadBitmap("pictures/" + atlasName + ".pixels");
  if (!found.bitmap) return {};
  if (found.x >= 0 && found.y >= 0 && found.width > 0 && found.height > 0 &&
      found.x + found.width <= found.bitmap->width && found.y + found.height <= found.bitmap->height)
    return found;
  Log::Error("The picture " + std::string(name) + " lies outside of pictures/" + atlasName);
  return {};
}

// The atlases in which a picture may be, named after its folder.
std::array<std::string, 2> Places(std::string_view name) {
  std::string folder(name.substr(0, name.rfind('/')));
  return {theme + "/" + folder, DefaultTheme + "/" + folder};
}

// A title's own picture in place of a shared one: "pipkettle/rewards/pear" for "rewards/pear".
std::string Own(std::string_view name) {
  const fs::path folder = fs::path(Resources::OwnFolder()).parent_path().filename();
  if (folder.empty()) return std::string(name);
  std::string own = Strings::Lower(folder.string()) + "/" + std::string(name);
  for (const std::string& place : Places(own))
    if (FindAtlas(place).pictures.contains(own)) return own;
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
  std::weak_ptr<const Bitmap>& known = backgrounds[path];
  std::shared_ptr<const Bitmap> bitmap = known.lock();
  if (!bitmap) known = bitmap = ReadBitmap(path);
  return Picture(bitmap);
}
}  // namespace

void Pictures::SetTheme(std::string_view name) {
  theme = name.empty() ? DefaultTheme : std::string(name);
  atlases.clear();
}

bool Pictures::Has(std::string_view name) {
  for (const std::string& place : Places(name))
    if (FindAtlas(place).pictures.contains(name)) return true;
  return Resources::Has(BackgroundPath(name));
}

Picture Pictures::Find(std::string_view name) {
  const std::string nearest = Own(name);
  for (const std::string& place : Places(nearest))
    if (Picture found = FindIn(place, nearest)) return found;
  if (Picture background = FindBackground(name)) return background;
  static std::set<std::string, std::less<>> missing;
  if (!missing.contains(name)) {
    missing.emplace(name);
    Log::Warning("There is no picture " + std::string(name));
  }
  return {};
}
