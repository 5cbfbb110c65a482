#include "services/siblings/GameIcon.h"

#include <regex>

#include "engine/log/Log.h"
#include "net/DLCManager.h"
#include "net/Downloads.h"

void GameIcon::Load(const std::string& asset) {
  static const std::regex plain("[A-Za-z0-9_-]+(\\.[A-Za-z0-9_-]+)*");
  if (!std::regex_match(asset, plain)) return Log::Info("refused the icon " + asset);
  std::string fileName = "networkgameicon" + asset;
  if (fileName == wanted) return;
  wanted = fileName;
  if (ImageRequest::ImageInLocal(fileName)) return OnArrived(fileName, ImageRequest::LoadLocally(fileName));
  ImageRequest::Start(DLCManager::ContentHost() + "/network_games/" + asset, fileName, {this, &GameIcon::OnArrived});
}

void GameIcon::OnArrived(const std::string& fileName, const Picture& picture) {
  if (!picture) return Log::Info("there is no icon " + fileName);
  if (fileName != wanted) return;
  icon->Show(picture);
  icon->object->SetActive(true);
  sign->SetActive(false);
}

void GameIcon::Describe(Members<GameIcon>& m) { m.field("icon", &GameIcon::icon).field("sign", &GameIcon::sign); }
REGISTER(GameIcon, Component);
