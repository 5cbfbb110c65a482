#pragma once

#include "engine/input/Pointer.h"
#include "play/board/WordRegionBase.h"
#include "titles/pastellio/ZMRGame.h"
#include "ui/lists/PanePageDisplay.h"

// Up to twelve of a level's answers.
class WordRegionPage : public WordRegionBase {
 public:
  void Load(const std::vector<ZMRGame::Row>& rows);

 protected:
  void Enabled() override;
  void SizeChanged() override;

 private:
  void RestoreAnswers();
};

// The level's answers, on as many pages as they need. A swipe to the side turns them.
class ZMRWordRegion : public Component, public DragHandler {
 public:
  static ZMRWordRegion* Instance();

  void Load(const std::vector<ZMRGame::Row>& rows);
  // Each turns to the page on which it happens.
  void ShowAnswer(size_t row);
  void ShowLetter(ZMRGame::Letter letter, SceneObject* from);
  LineWord* GetLineWord(size_t row);
  Cell* TurnTo(ZMRGame::Letter letter);

  void OnEndDrag(const PointerEvent& event) override;

  static void Describe(Members<ZMRWordRegion>& m);

 protected:
  void Created() override;

 private:
  Ref<Text> levelText;
  Ref<SceneObject> pageType;
  Ref<PanePageDisplay> pageDisplay;
  Ref<SceneObject> flyLayer;
  std::vector<Ref<WordRegionPage>> pages;
};
