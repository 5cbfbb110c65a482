#include "net/ResourceLoader.h"

#include "engine/objects/Templates.h"
#include "engine/sound/Sounds.h"
#include "engine/storage/Resources.h"
#include "net/DLCManager.h"

namespace {
std::string Path(const std::string& kind, const std::string& bundle, const std::string& asset) {
  if (DLCManager::IsAssetAvailable(bundle)) return DLCManager::GetBundle(bundle) + "/" + asset;
  throw std::runtime_error("ResourceLoader." + kind + " " + asset + " not loaded because " + bundle +
                           " hasn't loaded either.");
}

Picture ReadPicture(const std::string& path) {
  static std::map<std::string, Picture> known;
  auto entry = known.find(path);
  if (entry != known.end()) return entry->second;
  std::optional<std::string> bytes = Resources::Bytes(path);
  std::optional<Bitmap> bitmap = bytes ? Bitmap::Decode(*bytes) : std::nullopt;
  return known[path] = bitmap ? Picture(std::move(*bitmap)) : Picture();
}
}  // namespace

SceneObject* ResourceLoader::GetPrefabFromBundle(const std::string& bundle, const std::string& asset) {
  return Templates::Load(Path("Prefab", bundle, asset));
}
std::string ResourceLoader::GetFontFromBundle(const std::string& bundle, const std::string& asset) {
  return Path("Font", bundle, asset);
}
Picture ResourceLoader::GetSpriteFromBundle(const std::string& bundle, const std::string& asset) {
  return ReadPicture(Path("Sprite", bundle, asset));
}
Picture ResourceLoader::GetTextureFromBundle(const std::string& bundle, const std::string& asset) {
  return ReadPicture(Path("Texture", bundle, asset));
}
SoundClip ResourceLoader::GetSoundFromBundle(const std::string& bundle, const std::string& asset) {
  return Sounds::Find(Path("Sound", bundle, asset));
}
