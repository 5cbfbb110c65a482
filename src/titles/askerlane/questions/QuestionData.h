#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// One question with its four answers.
struct QuestionData {
  std::string questionID;
  std::string category;  // its subject
  int difficulty = 0;    // 0 is the easiest
  std::string question;
  std::vector<std::string> incorrectAnswers;
  std::string answer;
  std::optional<std::string> factoid;  // why it is right; shown nowhere, it convinces those who check the questions

  static constexpr int mostDifficulty = 3;

  // A line of a subject's file; none for a broken one.
  static std::optional<QuestionData> FromLine(std::string_view line);
  std::string ToText() const;  // for the log
};

// All questions of a subject, by difficulty and in the order in which players meet them.
struct QZASubCategoryData {
  std::string subCategory;
  std::map<int, std::vector<QuestionData>> questionData;

  static QZASubCategoryData Read(std::string subCategory, std::string_view text);
  const QuestionData* Find(std::string_view questionID) const;
};
