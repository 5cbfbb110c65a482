/*
 * Changes scenes and bends flight paths. A load behind the fader becomes an immediate one when
 * there is no fader, and a reload first works out the scene's name in the present theme and then
 * takes one of these two ways.
 */
#include "ui/CUtils.h"

#include "core/app/App.h"
#include "core/themes/ThemesHandler.h"
#include "core/titles/GameBehavior.h"
#include "engine/log/Log.h"
#include "engine/objects/Scene.h"
#include "engine/values/EnumNames.h"
#include "ui/covers/ScreenFaderV2.h"

void CUtils::FadeAndLoadScene(const std::string& sceneName) {
  if (sceneName.find("Bootstrap") != sceneName.npos) {
    Log::Error("CUtils.FadeAndLoadScene(int) attempting to load invalid scene index " + sceneName +
               ". Please use a valid scene index.");
    return;
  }
  if (ScreenFaderV2* fader = ScreenFaderV2::Instance())
    fader->GotoScene(sceneName);
  else
    LoadSceneImmediate(sceneName);
}

void CUtils::LoadSceneImmediate(const std::string& sceneName) {
  App::StartSceneLoadingTimer();
  Scenes::Load(sceneName);
}

namespace {
// The name without its theme; scenes that look the same in every theme never had one.
std::string Unthemed(const std::string& sceneName) {
  size_t underscore = sceneName.rfind('_');
  // The part after the last underscore is cut off only if it is the name of a theme, so other
  // names with underscores stay whole.
  bool themed = underscore != sceneName.npos && EnumNames::Find<Themes>(sceneName.substr(underscore + 1));
  return themed ? sceneName.substr(0, underscore) : sceneName;
}
}  // namespace

void CUtils::ReloadScene(bool useScreenFader) {
  std::string name = Unthemed(Scenes::Active().name);
  // A minigame's scene is brought by the one around it, which looks the same in every theme.
  bool isMinigame = App::Title().GetSceneTypeFromSceneName(name) == SceneType::Minigame;
  name = isMinigame ? "minigame_framework" : ThemesHandler::AddThemeName(name);
  useScreenFader ? FadeAndLoadScene(name) : LoadSceneImmediate(name);
}

bool CUtils::IsLoadingScene() {
  ScreenFaderV2* fader = ScreenFaderV2::Instance();
  return fader && fader->IsBusy();
}

Vec3 CUtils::GetMiddlePoint(Vec3 begin, Vec3 end, float delta) {
  // The way is turned a quarter to the left in the x-y plane and then scaled to delta: from (0, 0)
  // to (4, 0) left is (0, 4), and a delta of 1 gives (2, 1). Ends with equal x and y have no left
  // side, so the plain middle is returned instead of dividing by zero.
  Vec3 way = end - begin, left{-way.y, way.x, 0};
  float length = left.Length();
  return Lerp(begin, end, 0.5f) + (length > 0 ? left * (delta / length) : Vec3());
}
