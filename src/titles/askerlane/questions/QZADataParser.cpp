#include "titles/askerlane/questions/QZADataParser.h"

#include <algorithm>

#include "core/RandomSet.h"
#include "core/resources/WGResources.h"
#include "engine/storage/Resources.h"
#include "player/Player.h"
#include "titles/askerlane/progress/QZAPlayerPersistenceManager.h"

void QZADataParser::Created() {
  const std::string levels = WGResources::GameResourcesPath() + "Levels/android/";
  for (const char* category : {"General", "Entertainment", "Sports"}) {
    Category found{category};
    std::string folder = levels + category + "/";
    for (const std::string& name : Resources::List(folder)) {
      auto subject = QZASubCategoryData::Read(name, Resources::Text(folder + name).value_or(""));
      if (subject.questionData.empty()) continue;
      questions[name] = std::move(subject);
      found.subCategories.push_back(name);
    }
    if (!found.subCategories.empty()) subCategories.push_back(std::move(found));
  }
  playerPersistance = std::make_shared<QZAPlayerPersistenceManager>(subCategories);
}

bool QZADataParser::IsAvailable(const std::string& subCategory) const {
  auto known = std::ranges::find(QZAEcon::CategoryUnlockLevels, subCategory, &std::pair<std::string, int>::first);
  return questions.contains(subCategory) && known != QZAEcon::CategoryUnlockLevels.end() &&
         known->second <= App::Player().level;
}

std::string QZADataParser::NewSubCategory() const {
  const int level = App::Player().level;
  for (auto& [name, unlock] : QZAEcon::CategoryUnlockLevels)
    if (level > 1 && unlock == level && questions.contains(name)) return name;
  return {};
}

int QZADataParser::NextUnlockLevel() const {
  int next = 0;
  for (auto& [name, unlock] : QZAEcon::CategoryUnlockLevels)
    if (unlock > App::Player().level && questions.contains(name) && (next == 0 || unlock < next)) next = unlock;
  return next;
}

std::vector<QZADataParser::Category> QZADataParser::GetAvailableSubCategories() const {
  std::vector<Category> available = subCategories;
  for (Category& category : available)
    std::erase_if(category.subCategories, [&](auto& name) { return !IsAvailable(name); });
  std::erase_if(available, [](auto& category) { return category.subCategories.empty(); });
  return available;
}

const QZASubCategoryData* QZADataParser::LoadSubCategoryData(const std::string& subCategory) const {
  auto found = questions.find(subCategory);
  return found == questions.end() ? nullptr : &found->second;
}

const QuestionData* QZADataParser::GetQuestionFromID(const std::string& subCategory,
                                                     std::string_view questionID) const {
  const QZASubCategoryData* subject = LoadSubCategoryData(subCategory);
  return subject ? subject->Find(questionID) : nullptr;
}

int QZADataParser::GetQuizLength() {
  auto& lengths = App::GetGameSpecificEcon<QZAEcon>().quizLength;
  return std::prev(lengths.upper_bound(std::max(0, App::Player().level)))->second;
}

// The first three quizzes show all there are.
ChestType QZADataParser::GetChestType() {
  if (int level = App::Player().level; level >= 1 && level <= 3) return static_cast<ChestType>(level - 1);
  RandomSet chests;
  for (auto [chest, weight] : App::GetGameSpecificEcon<QZAEcon>().chestWeights)
    chests.Add(static_cast<int>(chest), weight);
  return static_cast<ChestType>(chests.Roll());
}

const QZAEcon::Plans& QZADataParser::GetQuizDifficultyOrders() {
  auto& econ = App::GetGameSpecificEcon<QZAEcon>();
  return App::Player().level > econ.ftux2LevelLimit ? econ.quizDifficultyOrders : econ.FTUX2quizDifficultyOrders;
}

REGISTER(QZADataParser, Component);
