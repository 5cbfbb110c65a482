#pragma once

#include <stdexcept>
#include <string>
#include <vector>

#include "engine/values/Geometry.h"
#include "engine/values/Strings.h"

// Helpers that many features share.
namespace CUtils {
// Scenes by their full names, each in place of all others.
void FadeAndLoadScene(const std::string& sceneName);  // behind the fader; dropped while that is busy
void LoadSceneImmediate(const std::string& sceneName);
void ReloadScene(bool useScreenFader);  // the active one, in the theme that is chosen now
bool IsLoadingScene();

// Bends a flight path: `delta` to the left of the middle between its ends.
Vec3 GetMiddlePoint(Vec3 begin, Vec3 end, float delta);

// "3,14," as {3, 14}; empty parts are skipped. Throws std::invalid_argument for a part that is no T.
template <class T>
std::vector<T> BuildListFromString(std::string_view values, char split) {
  std::vector<T> list;
  for (const std::string& part : Strings::Split(values, std::string_view(&split, 1), false)) {
    if constexpr (std::is_same_v<T, std::string>) {
      list.push_back(part);
    } else {
      T value;
      if (!Strings::Parse(part, value)) throw std::invalid_argument("\"" + part + "\" is no number");
      list.push_back(value);
    }
  }
  return list;
}
}  // namespace CUtils
