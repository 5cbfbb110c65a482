#pragma once

#include "engine/drawing/Picture.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/SoundClip.h"

// Content that did not come with the title but was downloaded, bundle by bundle. What a bundle lacks reads as none; a
// bundle that is not there is the caller's mistake and throws std::runtime_error.
namespace ResourceLoader {
SceneObject* GetPrefabFromBundle(const std::string& bundle, const std::string& asset);
std::string GetFontFromBundle(const std::string& bundle, const std::string& asset);  // its name, for texts
Picture GetSpriteFromBundle(const std::string& bundle, const std::string& asset);
Picture GetTextureFromBundle(const std::string& bundle, const std::string& asset);
SoundClip GetSoundFromBundle(const std::string& bundle, const std::string& asset);
}  // namespace ResourceLoader
