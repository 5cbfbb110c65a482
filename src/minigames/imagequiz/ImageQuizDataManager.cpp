#include "minigames/imagequiz/ImageQuizDataManager.h"

#include "core/RandomSet.h"
#include "engine/drawing/Bitmap.h"
#include "engine/storage/Files.h"
#include "engine/values/Strings.h"
#include "minigames/imagequiz/ImageQuizDataParser.h"
#include "minigames/spelling/SpelledWord.h"
#include "net/DLCManager.h"
#include "net/Downloads.h"
#include "player/PrefsExtension.h"

namespace {
constexpr const char *usedKey = "IMAGEQUIZ:usedLevels", *pictureFolder = "imgquiz";

Picture PictureOf(const std::string& bytes) {
  std::optional<Bitmap> bitmap = bytes.empty() ? std::nullopt : Bitmap::Decode(bytes);
  return bitmap ? Picture(std::move(*bitmap)) : Picture();
}
}  // namespace

void ImageQuizDataManager::Created() {
  rawLevelDatas = ImageQuizDataParser::Load();
  usedLevels = PrefsExtension::GetIntArray(usedKey);
  std::erase_if(usedLevels, [this](int i) { return i < 0 || i >= static_cast<int>(rawLevelDatas.size()); });
}

void ImageQuizDataManager::SaveUserData() const { PrefsExtension::SetIntArray(usedKey, usedLevels); }

int ImageQuizDataManager::GetUniqueLevel(const std::vector<int>& attempted) {
  std::vector<int> barred = attempted;
  for (const ImageQuizLevelInfo& level : stageQuizLevels) barred.push_back(level.index);
  auto draw = [&] {
    RandomSet left;
    for (int i = 0; i < static_cast<int>(rawLevelDatas.size()); i++)
      if (std::ranges::count(barred, i) == 0 && std::ranges::count(usedLevels, i) == 0) left.Add(i, 1);
    return left.Count() ? left.Roll() : -1;
  };
  int drawn = draw();
  if (drawn != -1 || usedLevels.empty()) return drawn;
  usedLevels.clear();  // all have been played: each may come again
  SaveUserData();
  return draw();
}

void ImageQuizDataManager::LoadQuizLevels(int level, size_t wanted) {
  currentLevel = level;
  if (!IsLoading()) round = Load(wanted);
}

Routine ImageQuizDataManager::Load(size_t wanted) {
  std::vector<int> attempted;
  int failures = 0;
  for (size_t loaded = 0; loaded < wanted || stageQuizLevels.size() < minimumImageCountInCache;) {
    int index = failures < 3 ? GetUniqueLevel(attempted) : -1;
    if (index == -1) break;
    attempted.push_back(index);
    const std::string word = Strings::Lower(rawLevelDatas[index]);
    received = PictureOf(Files::Cache(pictureFolder).Read(word).value_or(""));
    const std::string host = DLCManager::ContentHost();
    bool offline = host.starts_with('/');  // there is no server at all
    for (int tries = 0; !received && tries < 2 && !offline; tries++) {
      awaited = word;
      RemoteResourcesLoadingController::DownloadItem(
          host + "/mg/iq/" + word + ".png", word, pictureFolder,
          {this, [this, word](bool good, const std::string& bytes) { OnDownloaded(word, good ? bytes : ""); }});
      co_await Until{[this] { return awaited.empty(); }};
    }
    if (!received) {
      failures++;
      continue;
    }
    stageQuizLevels.push_back({index, Strings::Upper(word), SpelledWord::TraySize(currentLevel), received});
    loaded++;
    co_await NextFrame{};  // a picture takes a while to unpack
  }
}

void ImageQuizDataManager::OnDownloaded(const std::string& word, const std::string& bytes) {
  if (word != awaited) return;  // the run it was meant for has ended
  received = PictureOf(bytes);
  awaited.clear();
}

void ImageQuizDataManager::ClearAllQuizLevels() {
  if (round) round->Stop();
  awaited.clear();
  stageQuizLevels.clear();
}

void ImageQuizDataManager::ConsumeCurrentLevel() {
  usedLevels.push_back(stageQuizLevels.front().index);
  stageQuizLevels.pop_front();
  SaveUserData();
}

REGISTER(ImageQuizDataManager, Component);
