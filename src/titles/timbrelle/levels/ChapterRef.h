#pragma once

#include "titles/timbrelle/board/Level.h"

namespace Cubrix {
struct GoalRef {
  GoalType goalType = GoalType::None;
  int targetValue = 0;  // of dots and stones the board knows how many there are

  static void Describe(Members<GoalRef>& m) { m.field("g", &GoalRef::goalType).field("v", &GoalRef::targetValue); }
};

// A level as its chapter's file tells it. Layouts count from 1, 0 is none.
struct LevelRef {
  int levelId = 0;
  std::vector<GoalRef> goals;
  int layoutId = 0;
  int dotLayoutId = 0;
  int stoneLayoutId = 0;
  int loopLayoutId = 0;
  int colorsToRemove = 0;  // only told to developers
  std::vector<LevelMechanicMetadata> additionalMechanics;

  static void Describe(Members<LevelRef>& m) {
    m.field("lid", &LevelRef::levelId)
        .field("goals", &LevelRef::goals)
        .field("nlyid", &LevelRef::layoutId)
        .field("jlyid", &LevelRef::dotLayoutId)
        .field("slyid", &LevelRef::stoneLayoutId)
        .field("llyid", &LevelRef::loopLayoutId)
        .field("colrm", &LevelRef::colorsToRemove)
        .field("additionalMechanics", &LevelRef::additionalMechanics);
  }
};

struct ChapterRef {
  int chapterId = 0;  // below 1 for one that is not played
  std::vector<LevelRef> levels;

  const LevelRef& FirstLevel() const { return levels.front(); }
  const LevelRef& LastLevel() const { return levels.back(); }
  const LevelRef* Find(int levelId) const;

  std::string ToText() const { return Field<ChapterRef>::Write(*this).Write(); }
  static std::optional<ChapterRef> Parse(std::string_view text);  // none for what has no levels

  static void Describe(Members<ChapterRef>& m) {
    m.field("cid", &ChapterRef::chapterId).field("levels", &ChapterRef::levels);
  }
};
}  // namespace Cubrix
