#include "engine/drawing/Pictures.h"

#include <future>
#include <set>

#include "engine/log/Log.h"
#include "engine/storage/Resources.h"

namespace {
const std::string DefaultTheme = "Skeuomorphic";

using Atlas = std::map<std::string, Picture, std::less<>>;

using Reading = std::future<std::shared_ptr<const Bitmap>>;

std::string theme = DefaultTheme;
std::map<std::string, Atlas, std::less<>> atlases;  // by theme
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
void StartReading(const std::string& theme) {
  if (atlases.contains(theme) || started.contains(theme)) return;
  std::string bytes = Resources::Bytes("pictures/" + theme + ".png").value_or("");
  started[theme] = std::async(std::launch::async, Decode, std::move(bytes));
}

Atlas ReadAtlas(const std::string& theme) {
  Atlas atlas;
  std::string path = "pictures/" + theme;
  StartReading(theme);
  std::shared_ptr<const Bitmap> bitmap = started.extract(theme).mapped().get();
  if (!bitmap) {
    Log::Error("The pictures of " + path + " cannot be read");
    return atlas;
  }
  Json list = Resources::Json(path + ".json");
  for (auto& [name, entry] : list["pictures"].Members()) {
    Picture picture(bitmap, std::max(0.01f, list["scale"].AsFloat(1)));
    picture.x = entry["at"][size_t(0)].AsInt();
    picture.y = entry["at"][1].AsInt();
    picture.width = entry["size"][size_t(0)].AsInt();
    picture.height = entry["size"][1].AsInt();
    picture.slice = ReadBorders(entry["slice"]);
    picture.margin = ReadBorders(entry["margin"]);
    bool inside = picture.x >= 0 && picture.y >= 0 && picture.width > 0 && picture.height > 0 &&
                  picture.x + picture.width <= bitmap->width && picture.y + picture.height <= bitmap->height;
    if (inside)
      atlas.emplace(name, picture);
    else
      Log::Error("The picture " + name + " lies outside of " + path);
  }
  return atlas;
}

const Atlas& FindAtlas(const std::string& theme) {
  auto known = atlases.find(theme);
  return known != atlases.end() ? known->second : atlases.emplace(theme, ReadAtlas(theme)).first->second;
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
  return FindAtlas(theme).contains(name) || FindAtlas(DefaultTheme).contains(name) ||
         Resources::Has(BackgroundPath(name));
}

Picture Pictures::Find(std::string_view name) {
  for (const std::string& place : {theme, DefaultTheme}) {
    const Atlas& atlas = FindAtlas(place);
    if (auto found = atlas.find(name); found != atlas.end()) return found->second;
  }
  if (Picture background = FindBackground(name)) return background;
  static std::set<std::string, std::less<>> missing;
  if (!missing.contains(name)) {
    missing.emplace(name);
    Log::Warning("There is no picture " + std::string(name));
  }
  return {};
}
