#pragma once

#include "play/board/BoardEvents.h"
#include "play/board/BoardLayout.h"
#include "play/board/LineWord.h"

// A board of rows that always fits the area it is given.
class WordRegionBase : public Component {
 public:
  const std::vector<Ref<LineWord>>& GetLines() const { return lines; }
  LineWord* FindLine(std::string_view answer) const;  // or none
  Rect GetSafeAreaRect() const;
  bool HasRowAbove(const LineWord& row) const;  // over the first ones a bubble would cover the level's name
  // The rows that no other feature has hidden something under.
  std::vector<int> GetAvailableLineIndices();
  BoardEvents<std::vector<int>&> onReservedLinesAsked;  // each feature adds its own

  static void Describe(Members<WordRegionBase>& m);

 protected:
  virtual void ScaleToFit();  // does nothing while the area stays as large as it is
  virtual void SetLinesPosition();
  void RecalculateCellSize();
  // A board of these words, the shortest first, that takes no taps. `fill` shows what is known of each.
  // Their cells are those of earned letters unless another kind is given.
  void ShowWords(std::vector<std::string> words, const std::function<void(LineWord&)>& fill,
                 const SceneObject* cellType = nullptr);

  std::vector<Ref<LineWord>> lines;
  BoardLayout layout;

 private:
  Vec2 Room() const;

  Ref<SceneObject> safeAreaWithinParent;
  Vec2 fittedArea;
};
