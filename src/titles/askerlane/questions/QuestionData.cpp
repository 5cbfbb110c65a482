#include "titles/askerlane/questions/QuestionData.h"

#include <algorithm>

#include "engine/log/Log.h"
#include "engine/values/Json.h"
#include "engine/values/Strings.h"

std::optional<QuestionData> QuestionData::FromLine(std::string_view line) {
  std::vector<std::string> fields = Strings::Split(line, "\t");
  if (fields.size() < 8) return {};
  QuestionData data{.questionID = fields[0], .category = fields[1], .question = fields[3], .answer = fields[7]};
  Strings::Parse(fields[2], data.difficulty);
  data.difficulty = std::min(data.difficulty, mostDifficulty);
  data.incorrectAnswers.assign(fields.begin() + 4, fields.begin() + 7);
  if (fields.size() > 8) data.factoid = fields[8];
  return data;
}

std::string QuestionData::ToText() const {
  std::vector<Json> wrong(incorrectAnswers.begin(), incorrectAnswers.end());
  return "question : " + question + "\nanswer : " + answer + "\nincorrect answers" + Json::Array(wrong).Write();
}

QZASubCategoryData QZASubCategoryData::Read(std::string subCategory, std::string_view text) {
  QZASubCategoryData data{.subCategory = std::move(subCategory)};
  for (const std::string& line : Strings::Split(Strings::Replace(text, "\r", "\n"), "\n")) {
    if (line.size() < 2) continue;
    if (auto question = QuestionData::FromLine(line))
      data.questionData[question->difficulty].push_back(std::move(*question));
    else
      Log::Warning(data.subCategory + " has a line that is no question: " + line);
  }
  return data;
}

const QuestionData* QZASubCategoryData::Find(std::string_view questionID) const {
  for (auto& [difficulty, questions] : questionData)
    for (const QuestionData& question : questions)
      if (question.questionID == questionID) return &question;
  return nullptr;
}
