#include "engine/drawing/Pictures.h"

#include <future>
#include <set>

#include "engine/log/Log.h"
#include "engine/storage/Resources.h"

namespace {
const std::string DefaultTheme = "Skeuomorphic";

// The pictures of a theme, or of one feature in it: "Neon", "Neon/store". A feature's bitmap lives as long as something
// shows it.
struct Atlas {
  std::map<std::string, Picture, std::less<>> pictures;  // without the bitmap
  std::shared_ptr<const Bitmap> kept;
  std::weak_ptr<const Bitmap> bitmap;
};

using Reading = std::future<std::shared_ptr<const Bitmap>>;

std::string theme = DefaultTheme;
std::map<std::string, Atlas, std::less<>> atlases;
std::map<std::string, Reading, std::less<>> started;
std::map<std::string, std::weak_ptr<const Bitmap>, std::less<>> backgrounds;

std::shared_ptr<const Bitmap> Decode(const std::string& bytes) {
  std::optional<Bitmap> bitmap = Bitmap::Decode(bytes);
  return bitmap ? std::make_shared<const Bitmap>(std::move(*bitmap)) : nullptr;
}

Borders ReadBorders(const Json& sides) {
  return {sides[size_t(0)].AsFloat(), sides[1].AsFloat(), sides[2].AsFloat(), sides[3].AsFloat()};
}

// An atlas takes as long as three frames; on a thread of its own it costs the start no time.
void StartReading(const std::string& name) {
  if (started.contains(name)) return;
  std::string bytes = Resources::Bytes("pictures/" + name + ".png").value_or("");
  started[name] = std::async(std::launch::async, Decode, std::move(bytes));
}

Atlas ReadAtlas(const std::string& name) {
  Atlas atlas;
  std::string path = "pictures/" + name + ".json";
  if (name.find('/') != name.npos && !Resources::Has(path)) return atlas;  // many names lead to no feature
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

std::shared_ptr<const Bitmap> FindBitmap(const std::string& name, Atlas& atlas) {
  if (auto bitmap = atlas.bitmap.lock()) return bitmap;
  StartReading(name);
  std::shared_ptr<const Bitmap> bitmap = started.extract(name).mapped().get();
  if (!bitmap) Log::Error("The pictures of pictures/" + name + " cannot be read");
  atlas.bitmap = bitmap;
  if (name.find('/') == name.npos) atlas.kept = bitmap;
  return bitmap;
}

Picture FindIn(const std::string& atlasName, std::string_view name) {
  Atlas& atlas = FindAtlas(atlasName);
  auto entry = atlas.pictures.find(name);
  if (entry == atlas.pictures.end()) return {};
  Picture found = entry->second;
  found.bitmap = FindBitmap(atlasName, atlas);
  if (!found.bitmap) return {};
  if (found.x >= 0 && found.y >= 0 && found.width > 0 && found.height > 0 &&
      found.x + found.width <= found.bitmap->width && found.y + found.height <= found.bitmap->height)
    return found;
  Log::Error("The picture " + std::string(name) + " lies outside of pictures/" + atlasName);
  return {};
}

// Where a picture may be: the theme before the default one, and in each its feature, which the name begins with.
std::vector<std::string> Places(std::string_view name) {
  std::string feature(name.substr(0, name.find('/')));
  return {theme, theme + "/" + feature, DefaultTheme, DefaultTheme + "/" + feature};
}

// The theme's own background of that name, or else the one that all themes share.
std::string BackgroundPath(std::string_view name) {
  std::string own = "backgrounds/" + theme + "/" + std::string(name) + ".png";
  return Resources::Has(own) ? own : "backgrounds/" + std::string(name) + ".png";
}

Picture FindBackground(std::string_view name) {
  std::string path = BackgroundPath(name);
  auto known = backgrounds.find(path);
  if (known != backgrounds.end())
    if (auto bitmap = known->second.lock()) return Picture(bitmap);
  std::optional<std::string> bytes = Resources::Bytes(path);
  std::shared_ptr<const Bitmap> bitmap = bytes ? Decode(*bytes) : nullptr;
  if (bytes && !bitmap) Log::Error("The picture " + path + " cannot be read");
  if (!bitmap) return {};
  backgrounds[path] = bitmap;
  return Picture(bitmap);
}
}  // namespace

void Pictures::SetTheme(std::string_view name) {
  theme = name.empty() ? DefaultTheme : std::string(name);
  atlases.clear();
  started.clear();
  StartReading(theme);
}

bool Pictures::Has(std::string_view name) {
  for (const std::string& place : Places(name))
    if (FindAtlas(place).pictures.contains(name)) return true;
  return Resources::Has(BackgroundPath(name));
}

Picture Pictures::Find(std::string_view name) {
  for (const std::string& place : Places(name))
    if (Picture found = FindIn(place, name)) return found;
  if (Picture background = FindBackground(name)) return background;
  static std::set<std::string, std::less<>> missing;
  if (!missing.contains(name)) {
    missing.emplace(name);
    Log::Warning("There is no picture " + std::string(name));
  }
  return {};
}
