#pragma once

#include <deque>

#include "engine/drawing/Picture.h"
#include "engine/objects/Component.h"

// A picture that is ready to be played.
struct ImageQuizLevelInfo {
  int index;  // of its word in the player's list
  std::string word;
  int numberOfLetterButtons;
  Picture imageTexture;
};

// Which words have been played, and the pictures that come next. They are fetched from the content server while the
// player is busy, and stay in the cache.
class ImageQuizDataManager : public Component {
 public:
  const std::deque<ImageQuizLevelInfo>& QuizLevels() const { return stageQuizLevels; }  // the first one is in play
  bool IsLoading() const { return round && round->IsRunning(); }

  // Fetches at least so many more, and goes on until a few wait. Three pictures that can't be had end that until
  // somebody asks again. Trays are as large as the level of that moment wants.
  void LoadQuizLevels(int level, size_t wanted = 0);
  void ClearAllQuizLevels();  // and stops loading
  void ConsumeCurrentLevel();

 private:
  static constexpr size_t minimumImageCountInCache = 5;

  void Created() override;
  void SaveUserData() const;
  int GetUniqueLevel(const std::vector<int>& attempted);  // -1 when there is none
  Routine Load(size_t wanted);
  void OnDownloaded(const std::string& word, const std::string& bytes);

  std::vector<std::string> rawLevelDatas;
  std::vector<int> usedLevels;  // places in that list
  std::deque<ImageQuizLevelInfo> stageQuizLevels;
  std::optional<Routine> round;
  int currentLevel = 0;
  std::string awaited;  // the word whose picture is under way
  Picture received;
};
