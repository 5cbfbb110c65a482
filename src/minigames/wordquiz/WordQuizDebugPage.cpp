#include "core/DebugPage.h"

#include "minigames/wordquiz/WordQuizManager.h"

static const DebugPage wordQuiz("Minigames", [](DebugEntries& entries) {
  auto* quiz = Objects::First<WordQuizManager>();
  entries.Group("Word Quiz Hacks", 10)
      .Watch(
          "Show Current Level Pool", [quiz = Ref(quiz)] { return quiz ? quiz->ReturnWordPool() : ""; },
          "Current Level Pool + Used Levels")
      .Show("Show Answer", [quiz = Ref(quiz)] { return quiz ? quiz->ReturnCurrentAnswer() : ""; });
});
