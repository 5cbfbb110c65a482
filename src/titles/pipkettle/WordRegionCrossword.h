#pragma once

#include <map>

#include "play/board/WordRegion.h"

// Answers that cross each other. Where two do, they share one cell, so a letter of the one gives away a letter of the
// other. All that the player does here is the shared board's business.
class WordRegionCrossword : public WordRegion {
 public:
  Kind GetKind() const override { return Kind::Crossword; }

  static void Describe(Members<WordRegionCrossword>& m);

 protected:
  BoardWords Require(std::vector<std::string> chosenBefore, int needed) const override;
  void SetLinesPosition() override;  // once the rows are there
  void ScaleToFit() override;

 private:
  struct Place {
    int x, y;  // of the first letter, from the upper left
    bool isDown;
  };
  std::map<std::string, Place> ReadPlaces();
  // All lie on the board, and where two cross they share the letter.
  bool GoTogether(const std::map<std::string, Place>& places) const;
  std::vector<Place> FindPlaces();  // for each row
  Place BesideTheRest(const std::vector<Place>& places, size_t length);
  void ShareCrossings();
  void FillGaps();
  void Fit();

  Ref<SceneObject> emptyCell, board;
  std::vector<Place> places;
  std::vector<std::pair<Ref<SceneObject>, Place>> gaps;
  int width = 1, height = 1;
  Vec2 fittedArea;
};
