#include "titles/askerlane/progress/QZASubCategoryProgress.h"

#include <algorithm>

#include "engine/values/Json.h"
#include "engine/values/Strings.h"

int QZASubCategoryProgress::TotalQuestionsSeen() const {
  int total = 0;
  for (auto& [difficulty, count] : seenQuestions) total += count;
  return total;
}

std::string QZASubCategoryProgress::Encode() const {
  Json progress = Json::Object();
  for (auto& [difficulty, count] : seenQuestions) progress.Set(std::to_string(difficulty), count);
  return Json::Object({{"incorrect", incorrectQuestions},
                       {"progress", progress},
                       {"completedQuiz", quizzesComplete},
                       {"crowns", crownsCollected}})
      .Write();
}

bool QZASubCategoryProgress::Decode(const std::string& text) {
  Json json;
  if (!Json::Parse(text, json) || !json.Has("progress")) return false;
  seenQuestions.clear();
  for (auto& [difficulty, count] : json["progress"].Members())
    if (int key; Strings::Parse(difficulty, key)) seenQuestions[key] = std::max(0, count.AsInt());

  // The later ones count only behind the earlier, as that is how they are written.
  Strings::Parse(json["crowns"].ToText(), crownsCollected);
  if (!Strings::Parse(json["incorrect"].ToText(), incorrectQuestions)) {
    incorrectQuestions = 0;
    return false;
  }
  return Strings::Parse(json["completedQuiz"].ToText(), quizzesComplete);
}
