#pragma once

#include "engine/values/DateTime.h"
#include "titles/askerlane/progress/QZASubCategoryProgress.h"
#include "titles/askerlane/questions/QZADataParser.h"

// What the quiz remembers between runs. Every change is stored at once.
class QZAPlayerPersistenceManager {
 public:
  explicit QZAPlayerPersistenceManager(const std::vector<QZADataParser::Category>& categories);

  QZASubCategoryProgress* GetSubCatProgress(const std::string& subCategory);  // none for an unknown one
  int GetCrownsCollected() const;
  void SaveProgress();  // for those who have changed a subject's

  // The next question that the player has not seen, of the difficulty wished for if there is one, and marks it as seen.
  const QuestionData& GetQuestion(const QZASubCategoryData& subject, int desiredDifficulty);

  // The subjects to choose from, one of each category; none until new ones are drawn.
  const std::vector<std::string>& CurrentAvailableCategories() const { return availableCategories; }
  void SetCurrentAvailableCategories(std::vector<std::string> names);
  // What was paid for not to be offered again at this level.
  std::vector<std::string> OmittedCategories() const;
  void Omit(const std::vector<std::string>& names);

  // The free extra life.
  DateTime FreeLifeAvailableAt() const;
  bool FreeLifeAvailable() const;
  void SetFreeLifeUsedAt(DateTime moment);  // the first moment makes it available

 private:
  void LoadProgress();

  std::vector<std::pair<std::string, QZASubCategoryProgress>> catProgress;
  std::vector<std::string> availableCategories, omittedCategories;
  int lastRerollLevel = -1;
  DateTime lastFreeLifeUsed;
};
