#pragma once

#include <memory>

#include "core/singletons/MonoSingletonSelfGenerating.h"
#include "titles/askerlane/QZAEcon.h"
#include "titles/askerlane/questions/QuestionData.h"

class QZAPlayerPersistenceManager;

// Knows all subjects and their questions, and which the player may be asked. A subject is a file in the folder of its
// category; one that nobody can be asked about is left out.
class QZADataParser : public MonoSingletonSelfGenerating<QZADataParser> {
 public:
  struct Category {
    std::string name;
    std::vector<std::string> subCategories;
  };
  std::vector<Category> GetAvailableSubCategories() const;  // those whose level the player has reached
  bool IsAvailable(const std::string& subCategory) const;
  std::string NewSubCategory() const;  // that has opened at the player's level; empty for none
  int NextUnlockLevel() const;         // 0 once all are open

  const QZASubCategoryData* LoadSubCategoryData(const std::string& subCategory) const;  // none for an unknown one
  const QuestionData* GetQuestionFromID(const std::string& subCategory, std::string_view questionID) const;

  // A new quiz at the player's level.
  static int GetQuizLength();
  static ChestType GetChestType();
  static const QZAEcon::Plans& GetQuizDifficultyOrders();

  QZAPlayerPersistenceManager& PlayerPersistance() { return *playerPersistance; }

 private:
  void Created() override;

  std::vector<Category> subCategories;
  std::map<std::string, QZASubCategoryData> questions;
  std::shared_ptr<QZAPlayerPersistenceManager> playerPersistance;
};
